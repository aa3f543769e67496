#include "game/match/display/trivia/TriviaAreaTrigger.h"

#include "engine/objects/SceneObject.h"
#include "engine/physics/Touch.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

void TriviaAreaTrigger::Describe(TypeBuilder<TriviaAreaTrigger>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.TriviaView.TriviaAreaTrigger");
    type.Base<Component>();
    type.Required("AreaNumber", &TriviaAreaTrigger::AreaNumber);
}
LIST_TYPE(TriviaAreaTrigger);

void TriviaAreaTrigger::Tell(const Event<std::uint32_t, int>& event, const Touch& touch) const
{
    const ObjectRef<PawnController> pawn = touch.Other.IsAlive() ? touch.Other.Owner().FindAbove<PawnController>() : nullptr;
    if (pawn && pawn->PossessorMode != PossessorMode::Npc)
        event(pawn->PawnPlayer.ServerID, AreaNumber);
}

} // namespace Kwex::Valdor

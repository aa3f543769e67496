#include "game/modes/truthcannons/TrcCurtain.h"

#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/modes/truthcannons/TrcHintController.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

void TrcCurtain::Describe(TypeBuilder<TrcCurtain>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trc.TrcCurtain");
    type.Base<Component>();
    type.Required("HintController", &TrcCurtain::HintController);
}
LIST_TYPE(TrcCurtain);

void TrcCurtain::OnTriggerEnter(const Touch& touch)
{
    if (const ObjectRef<PawnController> pawn = PawnManager::GetPawnController(touch.Other);
        pawn && TrcHintController::IsAbout(*pawn))
        HintController->HideHint();
}

} // namespace Kwex::Valdor

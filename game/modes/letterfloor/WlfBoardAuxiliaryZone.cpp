/*
 * Turns a pawn's entry into a volume into a call on the board: a reminder, a completion or a
 * failure. Only the pawn of the trivia view's current player counts, and only once the board has
 * linked itself to the zone. The board then decides whether its riddle is showing and the banner
 * should react.
 */
#include "game/modes/letterfloor/WlfBoardAuxiliaryZone.h"

#include "engine/physics/Touch.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/display/trivia/TriviaViewManager.h"
#include "game/modes/letterfloor/WlfBoard.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<AuxiliaryZoneType>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Wlf.AuxiliaryZoneType");
    type.Value<AuxiliaryZoneType::HintReminder>();
    type.Value<AuxiliaryZoneType::Completion>();
    type.Value<AuxiliaryZoneType::Failure>();
}

void WlfBoardAuxiliaryZone::Describe(TypeBuilder<WlfBoardAuxiliaryZone>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Wlf.WlfBoardAuxiliaryZone");
    type.Base<Component>();
    type.Required("ZoneType", &WlfBoardAuxiliaryZone::ZoneType);
}
LIST_TYPE(WlfBoardAuxiliaryZone);

void WlfBoardAuxiliaryZone::OnTriggerEnter(const Touch& touch)
{
    constexpr double SecondsUntilBack = 3;
    const ObjectRef<PawnController> pawn = PawnManager::GetPawnController(touch.Other);
    if (!Board || !pawn || pawn->PawnPlayer.ServerID != GameCanvasEssentials::Essentials->TriviaViewManager->CurrentPlayer())
        return;
    switch (ZoneType) {
    case AuxiliaryZoneType::HintReminder:
        // One zone reminds once at most; later entries find the flag set.
        if (!std::exchange(HasReminded, true))
            Board->HintRemind();
        break;
    case AuxiliaryZoneType::Completion:
        Board->CompleteBoard();
        break;
    case AuxiliaryZoneType::Failure:
        Board->FailBoard();
        // HintRemind looks at Showing again when the three seconds are over, so a board hidden in
        // the meantime does not stir the banner.
        CallAfter(SecondsUntilBack, [this] { Board->HintRemind(); });
        break;
    }
}

} // namespace Kwex::Valdor

/*
 * Runs a round as a chain of steps: the intro, then a hint, a wait and the hiding of tiles for
 * each turn. CalculateTurnAndStep() swaps CurrentStep once it has finished by the given time, and
 * NextStep() picks the successor from the type of the running step. A new step is built from the
 * one before it, then goes to the tile grid and to the bots, if there are any.
 */
#include "game/modes/patterntiles/PtrTurnManager.h"

#include "engine/objects/SceneObject.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/camera/TimelineCinematicController.h"
#include "game/modes/common/seeds/SeedManager.h"
#include "game/modes/patterntiles/PtrBotManager.h"
#include "game/modes/patterntiles/tiles/PtrTileGridManager.h"
#include "game/session/components/RoundComponents.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void PtrTurnManager::Describe(TypeBuilder<PtrTurnManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ptr.PtrTurnManager");
    type.Base<Component>();
    type.Member("BotManager", &PtrTurnManager::BotManager);
}
LIST_TYPE(PtrTurnManager);

void PtrTurnManager::CalculateTurnAndStep(TimeSpan time)
{
    if (!CurrentStep) {
        // The first call reads the intro's duration and the seed, so both must be there before it.
        const TimeSpan introEnd
            = TimeSpan::FromSeconds(GameWorldEssentials::Essentials->TimelineCinematicController->IntroDuration);
        CurrentStep = MakeRef<PtrPlayingIntroStep>(time, introEnd, Owner().Find<SeedManager>()->ServerSeed->Value);
        if (BotManager)
            BotManager->UpdateStep(CurrentStep);
    }
    // If three steps have ended by this time, the loop runs three times, and tiles and bots get
    // them in order.
    while (CurrentStep->Finished(time)) {
        CurrentStep = NextStep();
        Owner().Find<PtrTileGridManager>()->UpdateTiles(CurrentStep, time);
        if (BotManager)
            BotManager->UpdateStep(CurrentStep);
    }
}

Ref<BasePtrStep> PtrTurnManager::NextStep() const
{
    // Only the intro leads to the dialog, so it comes once. The dialog itself falls through to the
    // hint below.
    if (OnboardingFirstSection && CurrentStep.As<PtrPlayingIntroStep>())
        return MakeRef<PtrWaitingToClickOnboardingDialogStep>(*CurrentStep);
    if (const auto hint = CurrentStep.As<PtrShowingNewHintStep>())
        return MakeRef<PtrWaitingToHideTilesStep>(*hint);
    if (const auto wait = CurrentStep.As<PtrWaitingToHideTilesStep>())
        return MakeRef<PtrHidingTilesStep>(*wait);
    // Only hiding the tiles ends a turn: after the hiding step of turn 1 comes the hint of turn 2,
    // while the intro and the dialog pass their number on unchanged.
    const int turn = CurrentStep->TurnNumber + (CurrentStep.As<PtrHidingTilesStep>() ? 1 : 0);
    return MakeRef<PtrShowingNewHintStep>(*CurrentStep, turn, OnboardingFirstSection);
}

std::string PtrTurnManager::ToString() const
{
    return CurrentStep ? fmt::format("Turn: {} - {}", CurrentStep->TurnNumber, CurrentStep->ToString()) : "Turn: 0 - ";
}

} // namespace Kwex::Valdor

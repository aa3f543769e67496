/*
 * Turns the step chain into what is seen: each Sync picks a step, compares it with the one
 * remembered, and starts its display once when it differs. Snakes follow the current step, while
 * tortoises follow the last showing or hiding step in the chain. Strikes and feints are passed on
 * to the bots as well, under the same snake numbers.
 */
#include "game/modes/snakes/MvwStepViews.h"

#include "game/modes/snakes/MvwBotManager.h"
#include "game/modes/snakes/MvwSnakesController.h"
#include "game/modes/snakes/MvwTortoisesController.h"
#include "game/modes/snakes/MvwTurnManager.h"

namespace Kwex::Valdor {

void MvwSnakeManager::Describe(TypeBuilder<MvwSnakeManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mvw.MvwSnakeManager");
    type.Base<Component>();
    type.Required("SnakesController", &MvwSnakeManager::SnakesController);
    type.Required("BotManager", &MvwSnakeManager::BotManager);
}
LIST_TYPE(MvwSnakeManager);

void MvwSnakeManager::Sync(const MvwTurnManager& turns, TimeSpan timeSinceStart)
{
    const Ref<BaseMvwStep> step = turns.CurrentStep();
    // The step is remembered whatever its kind, so later ticks of the same step end here and don't
    // start a strike again.
    if (std::exchange(CurrentStep, step) == step)
        return;
    if (const auto strike = step.As<MvwMovingSnakesStep>())
        Move(step->Progress(timeSinceStart), step->Duration, strike->SnakesWithLength);
    else if (const auto feint = step.As<MvwFeintingStep>())
        Feint(step->Progress(timeSinceStart), step->Duration, feint->FeintWithLength);
}

void MvwSnakeManager::Move(float progress, TimeSpan duration, const SnakeLengths& snakes) const
{
    SnakesController->Show(progress, float(duration.TotalSeconds()), snakes);
    BotManager->SnakesMoved(snakes);
}

// Takes the lengths by value, since they are overwritten for the bots while the step must keep its
// own. A lane of length 2 reaches the bots as 4.
void MvwSnakeManager::Feint(float progress, TimeSpan duration, SnakeLengths feints) const
{
    SnakesController->Feint(progress, float(duration.TotalSeconds()), feints);
    for (auto& [number, length] : feints)
        length = MvwLaneCount; // bots fall for it, and leave the whole lane
    BotManager->SnakesMoved(feints);
}

void MvwTortoisesManager::Describe(TypeBuilder<MvwTortoisesManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mvw.MvwTortoisesManager");
    type.Base<Component>();
    type.Required("MvwTortoisesController", &MvwTortoisesManager::TortoisesController);
}
LIST_TYPE(MvwTortoisesManager);

void MvwTortoisesManager::Sync(const MvwTurnManager& turns, TimeSpan timeSinceStart)
{
    // Searched from the newest step back, so a client that joins during a strike still finds the
    // step that placed the tortoises. Until the chain holds such a step, nothing is done.
    const auto latest = std::find_if(turns.Steps.rbegin(), turns.Steps.rend(),
        [](const Ref<BaseMvwStep>& step) { return step.As<MvwShowingTortoisesStep>() || step.As<MvwHidingTortoisesStep>(); });
    if (latest == turns.Steps.rend() || *latest == LastStep)
        return;

    LastStep = *latest;
    const float progress = LastStep->Progress(timeSinceStart), duration = float(LastStep->Duration.TotalSeconds());
    if (const auto showing = LastStep.As<MvwShowingTortoisesStep>())
        TortoisesController->Show(progress, duration, showing->Tortoises);
    else
        TortoisesController->Hide(progress, duration);
}

} // namespace Kwex::Valdor

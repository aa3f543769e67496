/*
 * Steps through a tutorial by index, running each step's callbacks as it starts and ends. It knows
 * nothing of the view: AdvanceStep calls back for that between two steps.
 */
#include "game/screens/onboarding/flows/OnboardingFlow.h"

#include "engine/base/Errors.h"
#include "framework/logging/Log.h"

namespace Kwex::Valdor {

static void RunIfAny(const std::function<void()>& action)
{
    if (action)
        action();
}

OnboardingFlow::OnboardingFlow(std::vector<OnboardingFlowStep> steps) : Steps(std::move(steps))
{
    if (Steps.empty())
        throw ArgumentError("Steps não configurados.");
}

void OnboardingFlow::StartOnboarding()
{
    if (std::exchange(Started, true))
        Log::E(this, InvalidOperationError("Tentando iniciar um tutorial já iniciado"));
    CurrentStepIndex = 0;
    RunIfAny(CurrentStep()->OnStart);
}

bool OnboardingFlow::AdvanceStep(const std::function<void()>& updateView)
{
    if (!Started) {
        Log::E(this, InvalidOperationError("Tentando avançar um tutorial ainda não iniciado"));
        return false;
    }
    RunIfAny(CurrentStep()->OnCompleted);
    // Set before the new step's OnStart, which may itself advance the flow. Of two steps, the
    // first call gives 1 < 2 and goes on, the second 2 < 2 and ends.
    Started = ++CurrentStepIndex < Steps.size();
    if (Started) {
        RunIfAny(updateView);
        RunIfAny(CurrentStep()->OnStart);
    }
    return Started;
}

} // namespace Kwex::Valdor

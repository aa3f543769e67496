#pragma once
#include "engine/objects/Component.h"
#include "game/modes/patterntiles/PtrSteps.h"

namespace Kwex::Valdor {

class PtrBotManager;

/// Goes from step to step by the round's time, and tells tiles and bots of each. Seed manager and grid manager are on its object.
class PtrTurnManager final : public Component {
public:
    static void Describe(TypeBuilder<PtrTurnManager>& type);

    /// After a jump in time it passes through every step between.
    void CalculateTurnAndStep(TimeSpan time);
    void FinishCurrentStep(TimeSpan time) { CurrentStep->SetFinished(time); }

    /// The turns then wait after the intro, and have two hints, the first always of this pattern.
    void SetOnboardingMode(PtrSection firstSection) { OnboardingFirstSection = firstSection; }

    std::string ToString() const;

    Ref<BasePtrStep> CurrentStep; ///< null before the first tick

private:
    Ref<BasePtrStep> NextStep() const;

    ObjectRef<PtrBotManager> BotManager; // the tutorial has none
    std::optional<PtrSection> OnboardingFirstSection;
};

} // namespace Kwex::Valdor

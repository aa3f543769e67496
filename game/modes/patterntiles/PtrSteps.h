#pragma once
#include "game/modes/common/seeds/BaseStep.h"
#include "game/modes/patterntiles/PtrSection.h"

#include <optional>

// After the intro, the turns of 11 s: a hint, a wait, the drop. Nothing of them is sent; every client works them out.
namespace Kwex::Valdor {

class BasePtrStep : public BaseStep {
public:
    /// Ends it at that time, where its successor then starts.
    void SetFinished(TimeSpan time) { Duration = time - StartTime; }

    /// "HidingTiles"
    std::string ToString() const;

protected:
    BasePtrStep(TimeSpan startTime, TimeSpan duration, std::uint8_t serverSeed, int turnNumber);
    BasePtrStep(const BasePtrStep& before, TimeSpan duration, int turnNumber);

    std::uint32_t CalculateSeed() const final;
};

/// Ends with the intro, however late it begins: so the turns are the same for one who joins later.
class PtrPlayingIntroStep final : public BasePtrStep {
public:
    PtrPlayingIntroStep(TimeSpan now, TimeSpan introEnd, std::uint8_t serverSeed);

private:
    const char* FullName() const override { return "Kwex.Valdor.Controller.GameMode.Ptr.Step.PtrPlayingIntroStep"; }
};

/// Holds the turns until the tutorial finishes it.
class PtrWaitingToClickOnboardingDialogStep final : public BasePtrStep {
public:
    explicit PtrWaitingToClickOnboardingDialogStep(const BasePtrStep& before);

private:
    const char* FullName() const override
    {
        return "Kwex.Valdor.Controller.GameMode.Ptr.Step.Onboarding.PtrWaitingToClickOnboardingDialogStep";
    }
};

class PtrStepWithHint : public BasePtrStep {
public:
    PtrHints SectionsHint;

protected:
    using BasePtrStep::BasePtrStep;
};

/// Draws the three hints of a turn. Given the tutorial's first pattern, it has that one and draws one more.
class PtrShowingNewHintStep final : public PtrStepWithHint {
public:
    PtrShowingNewHintStep(const BasePtrStep& before, int turnNumber, std::optional<PtrSection> onboardingFirst);

private:
    const char* FullName() const override { return "Kwex.Valdor.Controller.GameMode.Ptr.Step.PtrShowingNewHintStep"; }
};

class PtrWaitingToHideTilesStep final : public PtrStepWithHint {
public:
    explicit PtrWaitingToHideTilesStep(const PtrShowingNewHintStep& before);

private:
    const char* FullName() const override { return "Kwex.Valdor.Controller.GameMode.Ptr.Step.PtrWaitingToHideTilesStep"; }
};

class PtrHidingTilesStep final : public PtrStepWithHint {
public:
    explicit PtrHidingTilesStep(const PtrWaitingToHideTilesStep& before);

private:
    const char* FullName() const override { return "Kwex.Valdor.Controller.GameMode.Ptr.Step.PtrHidingTilesStep"; }
};

} // namespace Kwex::Valdor

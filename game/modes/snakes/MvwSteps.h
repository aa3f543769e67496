#pragma once
#include "game/modes/common/survival/NamedStep.h"
#include "game/modes/snakes/MvwGrid.h"

// Each draws all that it needs when it is made. The order of those draws is part of what clients agree on.

namespace Kwex::Valdor {

class BaseMvwStep : public NamedStep {
protected:
    using NamedStep::NamedStep;
};

class MvwPlayingIntroStep final : public BaseMvwStep {
public:
    MvwPlayingIntroStep(StepOrigin origin, TimeSpan introLength);
};

class MvwWaitingToStartStep final : public BaseMvwStep {
public:
    explicit MvwWaitingToStartStep(StepOrigin origin);
};

class MvwShowingTortoisesStep final : public BaseMvwStep {
public:
    explicit MvwShowingTortoisesStep(StepOrigin origin);

    MvwGrid GetGrid() const;

    std::vector<int> Tortoises; ///< three tiles, in the order drawn

private:
    void RandomizeTortoises();
};

/// One of the four steps of an attack, of which a turn has up to three.
class MvwLoopStep : public BaseMvwStep {
public:
    std::string ToString() const override;

    const int LoopCount; ///< from 1

protected:
    MvwLoopStep(const char* fullName, StepOrigin origin, int loopCount, TimeSpan duration = {});

    std::uint32_t CalculateSeed() const final { return BaseMvwStep::CalculateSeed() + static_cast<std::uint32_t>(LoopCount); }
};

/// Takes no time where no door pretends.
class MvwFeintingStep final : public MvwLoopStep {
public:
    MvwFeintingStep(StepOrigin origin, int loopCount, MvwGrid grid);

    SnakeSource Lado = SnakeSource::Top;
    std::vector<int> Feints; ///< lanes
    SnakeLengths FeintWithLength;
};

class MvwWaitingDelayAfterFeintStep final : public MvwLoopStep {
public:
    MvwWaitingDelayAfterFeintStep(StepOrigin origin, int loopCount);

    std::string ToString() const override { return NamedStep::ToString(); }
};

class MvwMovingSnakesStep final : public MvwLoopStep {
public:
    MvwMovingSnakesStep(StepOrigin origin, int loopCount, MvwGrid grid);

    float TilesPorSegundo;
    SnakeSource Lado = SnakeSource::Top;
    std::vector<int> Snakes; ///< lanes
    SnakeLengths SnakesWithLength;
    int MaxLength = 0;
};

class MvwWaitingBetweenSnakes final : public MvwLoopStep {
public:
    MvwWaitingBetweenSnakes(StepOrigin origin, int loopCount);
};

class MvwHidingTortoisesStep final : public BaseMvwStep {
public:
    explicit MvwHidingTortoisesStep(StepOrigin origin);
};

} // namespace Kwex::Valdor

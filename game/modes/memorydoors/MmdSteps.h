/*
 * Declares the steps that the turn manager chains: the intro once, then in each round a wait, the
 * obstacles and the walls. Settings and walls travel along the chain by copy, from the obstacles
 * step to the walls step.
 */
#pragma once
#include "game/modes/common/survival/NamedStep.h"
#include "game/modes/memorydoors/DoorType.h"
#include "game/modes/memorydoors/MmdRoundsConfig.h"

namespace Kwex::Valdor {

class BaseMmdStep : public NamedStep {
protected:
    using NamedStep::NamedStep;
};

class MmdPlayingIntroStep final : public BaseMmdStep {
public:
    MmdPlayingIntroStep(StepOrigin origin, TimeSpan introLength);
};

class MmdWaitingToStartStep final : public BaseMmdStep {
public:
    MmdWaitingToStartStep(StepOrigin origin, const MmdRoundConfig& config);
};

/// The only one that draws: first the obstacles, then the walls that its hint gives away.
class MmdShowingObstacleStep final : public BaseMmdStep {
public:
    MmdShowingObstacleStep(StepOrigin origin, MmdRoundConfig config);

    const MmdRoundConfig Config;
    std::vector<Template> Obstacles;
    // Drawn here, though their turn comes only in the next step, because the hint must know the
    // correct doors beforehand.
    std::vector<WallSet> Walls;
};

class MmdShowingWallsStep final : public BaseMmdStep {
public:
    MmdShowingWallsStep(StepOrigin origin, const MmdShowingObstacleStep& hint);

    const MmdRoundConfig Config;
    const std::vector<WallSet> Walls;
};

} // namespace Kwex::Valdor

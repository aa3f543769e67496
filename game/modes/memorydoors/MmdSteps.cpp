/*
 * Builds the steps of memory doors, each with its name, origin and length. Chance comes in only
 * with MmdShowingObstacleStep, which draws obstacles and walls from its seed; the walls step
 * copies the result.
 */
#include "game/modes/memorydoors/MmdSteps.h"

#include "engine/base/Checked.h"
#include "engine/base/Console.h"
#include "engine/base/Lists.h"
#include "game/modes/common/seeds/SeededRandom.h"

namespace Kwex::Valdor {

// It ends at introLength however late it begins: started at 4 s, an intro of 10 s lasts 6 s.
MmdPlayingIntroStep::MmdPlayingIntroStep(StepOrigin origin, TimeSpan introLength)
    : BaseMmdStep("Kwex.Valdor.Controller.GameMode.Mmd.Step.MmdPlayingIntroStep", origin, introLength - origin.StartTime)
{
}

MmdWaitingToStartStep::MmdWaitingToStartStep(StepOrigin origin, const MmdRoundConfig& config)
    : BaseMmdStep("Kwex.Valdor.Controller.GameMode.Mmd.Step.MmdWaitingToStartStep", origin, StepSpan(config.StartDelay))
{
}

static WallSet DrawWall(SeededRandom& random, int doorCount)
{
    constexpr int SweetCount = 4;
    // Walls of 2 or 3 doors use just the first 2 or 3 sweets. A wall with one door may get any of
    // the four.
    const int candidates = doorCount == 2 || doorCount == 3 ? doorCount : SweetCount;
    if (doorCount > candidates) {
        Console::Error("Existem mais portas na configuração do que disponíveis para uso");
        return {};
    }

    using Lot = std::pair<std::int32_t, DoorType>;
    // Shuffles by giving each sweet a random key and sorting by it.
    std::vector<Lot> lots;
    for (int sweet = 0; sweet < candidates; sweet++)
        lots.emplace_back(random.Next(), static_cast<DoorType>(sweet));
    SortBy(lots, &Lot::first);

    WallSet wall{.Doors = Select(lots, &Lot::second)};
    wall.Doors.resize(static_cast<std::size_t>(doorCount));
    // Drawn after the cut, so the correct door is one that the wall has.
    wall.CorrectDoor = At(wall.Doors, random.Next(0, doorCount));
    return wall;
}

MmdShowingObstacleStep::MmdShowingObstacleStep(StepOrigin origin, MmdRoundConfig config)
    : BaseMmdStep("Kwex.Valdor.Controller.GameMode.Mmd.Step.MmdShowingObstacleStep", origin, config.PhaseLength()),
      Config(std::move(config))
{
    // One generator serves both loops, so their order decides the result for a seed. ObstaclePool
    // must not be empty if obstacles are asked for.
    SeededRandom random(Seed());
    for (int count = 0; count < Config.ObstacleCount; count++)
        Obstacles.push_back(At(Config.ObstaclePool, random.Next(0, static_cast<int>(Config.ObstaclePool.size()))));
    for (int count = 0; count < Config.WallCount; count++)
        Walls.push_back(DrawWall(random, Config.DoorCount));
}

MmdShowingWallsStep::MmdShowingWallsStep(StepOrigin origin, const MmdShowingObstacleStep& hint)
    : BaseMmdStep("Kwex.Valdor.Controller.GameMode.Mmd.Step.MmdShowingWallsStep", origin, hint.Config.PhaseLength()),
      Config(hint.Config), Walls(hint.Walls)
{
}

} // namespace Kwex::Valdor

/*
 * Settles what each step of a turn holds at the moment it is made: the constructors draw
 * tortoises, sides and lanes from the step's seed, and most durations follow from the turn's
 * number. Feints and strikes take the grid of tortoises as given and work out their lanes and
 * lengths from it. The draws come in a fixed order; adding or moving one changes the outcome for a
 * given seed, and clients must agree on it.
 */
#include "game/modes/snakes/MvwSteps.h"

#include "game/modes/common/seeds/SeededRandom.h"

#include <fmt/format.h>

#include <algorithm>

namespace Kwex::Valdor {

// Takes only what is left of the intro when the step starts, so that both end together.
MvwPlayingIntroStep::MvwPlayingIntroStep(StepOrigin origin, TimeSpan introLength)
    : BaseMvwStep("Kwex.Valdor.Controller.GameMode.Mvw.Step.MvwPlayingIntroStep", origin, introLength - origin.StartTime)
{
}

MvwWaitingToStartStep::MvwWaitingToStartStep(StepOrigin origin)
    : BaseMvwStep("Kwex.Valdor.Controller.GameMode.Mvw.Step.MvwWaitingToStartStep", origin)
{
    // Turns 1 to 5 wait 2.5, 2, 1.5, 1.25 and 1 seconds, and from turn 6 on it is 0.75.
    Duration = StepSpan(TurnNumber == 1 ? 2.5 : TurnNumber == 2 ? 2 : std::max(1.75 - 0.25 * (TurnNumber - 2), 0.75));
}

MvwShowingTortoisesStep::MvwShowingTortoisesStep(StepOrigin origin)
    : BaseMvwStep("Kwex.Valdor.Controller.GameMode.Mvw.Step.MvwShowingTortoisesStep", origin, StepSpan(2))
{
    RandomizeTortoises();
}

static MvwGrid GridOf(const std::vector<int>& tiles)
{
    MvwGrid grid;
    for (const int tile : tiles)
        grid.set(static_cast<std::size_t>(tile));
    return grid;
}

/// The tiles that get no tortoise in the first turns.
static MvwGrid LugaresProibidos(int turnNumber)
{
    switch (turnNumber) {
    case 1:
        return GridOf({0, 1, 2, 12, 13, 14});
    case 2:
        return GridOf({1, 7, 8, 14});
    case 3:
        return GridOf({0, 3, 12, 15});
    default:
        return {};
    }
}

MvwGrid MvwShowingTortoisesStep::GetGrid() const
{
    return GridOf(Tortoises);
}

void MvwShowingTortoisesStep::RandomizeTortoises()
{
    constexpr std::size_t TortoiseCount = 3;
    const MvwGrid forbidden = LugaresProibidos(TurnNumber);
    // One generator serves all attempts: seeded again inside the loop, it would repeat the same
    // rejected draw without end.
    SeededRandom random(Seed());
    // All three are drawn again until they give cover and cut nothing off. In turn 1, tiles 3, 4
    // and 15 fail: each lies at an end of its column, so no column gives cover.
    do {
        Tortoises.clear();
        while (Tortoises.size() < TortoiseCount) {
            const int tile = random.Next(0, MvwTileCount);
            // Passes over tiles already taken as well as forbidden ones, so the three are
            // distinct.
            if (!(forbidden | GetGrid())[static_cast<std::size_t>(tile)])
                Tortoises.push_back(tile);
        }
    } while (!StepUtils::HasSafeLocation(GetGrid()) || StepUtils::HasBlockedPath(GetGrid()));
}

MvwLoopStep::MvwLoopStep(const char* fullName, StepOrigin origin, int loopCount, TimeSpan duration)
    : BaseMvwStep(fullName, origin, duration), LoopCount(loopCount)
{
}

std::string MvwLoopStep::ToString() const
{
    return fmt::format("{} - Loop: {}", BaseMvwStep::ToString(), LoopCount);
}

static SnakeSource DrawSide(SeededRandom& random)
{
    constexpr int SideCount = 4;
    return static_cast<SnakeSource>(random.Next(0, SideCount));
}

static int FeintPercent(int turnNumber)
{
    // Turns 3 and 4 have 30, turn 5 has 50, and then it rises by 5 a turn to stay at 70 from turn
    // 9.
    return turnNumber <= 2 ? 0 : turnNumber <= 4 ? 30 : std::min(5 * turnNumber + 25, 70);
}

MvwFeintingStep::MvwFeintingStep(StepOrigin origin, int loopCount, MvwGrid grid)
    : MvwLoopStep("Kwex.Valdor.Controller.GameMode.Mvw.Step.MvwFeintingStep", origin, loopCount)
{
    SeededRandom random(Seed());
    // Without a feint the lists stay empty, and Duration stays as the base constructor left it.
    if (random.Next(0, 100) >= FeintPercent(TurnNumber))
        return;
    Lado = DrawSide(random);
    // RandomizeSnakes starts a generator of its own from the seed it is given, so the draws above
    // don't shift its lanes.
    Feints = MvwSnakeHelper::RandomizeSnakes(Lado, TurnNumber, grid, Seed());
    FeintWithLength = MvwSnakeHelper::LengthsOf(Lado, Feints, grid);
    Duration = StepSpan(1);
}

MvwWaitingDelayAfterFeintStep::MvwWaitingDelayAfterFeintStep(StepOrigin origin, int loopCount)
    : MvwLoopStep("Kwex.Valdor.Controller.GameMode.Mvw.Step.MvwWaitingDelayAfterFeintStep", origin, loopCount, StepSpan(0.5))
{
}

/// In single precision, as is the duration: clients must round alike.
static float SnakeSpeed(int turnNumber)
{
    // Turn 2 gives 2 tiles a second and turn 3 gives 2.25; the cap of 10 is reached at turn 34.
    return turnNumber == 1 ? 1.75f : std::min((float(turnNumber - 1) * 0.1f + 0.7f) * 2.5f, 10.f);
}

MvwMovingSnakesStep::MvwMovingSnakesStep(StepOrigin origin, int loopCount, MvwGrid grid)
    : MvwLoopStep("Kwex.Valdor.Controller.GameMode.Mvw.Step.MvwMovingSnakesStep", origin, loopCount),
      TilesPorSegundo(SnakeSpeed(TurnNumber))
{
    SeededRandom random(Seed());
    Lado = DrawSide(random);
    // Three tortoises can't block the first tiles of all four lanes, so with such a grid at least
    // one snake comes.
    Snakes = MvwSnakeHelper::RandomizeSnakes(Lado, TurnNumber, grid, Seed());
    SnakesWithLength = MvwSnakeHelper::LengthsOf(Lado, Snakes, grid);
    MaxLength = MvwSnakeHelper::Longest(SnakesWithLength);
    // Covers the way out and back over the longest lane and the two blocks before the floor. For
    // length 4 that is 2 * 4 + 4 = 12 tiles, which take 6 seconds at turn 2's speed.
    Duration = StepSpan(float(2 * MaxLength + 4) / TilesPorSegundo);
}

MvwWaitingBetweenSnakes::MvwWaitingBetweenSnakes(StepOrigin origin, int loopCount)
    : MvwLoopStep("Kwex.Valdor.Controller.GameMode.Mvw.Step.MvwWaitingBetweenSnakes", origin, loopCount)
{
    Duration = StepSpan(TurnNumber <= 2 ? 1.5 : TurnNumber <= 4 ? 1.2 : 1);
}

MvwHidingTortoisesStep::MvwHidingTortoisesStep(StepOrigin origin)
    : BaseMvwStep("Kwex.Valdor.Controller.GameMode.Mvw.Step.MvwHidingTortoisesStep", origin)
{
    Duration = StepSpan(TurnNumber == 1 ? 2 : 1.5);
}

} // namespace Kwex::Valdor

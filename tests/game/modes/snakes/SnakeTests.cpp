/*
 * Checks the snakes mode, first the list of steps that the turn manager derives from a seed and a
 * time, then scenes with snakes that strike along lanes and tortoises that take up tiles. As the
 * steps depend on nothing else, a test can build its own list and hold the scene against it. The
 * scene tests join at a chosen second, place pawns on numbered tiles and tick before they look.
 * Some leave the turns aside and let snakes strike directly through Show.
 */
#include "engine/base/Lists.h"
#include "engine/graphics/Camera.h"
#include "game/match/camera/CameraManager.h"
#include "game/modes/snakes/MvwManagers.h"
#include "game/modes/snakes/MvwScene.h"
#include "game/modes/snakes/MvwSnakeController.h"
#include "game/modes/snakes/MvwSnakeDoorController.h"
#include "game/modes/snakes/MvwSnakesController.h"
#include "game/modes/snakes/MvwTortoisesController.h"
#include "game/pawns/VectorExtensions.h"
#include "tests/game/modes/common/survival/SeededRound.h"

#include <fmt/ranges.h>
#include <gmock/gmock.h>

namespace Kwex::Valdor {

namespace {

MvwTurnManager TurnsUntil(double seconds, std::uint8_t seed = 42)
{
    MvwTurnManager turns(seed, TimeSpan::FromSeconds(9));
    // One call builds all steps up to the given time. Where a scene is compared with this list,
    // the default seed must be the one that the scene plays with.
    turns.CalculateTurnAndStep(TimeSpan::FromSeconds(seconds));
    return turns;
}

// Puts a step into words that can be compared, with the end time and whatever the seed has chosen
// for it. As gives null for a step of another kind, so at most the matching details are added.
std::string Summary(const Ref<BaseMvwStep>& step)
{
    std::string text = fmt::format("{} until {}", step->ToString(), step->EndTime().TotalSeconds());
    if (const auto tortoises = step.As<MvwShowingTortoisesStep>())
        text += fmt::format(" {}", tortoises->Tortoises);
    if (const auto strike = step.As<MvwMovingSnakesStep>())
        text += fmt::format(" {}", strike->SnakesWithLength);
    if (const auto feint = step.As<MvwFeintingStep>())
        text += fmt::format(" {}", feint->FeintWithLength);
    return text;
}

TEST(SnakeSteps, BeginAsAllClientsExpect)
{
    const MvwTurnManager turns = TurnsUntil(14);
    EXPECT_THAT(Select(turns.Steps, Summary),
        testing::ElementsAre("PlayingIntro until 9", "WaitingToStart until 11.5", "ShowingTortoises until 13.5 [9, 10, 6]",
            "Feinting - Loop: 1 until 13.5 {}", "WaitingDelayAfterFeint until 14",
            testing::StartsWith("MovingSnakes - Loop: 1")));
    EXPECT_EQ(turns.CurrentStep().As<MvwMovingSnakesStep>()->Snakes.size(), 1u);
}

TEST(SnakeSteps, AreTheSameForWhoJoinsLateAndAlwaysLeaveATileFree)
{
    // The 18 seeds run from 0 to 255, the highest that fits into the type.
    for (int seed = 0; seed < 256; seed += 15) {
        MvwTurnManager early = TurnsUntil(0, std::uint8_t(seed)), late = TurnsUntil(60, std::uint8_t(seed));
        // The last of these calls is at about 179.8 s, so both managers are then brought to 180 s,
        // or one list might be longer.
        for (double time = 0; time < 180; time += 0.37)
            early.CalculateTurnAndStep(TimeSpan::FromSeconds(time));
        for (MvwTurnManager* const turns : {&early, &late})
            turns->CalculateTurnAndStep(TimeSpan::FromSeconds(180));
        EXPECT_EQ(Select(early.Steps, Summary), Select(late.Steps, Summary));

        for (const Ref<BaseMvwStep>& step : late.Steps)
            if (const auto strike = step.As<MvwMovingSnakesStep>())
                EXPECT_LT(Sum(strike->SnakesWithLength, [](const auto& snake) { return snake.second; }), MvwTileCount - 3);
    }
}

class Snakes : public SeededRound {
protected:
    static SceneObject& Tile(int number) { return The<MvwTortoisesController>().TortoisesHolderTransform->Child(number); }

    static std::set<int> TilesWithTortoise()
    {
        std::set<int> tiles;
        // A tortoise is a child of its tile, so a tile without children is free.
        for (int number = 0; number < MvwTileCount; number++)
            if (Tile(number).ChildCount() > 0)
                tiles.insert(number);
        return tiles;
    }
};

TEST_F(Snakes, BiteExactlyTheTilesThatTheyCoverEvenAtTopSpeed)
{
    constexpr float FastestStrike = 1.2f;
    Join<MvwSceneData>(SessionType::Mvw, 0, MvwTileCount);
    std::set<int> bitten;
    for (int tile = 0; tile < MvwTileCount; tile++) {
        BodyOf(tile).SetPosition(Tile(tile).Position());
        auto& collision = PawnOf(tile)->Owner().FindBelow<MvwPlayerCollider>()->OnSnakeCollision;
        // The usual reaction is replaced by one that only notes the tile, with one pawn standing
        // on each tile.
        collision.Clear(); // so that the pawn stays for the next strike
        collision.Subscribe(Tile(tile), [&bitten, tile](PawnController&) { bitten.insert(tile); });
    }

    for (int side = 0; side < 4; side++)
        for (int shift = 0; shift < MvwLaneCount; shift++) {
            SnakeLengths snakes;
            std::set<int> covered;
            for (int lane = 0; lane < MvwLaneCount; lane++) {
                // The shift gives each lane every length from 1 to the lane count in turn. With
                // shift 1, lane 0 gets length 2 and the last lane wraps round to 1.
                const int length = snakes[side * MvwLaneCount + lane] = (lane + shift) % MvwLaneCount + 1;
                for (int depth = 0; depth < length; depth++)
                    covered.insert(StepUtils::TileOf(static_cast<SnakeSource>(side), lane, depth));
            }
            The<MvwSnakesController>().Show(0, FastestStrike, snakes);
            TickFor(FastestStrike + 0.1);
            // The exchange hands over the bitten tiles and leaves the set empty for the next
            // strike.
            EXPECT_EQ(std::exchange(bitten, {}), covered) << "side " << side << ", shift " << shift;
        }
}

TEST_F(Snakes, SpareWhoTouchesOneThatRetreatsAndPutOutWhoMeetsOneThatStrikes)
{
    Join<MvwSceneData>(SessionType::Mvw, 0);
    The<MvwSnakesController>().Show(0, 2, {{0, 4}});
    TickFor(1.4);
    // At 1.4 s of a strike of 2 s the snake is on its way back, so the pawn that now gets in its
    // way is spared. In the second strike it stands there from the start and meets the snake on
    // its way out.
    BodyOf(0).SetPosition(Tile(1).Position());
    TickFor(1);
    ASSERT_TRUE(LocalPawn());

    The<MvwSnakesController>().Show(0, 2, {{0, 4}});
    TickFor(1.4);
    EXPECT_FALSE(LocalPawn());
}

TEST_F(Snakes, TortoisesThrowOutWhoStandsOnTheirTileAndDontOutstayASkippedStep)
{
    Join<MvwSceneData>(SessionType::Mvw, 11.5);
    BodyOf(0).SetPosition(Tile(9).Position());
    // Runs from 11.5 to 14 s, past the end of the first tortoise step at 13.5 s.
    TickFor(2.5);
    EXPECT_THAT(TilesWithTortoise(), testing::UnorderedElementsAre(9, 10, 6));
    EXPECT_GT(Distance2d(BodyOf(0).Position(), Tile(9).Position()), 1.7f);
    EXPECT_NEAR(BodyOf(0).Position().y, 0, 0.1f);

    // Turn after turn, so that the pool hands out tortoises that it has got back.
    for (const Ref<BaseMvwStep>& step : TurnsUntil(50).Steps)
        if (const auto showing = step.As<MvwShowingTortoisesStep>()) {
            // Jumps over whatever lies between two tortoise steps. Any tortoise left over from the
            // turn before would show up as an extra tile below.
            JumpTo(showing->EndTime().TotalSeconds());
            TickFor(5.2);
            EXPECT_THAT(TilesWithTortoise(), testing::UnorderedElementsAreArray(showing->Tortoises));
            // The length that is free for the snake follows from where the tortoises stand, so
            // this agrees only if the door has taken in the present turn.
            EXPECT_EQ(The<MvwSnakesController>().Door(2).GetBlocksToMove(),
                StepUtils::CalculateLength(SnakeSource::Top, 2, showing->GetGrid()));
            for (const int tile : showing->Tortoises)
                EXPECT_TRUE(Tile(tile).Child(0).At("Solid").IsActive());
        }
}

TEST_F(Snakes, ATortoiseBeforeTheFaceIsNotDrawnInTheCloseup)
{
    Join<MvwSceneData>(SessionType::Mvw, 11.5);
    TickFor(2.5);
    // The pawn stands 2.6 in front of the tile and is turned round to face it, which puts the
    // tortoise between the face and a camera that looks at it.
    PawnOf(0)->MovementController->SetPosition(Tile(9).Position() + Forward * 2.6f, FromAngles({0, 180, 0}));
    World().CameraManager->CameraCloseup();
    TickFor(0.2);
    EXPECT_THAT(World().CameraManager->Camera->LeftOut, testing::Contains(&Tile(9).Child(0)));
}

TEST_F(Snakes, AWildTimeIsLoggedOnceAndBuildsNoSteps)
{
    Join<MvwSceneData>(SessionType::Mvw, 10);
    JumpTo(4e6);
    // The same time comes twice, yet only one error may be logged.
    JumpTo(4e6);
    EXPECT_EQ(TakeErrors().size(), 1u);
    JumpTo(10);
    // Back at an ordinary time the first turn is shown again, so nothing of the far time, over 46
    // days, has been kept.
    EXPECT_EQ(The<MvwMultiplayerGameManager>().StepText(), "Turn: 1 - ShowingTortoises");
}

} // namespace

} // namespace Kwex::Valdor

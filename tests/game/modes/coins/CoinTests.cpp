/*
 * Tests the Sup round in two ways. The seeded and the late rounds play against a server and
 * compare its SupTurn with the client's board or with the final score. CoinSteps writes the
 * SupTurn itself and moves from step to step with Enter, which reaches situations of gates,
 * teleporters and coins that a played round would rarely bring about. In both, SupTurn holds the
 * intended state and the SupGameManager's board has to follow it.
 */
#include "engine/base/Lists.h"
#include "engine/navigation/NavigationGraph.h"
#include "engine/physics/Collider.h"
#include "game/modes/coins/SupCollectibleController.h"
#include "game/modes/coins/SupGameManager.h"
#include "game/modes/coins/SupGate.h"
#include "game/modes/coins/SupScene.h"
#include "game/modes/coins/SupTeleporter.h"
#include "game/modes/coins/SupTile.h"
#include "game/modes/coins/SupWallLayout.h"
#include "game/pawns/bots/RunnerBotController.h"
#include "game/widgets/TextController.h"
#include "tests/game/match/ScriptedRound.h"

namespace Kwex::Valdor {
namespace {

SupGameManager& CoinManager()
{
    return *Scenes::Current().Find<SupGameManager>();
}

class CoinRounds : public RoundTest {
protected:
    Ref<IOrbisSyncSystem> Entities() const { return Round->Scene()->Round().GameSession->Ecs()->SyncSystem(); }
};

class SeededCoinRounds : public CoinRounds, public testing::WithParamInterface<int> {};

TEST_P(SeededCoinRounds, BotsUseGatesAndTeleportersAndTakeTheCoinsWithinTheirReach)
{
    Begin({.Round = "Sup", .Seed = GetParam()}, RoundAlone::Player::Autopilot);
    const Ref<IOrbisSyncSystem> round = Entities();
    // The same component is read throughout the round; the waits below depend on its step and
    // remaining time changing in place.
    const Ref<Ecs::SupTurn> turn = round->First<Ecs::SupTurn>();
    int gates = 0, pads = 0, offered = 0;
    for (int number = 1; number <= Ecs::SupTurn::TotalTurns; number++) {
        PlayUntil([&] { return turn->Step == SupTurnStep::SelectingTile; });
        // Open portals are counted as the choice begins and again just before it ends. The
        // difference is the pads used in this turn, two for each pair.
        const auto open = std::ranges::count(turn->PortalStates, SupPortalState::Open);
        PlayUntil([&] { return turn->StepRemainingTime < TimeSpan::FromSeconds(0.2); });
        gates += static_cast<int>(std::ranges::count(turn->DoorStates, SupDoorState::Closed));
        pads += static_cast<int>(open - std::ranges::count(turn->PortalStates, SupPortalState::Open));
        offered += Sum(turn->CoinValues, std::identity());
        // Leaves the selecting step before the next pass; otherwise its first wait would end at
        // once and the same turn would be counted twice.
        PlayUntil([&] { return turn->Step == SupTurnStep::CollectingCoins; });
    }
    Round->RunToEnd();

    const int taken = Sum(round->First<Ecs::GamePlayerScore>()->Score, std::identity());
    RecordProperty("figures", fmt::format("{} gates, {} pairs, {} of {} coins", gates, pads / 2, taken, offered));
    EXPECT_GT(gates, 0);
    EXPECT_GT(pads, 0);
    EXPECT_GT(taken, offered / 3) << "a tile that nobody picked keeps its coins";
    EXPECT_EQ(round->ListComponents<Ecs::Qualified>().size(), 5u);
}

INSTANTIATE_TEST_SUITE_P(Seeds, SeededCoinRounds, testing::Values(1));

class LateCoinRounds : public CoinRounds, public testing::WithParamInterface<int> {};

TEST_P(LateCoinRounds, OneWhoJoinsInAnyStepHasTheServersBoardForTheNextChoice)
{
    Order({.Round = "Sup", .Seed = 1});
    PlayUntil([this] {
        return Round->Scene() && Round->Scene()->Round().GameSession->Connection()->State() == SessionConnectionState::Connected;
    });
    // The switch takes 30 steps to a second: 33 gives (9 + 33) * 30 = 1260. The parameters aim at
    // different steps of a turn.
    Switch("round-step", std::to_string((9 + GetParam()) * 30));
    PlayUntil(IsInPlay);
    const Ref<Ecs::SupTurn> turn = Entities()->First<Ecs::SupTurn>();
    // Whoever joined in the middle of a turn is judged at a choice, when layout, portals and coins
    // are all on the board.
    PlayUntil([&] { return turn->Step == SupTurnStep::SelectingTile; });
    PlayFor(2.1);

    const SupGameManager& board = CoinManager();
    // The server numbers layouts from 1, so number starts there and rises with each comparison.
    // Exactly the chosen layout may be active.
    for (int number = 1; const ObjectRef<SupWallLayout>& layout : board.Layouts)
        EXPECT_EQ(layout->Owner().IsActive(), number++ == turn->Layout);
    EXPECT_NEAR(board.CurrentLayout->Owner().Child(0).Position().y, 0, 0.01);
    // Checked in one direction only: an active pad must be open on the server, but an open one may
    // be inactive on the client for the moment.
    for (std::size_t id = 0; id < board.Teleporters.size(); id++)
        EXPECT_TRUE(!board.Teleporters[id]->IsActive || turn->PortalStates[id] == SupPortalState::Open);
    for (std::size_t tile = 0; tile < board.Tiles.size(); tile++) {
        const bool isHidden = turn->CoinsVisibility[tile] == SupCoinsVisibility::Hidden;
        EXPECT_EQ(board.Tiles[tile]->Label->CurrentText(), isHidden ? "?" : std::to_string(turn->CoinValues[tile]));
        // The coins lie on the tile even when their number is hidden; only the label is masked.
        EXPECT_EQ(board.Tiles[tile]->CoinsParent->ChildCount(), turn->CoinValues[tile]);
    }
}

INSTANTIATE_TEST_SUITE_P(BySeconds, LateCoinRounds, testing::Values(33, 37, 45));

/// Layout 4: its first gate parts the tiles 0 and 1, and pair D joins 3 and 5.
class CoinSteps : public ScriptedRound {
protected:
    static constexpr Vector3 InTheFirstGate{-4.05f, 0, 8};

    void SetUp() override
    {
        Open<SupSceneData>(SessionType::Sup);
        Rules->GetComponent<Ecs::GameState>().Value = GameStateValue::Ongoing;
        AddPlayer<Ecs::LocalPlayerTag>(0);
        // The pawn gets half a second to appear before there is a turn for the board to react to.
        TickFor(0.5);
        Turn = Ref(&Rules->AddComponent<Ecs::SupTurn>());
        Turn->TurnNumber = 1;
        Turn->Layout = 4;
        // Nine tiles with six coins, numbered in the order of the tiles: 0 and 1 lie on tile 0, 2
        // to 4 on tile 2, and 5 on tile 8.
        Turn->CoinValues = {2, 0, 3, 0, 0, 0, 0, 0, 1};
    }

    // Changes just the step. Doors, portals and coins keep what the test last wrote, so they must
    // be set before this call if the step is to start with them.
    void Enter(SupTurnStep step, double seconds)
    {
        Turn->Step = step;
        TickFor(seconds);
    }

    static bool Blocks(int gate) { return CoinManager().CurrentLayout->Gates.at(gate)->BlockCollider->IsEnabled(); }
    static Vector3 Place() { return PawnOf(0)->Owner().Position(); }

    Ref<Ecs::SupTurn> Turn;
};

TEST_F(CoinSteps, AGateWarnsUnlessItWasShutBeforeAndNeverShutsAfterItsStep)
{
    using enum SupDoorState;
    Enter(SupTurnStep::Anticipation, 2.1);
    // Gate 1 is closed before the choice begins, so it blocks within the first 0.1 s, without the
    // warning that gate 0 gets below.
    Turn->DoorStates = {Open, Closed, Open, Open};
    Enter(SupTurnStep::SelectingTile, 0.1);
    EXPECT_TRUE(Blocks(1));

    PawnOf(0)->Owner().SetPosition(InTheFirstGate);
    Turn->DoorStates[0] = Closed;
    // Still open after 1.8 s and shut after 2.8 s: the warning ends somewhere between. The pawn
    // stands in the gate all the while and has to be moved out of the way.
    TickFor(1.8);
    EXPECT_FALSE(Blocks(0));
    TickFor(1);
    EXPECT_TRUE(Blocks(0));
    EXPECT_LT(glm::distance(Place(), {-4.7f, 0, 8}), 0.5) << "pushed aside, not up or through the floor";

    Turn->DoorStates[2] = Closed;
    // The step ends 1.5 s into the warning, while the gate is still open. The emptied list also
    // shows that a missing door state doesn't shut it.
    TickFor(1.5);
    Turn->DoorStates.clear();
    Enter(SupTurnStep::CollectingCoins, 0.8);
    EXPECT_FALSE(Blocks(2));
}

TEST_F(CoinSteps, TheForceFieldPushesAsideWhoStandsOnAnEdge)
{
    for (const Vector3 edge : {Vector3(0, 0, 4), Vector3(4, 0, 4), Vector3(-4.1f, 0, -8)}) {
        // Going back to the choice makes the next collecting step begin anew for each edge.
        Enter(SupTurnStep::SelectingTile, 0.1);
        PawnOf(0)->Owner().SetPosition(edge);
        Enter(SupTurnStep::CollectingCoins, 1);
        // The lines between tiles run at 4 and -4 on both axes, so this is the distance to the
        // nearest line on each. A pawn at (0, 0, 4.7) gets 4 and 0.7, and the smaller one counts.
        const Vector3 fromLines = glm::abs(glm::abs(Place()) - 4.f);
        EXPECT_GT(std::min(fromLines.x, fromLines.z), 0.65);
        EXPECT_LT(glm::distance(Place(), edge), 2);
        EXPECT_NEAR(Place().y, 0, 0.1);
    }
}

TEST_F(CoinSteps, APairOfTeleportersWorksOnce)
{
    const auto stepOn = [this](int id) {
        PawnOf(0)->Owner().SetPosition(CoinManager().Teleporters.at(id)->Owner().Position());
        TickFor(1.6);
    };
    Enter(SupTurnStep::SelectingTile, 0.1);
    // Pad 6 leads to the middle of tile 5. Its partner 7 lies on that same tile, and as the pair
    // is used up, stepping on it leaves the pawn there, beyond x 10.
    stepOn(6);
    EXPECT_LT(glm::distance(Place(), {8, 0, 0}), 0.2);
    stepOn(7);
    EXPECT_GT(Place().x, 10);
}

TEST_F(CoinSteps, ABotWhoseGateHasShutGoesForATileThatItCanReach)
{
    AddPlayer<Ecs::Bot, Ecs::LocalBotTag>(1);
    Turn->Layout = 3; // whose corners lie behind a gate each
    Enter(SupTurnStep::Anticipation, 2.1);
    // Closed before the choice starts, so the gates shut without a warning and the corners are cut
    // off from the outset.
    Turn->DoorStates.assign(4, SupDoorState::Closed);
    Enter(SupTurnStep::SelectingTile, 0.5);
    RunnerBotController& bot = *PawnOf(1)->Owner().Find<RunnerBotController>();
    SceneObject& corner = CoinManager().Tiles[0]->Owner();
    NavigationGraph& graph = *NavigationGraph::Active();
    StepUntil([&] { return bot.HasTarget(); });
    // Scans until the graph has taken in the shut gates. Before that the corner would still count
    // as reachable and the bot would have no reason to change its mind.
    StepUntil([&] {
        graph.Scan();
        return graph.HasScanned() && !graph.AreConnected({0, 0, 0}, corner.Position());
    });
    bot.Owner().SetPosition({0, 0, 0});
    // Forces the unreachable corner on the bot; the test ends when it has picked a target
    // connected to where it stands.
    bot.SetTarget(corner);
    StepUntil([&] { return graph.AreConnected(bot.Position(), bot.GetTarget()->Position()); });
}

TEST_F(CoinSteps, WhoJoinsWhileCoinsAreCollectedGetsThoseThatAreLeftAndNoWalls)
{
    using enum SupCoinState;
    Turn->CoinStates = {Available, Collected, Collected, Available, Available, Available};
    Enter(SupTurnStep::CollectingCoins, 2);
    const auto& coins = CoinManager().Collectibles;
    // One entry for each coin, in the same order as the states above: the two collected ones are
    // not shown.
    EXPECT_THAT(
        Select(coins, [](const auto& coin) { return coin && coin->Look().IsActive(); }), testing::ElementsAre(1, 0, 0, 1, 1, 1));
    // Coin 3 is the second of the three on tile 2, after the two on tile 0, so the numbering skips
    // tiles without coins.
    EXPECT_TRUE(CoinManager().Tiles[2]->Owner().Holds(coins[3]->Owner()));
    EXPECT_TRUE(coins[3]->IsColliderEnabled());
    EXPECT_FALSE(CoinManager().CurrentLayout->Owner().IsActive());
}

TEST_F(CoinSteps, WhatDoesNotFitTheBoardIsLoggedOnceAndTheRoundGoesOn)
{
    // Neither the layout nor the lengths fit: 12 values for nine tiles, 3 doors, and later 2 and
    // then 40 coin states.
    Turn->Layout = 15;
    Turn->CoinValues.assign(12, 1);
    Turn->CoinsVisibility.assign(12, SupCoinsVisibility::Visible);
    Turn->DoorStates.assign(3, SupDoorState::Closed);
    Turn->CoinStates.assign(2, SupCoinState::Hidden);
    Enter(SupTurnStep::SelectingTile, 1.2);
    Turn->CoinStates.assign(40, SupCoinState::Available);
    Enter(SupTurnStep::CollectingCoins, 0.5);
    // The mismatches last for many frames, yet three errors are expected in all, so a repeated one
    // is not logged again.
    EXPECT_EQ(Log.TakeErrors().size(), 3u);
    EXPECT_TRUE(CoinManager().Collectibles.at(1)->IsColliderEnabled());
}

} // namespace
} // namespace Kwex::Valdor

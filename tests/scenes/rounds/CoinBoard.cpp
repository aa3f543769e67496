/*
 * Plays two turns of the coin board without anything else to drive it. The simulator's game cycle
 * moves the phases on by itself, while the steps wait for each phase and then make the calls for
 * tiles, door and coins. The checks look at the walls' height, at whether they are still active,
 * and at what has become of the coins.
 */
#include "game/modes/coins/SupCollectibleController.h"
#include "game/modes/coins/SupGameManager.h"
#include "game/modes/coins/SupSyncSimulator.h"
#include "game/modes/coins/SupWallLayout.h"
#include "tests/scenes/rounds/PracticeSteps.h"

namespace Kwex::Valdor {
namespace {

class CoinBoardSteps final : public PracticeSteps {
public:
    static void Describe(TypeBuilder<CoinBoardSteps>& type)
    {
        type.Name("Tests.CoinBoardSteps");
        type.Base<PracticeSteps>();
    }

    CoinBoardSteps() : PracticeSteps("rounds/CoinBoardGround", SessionType::Sup) {}

private:
    SupGameManager& Board() const { return *Thing("Playfield").Find<SupGameManager>(); }
    SupSyncSimulator& Simulator() const { return *Thing("Playfield").Find<SupSyncSimulator>(); }

    // Starts the cycle as a routine on the simulator, so it runs on while the caller goes ahead
    // and waits for its phases.
    Task<> StandStill() override
    {
        co_await Booted();
        Simulator().StartRoutine(Simulator().GameCycle());
    }

    // The lambda copies step because it is used after this method has returned the unfinished
    // task. The test is for equality, so call it before the wanted phase has passed.
    Task<> Reach(SupTurnStep step)
    {
        return WaitUntil([this, step] { return Board().Phase == step; }, "the step begins");
    }

    Task<> Play() override
    {
        co_await StandStill();
        // The second pass depends on the cycle coming round to SelectingTile by itself, as nothing
        // in the loop starts it again.
        for (int turn = 0; turn < 2; turn++) {
            co_await Step("the walls rise, and the first gate shuts");
            co_await Reach(SupTurnStep::SelectingTile);
            for (int tile = 0; tile < std::ssize(Board().Tiles); tile++)
                Board().ShowTileValue(tile, false);
            Simulator().CloseDoor(0);
            co_await Seconds(1.5);
            Expect(std::abs(Board().CurrentLayout->Owner().Child(0).Position().y) < 0.01f, "they stand on the board");

            co_await Reach(SupTurnStep::CollectingCoins);
            // A copy of the list, so the same coins can be looked at after the board has changed
            // its own. By the end each reference must compare equal to null: with 6 coins, the
            // count must be 6.
            const std::vector<ObjectRef<SupCollectibleController>> coins = Board().Collectibles;
            for (int id = 0; id < std::ssize(coins); id++)
                Board().CoinAvailable(id);
            co_await Seconds(1.2);
            Simulator().CollectCoin(0);
            Expect(!Board().CurrentLayout->Owner().IsActive(), "the walls are gone when the coins are out");

            co_await Reach(SupTurnStep::Anticipation);
            co_await Seconds(1.6);
            Expect(std::ranges::count(coins, nullptr) == std::ssize(coins), "no coin outlasts its turn");
        }
    }
};
LIST_TYPE(CoinBoardSteps);

} // namespace
} // namespace Kwex::Valdor

/*
 * Plays endless turns of about seven seconds on the board, with random layouts and coin counts, by
 * calling SupGameManager directly as the sync would. CollectCoin and CloseDoor stand in for single
 * confirmations from the server.
 */
#include "game/modes/coins/SupSyncSimulator.h"

#include "engine/base/Random.h"
#include "game/modes/coins/SupGameManager.h"

namespace Kwex::Valdor {

void SupSyncSimulator::Describe(TypeBuilder<SupSyncSimulator>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sup.SupSyncSimulator");
    type.Base<Component>();
    type.Required("SupGameManager", &SupSyncSimulator::SupGameManager);
}
LIST_TYPE(SupSyncSimulator);

Routine SupSyncSimulator::GameCycle()
{
    constexpr int MostCoins = 5;
    constexpr double AnticipationSeconds = 1, SelectingSeconds = 4, CollectingSeconds = 2;
    while (true) {
        // Before the phase, because Anticipation already acts on the current layout.
        SupGameManager->SetLayout(Random::Range(0, static_cast<int>(SupGameManager->Layouts.size())));
        SupGameManager->SetTurnPhase(SupTurnStep::Anticipation);
        std::vector<std::uint8_t> counts(SupGameManager->Tiles.size());
        // The upper end is left out, hence the + 1: a tile gets 0 to 5 coins.
        std::ranges::generate(counts, [] { return static_cast<std::uint8_t>(Random::Range(0, MostCoins + 1)); });
        SupGameManager->SetTilesCoinCount(counts);
        co_await Seconds(AnticipationSeconds);

        SupGameManager->SetTurnPhase(SupTurnStep::SelectingTile);
        co_await Seconds(SelectingSeconds);

        SupGameManager->AntecipationWarning();
        SupGameManager->SetTurnPhase(SupTurnStep::CollectingCoins);
        co_await Seconds(CollectingSeconds);
    }
}

void SupSyncSimulator::CollectCoin(int id)
{
    SupGameManager->CoinConfirmedCollected(id);
}

void SupSyncSimulator::CloseDoor(int id)
{
    // With the usual warning, and only during the four seconds of choosing; the board ignores it
    // in other steps.
    SupGameManager->DoorConfirmedClosed(id, false);
}

} // namespace Kwex::Valdor

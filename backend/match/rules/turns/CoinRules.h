#pragma once
#include "backend/match/rules/turns/TurnRules.h"

namespace Kwex::Backend {

/// Tiles and coins: each turn lays out walls and coins, shuts gates and teleporters behind the first, and gives each coin once.
class CoinRules final : public TurnRules {
public:
    explicit CoinRules(Backend::Round& round) : TurnRules(round, {4, 8, 4}) {}

    void OnCommand(RoundPlayer& player, const GameCommand& command) override;
    void WriteRound(EntityWriter& out, const RoundPlayer& receiver) const override;

private:
    enum Steps { Anticipation = 1, SelectingTile = 2, CollectingCoins = 3 };

    void BeginStep() override;
    void LayOut();
    void OpenWays();

    int Layout = 0; // from 0

    // As they travel. A list is empty in the steps in which the client must not act on it.
    std::vector<std::uint8_t> Values;
    std::vector<std::uint8_t> Coins;
    std::vector<std::uint8_t> Gates;
    std::vector<std::uint8_t> Teleporters;
    std::vector<std::uint8_t> HiddenCounts;
};

} // namespace Kwex::Backend

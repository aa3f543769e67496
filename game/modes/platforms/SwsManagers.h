#pragma once
#include "game/modes/common/survival/SeededGameManager.h"
#include "game/modes/common/survival/SurvivalAnalyticsManager.h"
#include "game/modes/common/survival/SurvivalPlayerManager.h"
#include "game/modes/platforms/SwsTurnManager.h"

// They stand together on one object, with the managers of liquid, platforms and monsters.

namespace Kwex::Valdor {

class SwsPlayer final : public BasePlayer {
public:
    using BasePlayer::BasePlayer;

    bool IsPlayedHere() const { return (IsLocal || IsBot()) && !Spectator && Pawn; }
};

class SwsPlayerManager final : public SurvivalPlayerManagerOf<SwsPlayer> {
public:
    static void Describe(TypeBuilder<SwsPlayerManager>& type);

    /// Last in a tick: puts who has just come, and whose spawn point is long under the liquid, on a dry platform.
    void LateSync();

private:
    void OnStep() override;
    Ref<SwsPlayer> CreatePlayer(const PlayerArrival& arrival) override;
    void GameUpdatePlayer(SwsPlayer& player) override { CheckWaterKill(player); }
    void Eliminate(SwsPlayer& player) override;

    void CheckWaterKill(const SwsPlayer& player);
    void KeepAfloat(const PawnController& pawn) const;

    std::vector<Ref<SwsPlayer>> NewPlayers;
};

class SwsAnalyticsManager final : public SurvivalAnalyticsManager {
public:
    static void Describe(TypeBuilder<SwsAnalyticsManager>& type);

    SwsAnalyticsManager() : SurvivalAnalyticsManager(DeathType::Fall) {}
};

class SwsMultiplayerGameManager final : public SeededGameManager {
public:
    static void Describe(TypeBuilder<SwsMultiplayerGameManager>& type);

    std::string StepText() const override { return TurnManager ? TurnManager->ToString() : ""; }

private:
    void GameInit() override;
    void BeginSteps(std::uint8_t serverSeed, TimeSpan introLength) override;
    void SyncSteps(TimeSpan timeSinceStart) override;

    std::optional<SwsTurnManager> TurnManager; // once the seed has come
};

} // namespace Kwex::Valdor

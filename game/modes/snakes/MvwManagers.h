/*
 * Declares the managers that fit the shared survival bases to the snake game: one for players and
 * their knock-outs, one for analytics, and the game manager that owns the turn chain. BeginSteps
 * builds that chain from the server's seed and the intro length, and SyncSteps then advances it by
 * the time since the start.
 */
#pragma once
#include "game/modes/common/survival/SeededGameManager.h"
#include "game/modes/common/survival/SurvivalAnalyticsManager.h"
#include "game/modes/common/survival/SurvivalPlayerManager.h"
#include "game/modes/snakes/MvwTurnManager.h"

// They stand together on one object.

namespace Kwex::Valdor {

class MvwPlayer final : public BasePlayer {
public:
    using BasePlayer::BasePlayer;
};

class MvwPlayerManager final : public SurvivalPlayerManagerOf<MvwPlayer> {
public:
    static void Describe(TypeBuilder<MvwPlayerManager>& type);

private:
    void GameAddColliderComponent(PawnController& pawn) override;
    void Eliminate(MvwPlayer& player) override;
};

class MvwAnalyticsManager final : public SurvivalAnalyticsManager {
public:
    static void Describe(TypeBuilder<MvwAnalyticsManager>& type);

    MvwAnalyticsManager() : SurvivalAnalyticsManager(DeathType::Piston) {}
};

class MvwMultiplayerGameManager final : public SeededGameManager {
public:
    static void Describe(TypeBuilder<MvwMultiplayerGameManager>& type);

    // Empty until BeginSteps has run, as there is no chain to describe before that.
    std::string StepText() const override { return TurnManager ? TurnManager->ToString() : ""; }
    /// For the content checker: throws where tiles or doors don't fit the steps.
    void Validate() const;

    std::optional<MvwTurnManager> TurnManager; ///< once the seed has come

private:
    void GameInit() override;
    // A second call drops the earlier chain and starts over from the new seed.
    void BeginSteps(std::uint8_t serverSeed, TimeSpan introLength) override { TurnManager.emplace(serverSeed, introLength); }
    void SyncSteps(TimeSpan timeSinceStart) override;
};

} // namespace Kwex::Valdor

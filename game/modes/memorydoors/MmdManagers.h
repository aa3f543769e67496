/*
 * Declares the players, their manager, the analytics and the game manager of one mode. The game
 * manager holds two helpers: the turn manager, which knows the step for a given time, and the
 * round manager, which carries that step out through the spawner and the hint. They are made in
 * different calls, so each is optional until then.
 */
#pragma once
#include "game/match/analytics/BasePlayerAnalyticsManager.h"
#include "game/modes/common/survival/SeededGameManager.h"
#include "game/modes/common/survival/SurvivalPlayerManager.h"
#include "game/modes/memorydoors/MmdRoundManager.h"
#include "game/modes/memorydoors/MmdTurnManager.h"

// They stand together on one object.

namespace Kwex::Valdor {

class EliminationZone;

class MmdPlayer final : public BasePlayer {
public:
    using BasePlayer::BasePlayer;

    void OnEliminated() const;
};

class MmdPlayerManager final : public SurvivalPlayerManagerOf<MmdPlayer> {
public:
    static void Describe(TypeBuilder<MmdPlayerManager>& type);

private:
    void OnCreated() override;
    void Eliminate(MmdPlayer& player) override;

    // The type is qualified because the member bears the same name.
    ObjectRef<Valdor::EliminationZone> EliminationZone;
};

class MmdPlayerAnalyticsManager final : public BasePlayerAnalyticsManager {
public:
    static void Describe(TypeBuilder<MmdPlayerAnalyticsManager>& type);

    void Init(Ref<IOrbisSyncSystem> orbisSyncSystem) override;
};

class MmdMultiplayerGameManager final : public SeededGameManager {
public:
    static void Describe(TypeBuilder<MmdMultiplayerGameManager>& type);

    // Empty until the turn manager exists, as there is no step before that.
    std::string StepText() const override { return TurnManager ? TurnManager->CurrentStep()->ToString() : ""; }
    /// For the content checker: throws where a round lacks its obstacles, its wall or its slots of the hint.
    void Validate() const;

    std::optional<MmdTurnManager> TurnManager; ///< once the seed has come

private:
    void GameInit() override;
    void BeginSteps(std::uint8_t serverSeed, TimeSpan introLength) override;
    void SyncSteps(TimeSpan timeSinceStart) override;

    // Handed on to the turn manager, through which the round manager finds the wall for a number
    // of doors.
    AssetRef<MmdRoundsConfig> RoundsConfig;
    ObjectRef<MmdObjectsSpawner> Spawner;
    ObjectRef<MmdHintView> HintView;
    // Empty until GameInit; it remembers the step it last handed out.
    std::optional<MmdRoundManager> RoundManager;
};

} // namespace Kwex::Valdor

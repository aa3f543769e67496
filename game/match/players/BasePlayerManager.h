#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/domain/abilities/AbilityName.h"
#include "game/match/players/BasePlayer.h"
#include "game/match/players/PawnDrivers.h"

namespace Kwex::Valdor {

class GameModeConfig;
class IOrbisSyncSystem;
class MatchModeConfig;
class PartyUpdate;
class PlayerCustom;

/// Keeps a record for each player entity of a round: gives it a pawn and a driver, and shows the server's verdicts.
/// A mode derives from BasePlayerManagerOf.
class BasePlayerManager : public Component {
public:
    static void Describe(TypeBuilder<BasePlayerManager>& type);

    /// A tutorial has only the configuration.
    void Init(Ref<IOrbisSyncSystem> orbisSyncSystem, Ref<IServerOutputSystem> serverOutputSystem,
        ObjectRef<BaseBotManager> botManager, const Ref<PartyUpdate>& partyUpdate, Ref<Valdor::GameModeConfig> gameModeConfig);

    /// Once a tick.
    void Sync();

    /// For a round without a server, in place of Sync.
    PawnController& CreateSinglePlayer(const std::string& playerName, const Ref<PlayerCustom>& custom);

    /// For a mode whose own world has put an end to a pawn that this client plays. The server confirms it to the others.
    void EliminateLocalPlayerOrBot(const PawnController& pawn);

    /// In the order they came, without those that have left.
    std::vector<Ref<BasePlayer>> AllPlayers() const;

    // These throw where there is none.
    BasePlayer& GetPlayer(const PawnController& pawn) const;
    BasePlayer& GetLocalPlayer() const;

    // Once the banner has begun.
    Event<BasePlayer&> OnLocalPlayerEliminated;
    Event<BasePlayer&> OnLocalPlayerQualified;

protected:
    virtual Ref<BasePlayer> MakePlayer(const PlayerArrival& arrival) = 0;
    virtual void AfterUpdate(BasePlayer& player) = 0;
    virtual void AfterElimination(BasePlayer& player) = 0;

    /// Right after a pawn is made: the place for AddColliderComponent.
    virtual void GameAddColliderComponent(PawnController& /*pawn*/) {}
    virtual void GameDestroy() {}

    Ref<IOrbisSyncSystem> OrbisSyncSystem;
    Ref<IServerOutputSystem> ServerOutputSystem;
    ObjectRef<BaseBotManager> BotManager;
    Ref<Valdor::GameModeConfig> GameModeConfig;
    Ref<Valdor::MatchModeConfig> MatchModeConfig; ///< null in a tutorial
    TimeSpan TimeSinceStart;                      ///< the server's, as of the last tick

private:
    void OnDestroyed() final;
    void OnAbilityCreated(AbilityName abilityName, std::uint8_t playerIndex);

    PawnDrivers Drivers() const { return {ServerOutputSystem, BotManager}; }
    BasePlayer* FindByIndex(std::uint8_t index) const;
    BasePlayer& Admit(Entity& entity);
    void Update(BasePlayer& player);
    void CheckDriver(BasePlayer& player);
    void CheckMedal(BasePlayer& player) const;
    void CheckQualified(BasePlayer& player);
    void CheckSpectator(BasePlayer& player) const;
    void CheckEliminatedBanner(BasePlayer& player);
    void CheckRecord(BasePlayer& player) const;
    void TakeOut(BasePlayer& player);
    void DestroyPlayer(BasePlayer& player);

    std::vector<Ref<BasePlayer>> Players; // none ever leaves it
    bool CameraInitialized = false;
};

/// One that knows the class of its players. Describe the class below it with `type.Base<BasePlayerManager>()`.
template <std::derived_from<BasePlayer> TPlayer>
class BasePlayerManagerOf : public BasePlayerManager {
public:
    std::vector<Ref<TPlayer>> AllPlayers() const
    {
        std::vector<Ref<TPlayer>> players;
        for (const Ref<BasePlayer>& player : BasePlayerManager::AllPlayers())
            players.emplace_back(static_cast<TPlayer*>(player.Get()));
        return players;
    }

    TPlayer& GetPlayer(const PawnController& pawn) const { return static_cast<TPlayer&>(BasePlayerManager::GetPlayer(pawn)); }
    TPlayer& GetLocalPlayer() const { return static_cast<TPlayer&>(BasePlayerManager::GetLocalPlayer()); }

protected:
    virtual Ref<TPlayer> CreatePlayer(const PlayerArrival& arrival) { return MakeRef<TPlayer>(arrival); }

    /// Last in each tick; also in the one that has destroyed the player.
    virtual void GameUpdatePlayer(TPlayer& /*player*/) {}

    /// After the player is eliminated, and the pawn no longer registered.
    virtual void Eliminate(TPlayer& /*player*/) {}

private:
    Ref<BasePlayer> MakePlayer(const PlayerArrival& arrival) final { return CreatePlayer(arrival); }
    void AfterUpdate(BasePlayer& player) final { GameUpdatePlayer(static_cast<TPlayer&>(player)); }
    void AfterElimination(BasePlayer& player) final { Eliminate(static_cast<TPlayer&>(player)); }
};

} // namespace Kwex::Valdor

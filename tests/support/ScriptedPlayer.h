#pragma once
#include "game/domain/match/RoundResult.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/session/IGameSession.h"
#include "game/session/components/Command.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/GameStateSystem.h"
#include "game/session/systems/IOrbisSyncSystem.h"
#include "tests/support/ScriptedPawn.h"
#include "tests/support/SparePhone.h"

namespace Kwex::Valdor {

/// A player without a picture: the real hub client, match service and game session, and this in place of flow and scene.
/// It joins each round that the hub announces and walks its own pawn and its bots along; all else happens when it is told.
/// Step with Pace::Real meanwhile. It must end before the engine does.
class ScriptedPlayer {
public:
    /// Of those with a verdict, by server id: whether they qualified.
    using Verdicts = std::map<std::uint32_t, bool>;

    ScriptedPlayer(const LocalBackend& backend, const std::string& name) : Phone(backend, name)
    {
        Match()->RegisterListener(Mind);
        Mind->Live().Forget();
    }

    ~ScriptedPlayer() { Mind->Player = nullptr; }

    std::string Id() const { return Account()->Id.ToString(); }
    Ref<IPlayerLocal> Account() const { return Phone.Get<IAccountService>()->PlayerLocal(); }
    Ref<IMatchService> Match() const { return Phone.Get<IMatchService>(); }
    PartyState Party() const { return Match()->LastPartyUpdate()->State; }

    /// Whether that round is in that phase, as far as this player knows.
    bool IsIn(int round, GameStateValue phase) const
    {
        return Session && Session->Connection()->Info()->SessionId == round && OwnId
            && Session->Ecs()->GetSystem<GameStateSystem>()->GameState() == phase;
    }

    Ref<IOrbisSyncSystem> Entities() const { return Session->Ecs()->SyncSystem(); }
    Ref<ServerOutputSystem> Output() const { return Session->Ecs()->GetSystem<ServerOutputSystem>(); }

    /// The server ids of those who have a T and haven't left.
    template <class T>
    std::set<std::uint32_t> With() const
    {
        std::set<std::uint32_t> ids;
        for (const Ref<BaseComponent> component : Entities()->ListComponents<T>())
            if (!Ecs::IsMarkedForDestruction(component->Entity()))
                ids.insert(component->GetComponent<Ecs::ServerId>().Value);
        return ids;
    }

    /// In the default mode.
    void GetReady() const
    {
        Match()->SetMatchMode(*Phone.Get<IMatchModeService>()->GetDefaultMatchMode());
        Match()->SendReady();
    }

    void Qualify() const { Output()->SendCommand(CommandType::Qualify, OwnId.value()); }
    void Fall() const { Output()->SendCommand(CommandType::Eliminate, OwnId.value()); }

    /// All that it hosts reach the goal.
    void QualifyBots() const
    {
        for (const auto& [serverId, pawn] : Bots)
            Output()->SendCommand(CommandType::Qualify, serverId);
    }

    void Leave()
    {
        AbortRound();
        Match()->SendLeave(/*sentFromGame=*/true);
    }

    SparePhone Phone;
    Ref<IGameSession> Session; // the last round's, also after its end
    std::optional<std::uint32_t> OwnId;
    int Joins = 0; // in all rounds; a rejoin is too short to be seen by asking for the state
    std::map<std::uint32_t, Ref<ScriptedPawn>> Bots;

    bool IsSilent = false; // like a minimised window: no ticks, but pings are answered
    TimeSpan LoadingTime;  // from a round's announcement to its start

    std::map<int, Verdicts> Seen;  // by round
    std::vector<std::string> Road; // what the hub has said, and how each connection ended
    std::function<void(const std::string& step)> OnStep;

private:
    /// What the services hold, since they may hold it for longer than the player lives.
    struct Ears final : Shared, IMatchUpdateListener, ISessionConnectionListener, IEcsListener {
        explicit Ears(ScriptedPlayer* player) : Player(player) {}

        Task<> Live()
        {
            while (Player) {
                Player->Update();
                co_await NextFrame();
            }
        }

        void OnPartyUpdated(const Ref<PartyUpdate>& update) override { Player->Follow(*update); }
        void OnRoundResult(const Ref<RoundResult>& result) override
        {
            Player->Note(result->IsFinal ? "final result" : "round result");
        }
        void OnMatchResult(const Ref<PlayerMatchResult>& result) override { Player->Note(result->Winner ? "won" : "lost"); }
        void OnConnectionChanged(SessionConnectionState state) override
        {
            if (Player && state == SessionConnectionState::Connected)
                Player->Joins++;
            if (Player && state == SessionConnectionState::Aborted)
                Player->Note("aborted");
        }
        void Sync() override { Player->Look(); }
        void Sync(Entity&, bool) override { Player->Look(); }

        ScriptedPlayer* Player;
    };

    void Note(const std::string& step)
    {
        Road.push_back(step);
        if (OnStep)
            OnStep(step);
    }

    void AbortRound() const
    {
        if (Session)
            Session->Connection()->SetAborted();
    }

    void Follow(const PartyUpdate& update)
    {
        const Guid round = update.ConnectionInfo ? update.ConnectionInfo->RoundId : Guid();
        if (std::exchange(Announced, {update.State, round}) == std::pair(update.State, round))
            return;
        AbortRound();
        if (!update.ConnectionInfo)
            return Note(NameOf(update.State));
        Note(fmt::format("round {}", update.ConnectionInfo->SessionId));
        Session = Phone.Get<IGameSessionService>()->CreateSession(update.ConnectionInfo);
        Session->Connection()->RegisterListener(Mind);
        Session->Ecs()->RegisterListener(Mind);
        OwnId.reset();
        Bots.clear();
        Loaded = Clock::Current().RealTime() + LoadingTime;
    }

    void Update()
    {
        if (!Session || IsSilent || Clock::Current().RealTime() < Loaded)
            return;
        if (Session->Connection()->State() == SessionConnectionState::NotStarted)
            Session->Connection()->StartConnection();
        const float place = std::fmod(static_cast<float>(Clock::Current().RealTime().TotalSeconds()) * 5, 500.f);
        Own->Position.z = place;
        for (const auto& [serverId, pawn] : Bots)
            pawn->Position = {static_cast<float>(serverId), 0, place};
        Session->OnOrbisUpdate(Clock::Current().GameFrame());
    }

    void Look()
    {
        if (const auto own = Entities()->FirstOrDefault<Ecs::LocalPlayerTag>(); own && !OwnId) {
            OwnId = own->GetComponent<Ecs::ServerId>().Value;
            if (own->HasComponent<Ecs::Spectator>())
                Output()->SetLocalPlayerSpectator();
            else
                Output()->SetEcsLocalPlayerInputs(Own);
        }

        const std::set<std::uint32_t> hosted = With<Ecs::LocalBotTag>();
        for (const auto& [serverId, pawn] : std::map(Bots)) {
            if (!hosted.contains(serverId)) {
                Output()->RemoveBot(serverId);
                Bots.erase(serverId);
            }
        }
        for (const std::uint32_t serverId : hosted)
            if (!Bots.contains(serverId))
                Output()->AddBot(serverId, Bots[serverId] = MakeRef<ScriptedPawn>());

        Verdicts& verdicts = Seen[Session->Connection()->Info()->SessionId];
        for (const std::uint32_t serverId : With<Ecs::Qualified>())
            verdicts[serverId] = true;
        for (const std::uint32_t serverId : With<Ecs::Eliminated>())
            verdicts[serverId] = false;
    }

    const Ref<Ears> Mind = MakeRef<Ears>(this);
    const Ref<ScriptedPawn> Own = MakeRef<ScriptedPawn>();
    std::pair<PartyState, Guid> Announced{PartyState::Forming, {}};
    TimeSpan Loaded;
};

} // namespace Kwex::Valdor

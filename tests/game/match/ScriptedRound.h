/*
 * Lets a test play the server's part in a real client scene. Open brings the client into the round
 * and creates the entity with the rules; it has to come first, because Session and Rules are empty
 * until then and the other helpers use the session. After that a test adds players, changes
 * components and calls TickFor, which passes the changes on and runs the frames in which the
 * client reacts.
 */
#pragma once
#include "engine/assets/Assets.h"
#include "framework/analytics/LoggerSink.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/match/scene/BaseMultiplayerGameScene.h"
#include "game/services/match/IMatchService.h"
#include "game/session/IGameSession.h"
#include "game/session/IGameSessionService.h"
#include "game/session/SessionEcs.h"
#include "game/session/components/Command.h"
#include "game/session/components/MovementComponents.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"
#include "game/widgets/modes/GameModeConfig.h"
#include "tests/support/RoundTest.h"

namespace Kwex::Valdor {

/// A round whose server never answers: the test writes the entities itself, and ticks. For what a real server does rarely, or only
/// with several clients.
class ScriptedRound : public RoundTest {
protected:
    template <class Data>
    void Open(SessionType type)
    {
        constexpr int NobodysPort = 9;
        LaunchAndBoot();
        Await(Navigation().WhenIdle());
        // The party and the session share this one connection info, so the scene is told of the
        // same session that the test writes to.
        const Ref<PartyUpdate> party = GetService<IMatchService>()->LastPartyUpdate();
        party->ConnectionInfo = MakeRef<SessionConnectionInfo>(1, type, Backend.Host(), NobodysPort, Guid::New(), Guid::New());
        Session = GetService<IGameSessionService>()->CreateSession(party->ConnectionInfo);
        Navigation().Replace(MakeRef<Data>(
            RoundSetup{Session, Assets::Current().Load<GameModeConfig>("modes/" + NameOf(type) + ".json"), party, nullptr}));
        // The entities come after this wait, so the scene meets them as it would meet news from a
        // server.
        AwaitScreen<BaseMultiplayerGameScene>();

        Rules = Ref(&NewEntity());
        Rules->AddComponent<Ecs::ServerTime>();
        Rules->AddComponent<Ecs::GameState>();
        Rules->AddComponent<Ecs::RoundRules>();
    }

    /// Another client's, unless it gets a tag.
    template <class... Tags>
    Entity& AddPlayer(int index)
    {
        // The tags come last, one component for each: AddPlayer<Ecs::Bot, Ecs::LocalBotTag>(1)
        // adds two, AddPlayer(1) none. The index is what PawnOf looks for, so it must be unique
        // within a test and fit into eight bits.
        Entity& player = NewEntity();
        player.AddComponent<Ecs::Player>().Nickname = fmt::format("Player {}", index);
        player.AddComponent<Ecs::Index>().Value = static_cast<std::uint8_t>(index);
        player.AddComponent<Ecs::Custom>().Value = MakeRef<PlayerCustom>(0, 0);
        (player.AddComponent<Ecs::PlayerTag>(), player.AddComponent<Ecs::Abilities>(), player.AddComponent<Ecs::Version>());
        (player.AddComponent<Ecs::Velocity>(), player.AddComponent<Ecs::Heading>());
        (player.AddComponent<Tags>(), ...);
        return player;
    }

    static void Put(Entity& player, Vector3 position)
    {
        // The version rises with each position, so that two writes can be told apart even if they
        // hold the same place. The player must come from AddPlayer, which adds the version.
        player.GetOrAddComponent<Ecs::ServerPosition3>().Value = position;
        player.GetComponent<Ecs::Version>().Value++;
    }

    static void MarkForDestruction(Entity& entity) { entity.AddComponent<Ecs::Command>().Commands.insert(CommandType::Destroy); }

    /// One in each frame.
    void TickFor(double seconds, double frameSeconds = HeadlessFrameSeconds)
    {
        // The sync runs before the engine's step, so a frame already sees what the test wrote
        // before it. A remainder gets a whole frame: 0.25 s in frames of 0.1 s makes three.
        for (double left = seconds; left > 0; left -= frameSeconds) {
            Session->Ecs()->SyncSystem()->Update({});
            Engine::Current().Step(frameSeconds);
        }
    }
    void Tick() { TickFor(HeadlessFrameSeconds); }

    static ObjectRef<PawnController> PawnOf(int index) { return World().PawnManager->GetPawnControllerByIndex(index); }

    Ref<IGameSession> Session;
    Ref<Entity> Rules;

private:
    Entity& NewEntity()
    {
        Entity& entity = Session->Ecs()->Registry().NewEntity();
        // Counts up before use: the rules get 101, the first player 102.
        entity.AddComponent<Ecs::ServerId>().Value = ++LastServerId;
        return entity;
    }

    std::uint32_t LastServerId = 100;
};

} // namespace Kwex::Valdor

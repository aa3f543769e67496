/*
 * Turns queued packets into changes of the entity registry. A snapshot passes the packet number
 * check, names the player and the bots, and then lists entities; other packets hold the entities
 * alone. Each entity is a server id followed by component codes, and the Readers table leads from
 * a code to the function that takes its bytes. Only snapshots remove what they omit.
 * ServerEntities maps server ids to the mirrored entities, and DestroyedEntities holds the ids
 * that must not come back.
 */
#include "game/session/input/ServerInputSystem.h"

#include "engine/base/Checked.h"
#include "framework/logging/Log.h"
#include "game/session/components/AbilityComponents.h"
#include "game/session/components/Command.h"
#include "game/session/components/MovementComponents.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/modes/ModeSchema.h"
#include "realtime/transport/PacketQueue.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace Log = Tamber::Log;

namespace {

enum MessageSerializationCode : std::uint8_t {
    EndOfMessage = 249,
    // Stands where a component code would, so no component can have the code 250: ReadEntity would
    // take it for the end of the entity.
    EndOfEntity = 250,
    EndOfEntities = 251,
    BeginOfEntities = 252,
    BeginOfEntity = 253, // but any byte that doesn't end the entities opens one
    EndOfPlayerSpecificData = 254,
    BeginOfPlayerSpecificData = 255,
};

constexpr std::uint8_t IdentityCode = 1; // Player, Index, Custom and Abilities in one run
constexpr std::uint8_t DebugDynamicCode = 37;

// The codes that every mode understands. The removal passes look only at the mode's own
// components, so omitting one of these from a snapshot leaves it in place.
std::vector<ComponentCoding> CommonCodings()
{
    using Coding = ComponentCoding;
    return {
        Coding::Of<Ecs::Team>(3),
        Coding::Of<Ecs::GameState>(18),
        Coding::Of<Ecs::ServerPosition3>(22),
        Coding::Of<Ecs::ServerTime>(24),
        Coding::Of<Ecs::Eliminated>(30),
        Coding::Of<Ecs::Command>(33),
        Coding::Of<Ecs::AnimationFlags>(34),
        Coding::Of<Ecs::Heading>(35),
        Coding::Of<Ecs::Velocity>(36),
        Coding::Of<Ecs::Version>(38),
        Coding::Of<Ecs::Qualified>(39),
        Coding::Of<Ecs::Spectator>(42),
        Coding::Of<Ecs::RoundRules>(43),
        Coding::Of<Ecs::EndgameCountdown>(45),
        Coding::Of<Ecs::GamePlayerScore>(47),
        Coding::Of<Ecs::Medal>(51),
        Coding::Of<Ecs::Seed>(52),
        Coding::Of<Ecs::PlayerTag>(53),
        Coding::Of<Ecs::GameTeamScore>(54),
        Coding::Of<Ecs::GameWinningScore>(55),
        Coding::Of<Ecs::TimeRecord>(63),
        Coding::Of<Ecs::ScoreRecord>(64),
        Coding::Of<Ecs::Bot>(66),
        Coding::Of<Ecs::VfxFlags>(71),
    };
}

void ExpectOpening(FieldReader& packet, MessageSerializationCode marker, std::string_view name)
{
    // The byte is consumed by the check, so the caller goes on with the first field after the
    // marker.
    if (packet.ReadByte() != marker)
        throw InvalidOperationError(fmt::format("Não sabe lidar com começo de mensagem que não é {}", name));
}

} // namespace

ServerInputSystem::ServerInputSystem(Ref<PacketQueue> packets, const ModeSchema& mode) : Packets(std::move(packets)), Mode(mode)
{
    // Later loops overwrite earlier ones: where codes clash, the mode's own reader wins. A code
    // that nobody claims keeps a null reader, which ReadComponent tests for.
    for (const ComponentCoding& coding : CommonCodings())
        Readers[coding.Code] = coding.Read;
    for (const Ecs::AbilityKind& kind : Ecs::AbilityKinds)
        Readers[kind.Component.Code] = kind.Component.Read;
    for (const ComponentCoding& coding : mode.OwnComponents)
        Readers[coding.Code] = coding.Read;
}

void ServerInputSystem::Update(TimeSpan)
{
    for (std::size_t left = Packets->Count(); left > 0; left--) { // what comes meanwhile waits, so a flood can't hold the frame
        // Taken off the queue before it is read, so a packet that throws isn't met again in the
        // next tick.
        PacketReader packet = Packets->TryDequeue().value();
        // Other packets have no number and no player section. They pass no player id, which also
        // switches off the removals.
        if (packet.Type() == PacketType::Unreliable)
            ReadSnapshot(packet);
        else
            ReadEntities(packet, std::nullopt);
    }
}

void ServerInputSystem::ReadSnapshot(FieldReader& packet)
{
    // A late snapshot is dropped before any of it is applied. Its omissions describe an older
    // state and would remove things that have come since.
    if (!AcceptPacketNumber(packet.ReadUShort()))
        return;
    ExpectOpening(packet, BeginOfPlayerSpecificData, "BeginOfPlayerSpecificData");
    packet.ReadUShort(); // of no use to the client
    const std::uint32_t playerId = packet.ReadUInt();
    // The count is one byte, so at most 255 bots. The list is resized and then overwritten in
    // full, so nothing of the last snapshot remains.
    ControlledBots.resize(packet.ReadByte());
    for (std::uint32_t& botId : ControlledBots)
        botId = packet.ReadUInt();
    ExpectOpening(packet, EndOfPlayerSpecificData, "EndOfPlayerSpecificData");
    ReadEntities(packet, playerId);
    // Runs after the entities are read, because a bot may first appear in this same snapshot and
    // needs its entity before it can be tagged.
    ReconcileLocalBots();
}

bool ServerInputSystem::AcceptPacketNumber(std::uint16_t number)
{
    constexpr int NotableGap = 4;
    constexpr int HalfUShort = 32767; // a longer step back is the counter wrapping
    const int stepBack = LastServerPacketNumber - number;
    if (std::abs(stepBack) >= NotableGap)
        Log::I(this, fmt::format("Pacote perdido. Recebido: {}; Anterior: {}.", number, LastServerPacketNumber));
    // After 10, the number 8 is 2 steps back and is refused. After 65535, the number 0 is 65535
    // steps back, more than half the range, so it counts as the next one after a wrap. A repeated
    // number gives 0 and is accepted.
    if (stepBack > 0 && stepBack <= HalfUShort) {
        Log::I(this, fmt::format("Ignorando pacote fora de ordem. Anterior: {}; Atual: {}", LastServerPacketNumber, number));
        return false;
    }
    LastServerPacketNumber = number;
    return true;
}

void ServerInputSystem::ReadEntities(FieldReader& packet, std::optional<std::uint32_t> playerId)
{
    ExpectOpening(packet, BeginOfEntities, "BeginOfEntities");
    ReceivedServerIds.clear();
    // This read also consumes the byte that opens an entity, so ReadEntity starts at the server
    // id.
    while (packet.ReadByte() != EndOfEntities)
        ReadEntity(packet, playerId);
    // Must follow the whole loop: an entity counts as omitted only when all the records of the
    // snapshot have been seen.
    if (playerId)
        RemoveOmittedEntities();
    if (packet.ReadByte() != EndOfMessage)
        throw InvalidOperationError(fmt::format("Não sabe lidar com final de mensagem que não é {}", int{EndOfMessage}));
}

void ServerInputSystem::ReadEntity(FieldReader& packet, std::optional<std::uint32_t> playerId)
{
    const std::uint32_t serverId = packet.ReadUInt();
    // Even an id in DestroyedEntities gets an entity here. Components carry no length, so their
    // bytes can be passed over only by reading them into something; the entity is destroyed again
    // below.
    Entity& entity = EntityFor(serverId);
    // An empty playerId equals no id, so a reliable packet can't change the local player. The
    // second test keeps the tag from being renewed with each snapshot.
    if (playerId == serverId && LocalPlayerId != serverId)
        MakeLocalPlayer(entity, serverId);

    CodeSet received;
    for (std::uint8_t code = packet.ReadByte(); code != EndOfEntity; code = packet.ReadByte()) {
        ReadComponent(entity, packet, code);
        received[code] = true;
    }
    if (playerId)
        RemoveOmittedComponents(entity, received);

    if (DestroyedEntities.contains(serverId))
        DestroyEntity(serverId);
    else
        ReceivedServerIds.push_back(serverId);
}

Entity& ServerInputSystem::EntityFor(std::uint32_t serverId)
{
    // The lookup inserts an empty reference for a new id, and it is filled at once.
    Ref<Entity>& entity = ServerEntities[serverId];
    if (!entity) {
        entity = Ref(&Registry().NewEntity());
        entity->AddComponent<Ecs::ServerId>().Value = serverId;
    }
    return *entity;
}

void ServerInputSystem::MakeLocalPlayer(Entity& entity, std::uint32_t serverId)
{
    // The former tag goes first, so that one entity at most is the local player.
    for (const Ref<Ecs::LocalPlayerTag>& former : Registry().ListComponentsOfType<Ecs::LocalPlayerTag>())
        former->Destroy();
    entity.AddComponent<Ecs::LocalPlayerTag>();
    LocalPlayerId = serverId;
}

void ServerInputSystem::ReadComponent(Entity& entity, FieldReader& packet, std::uint8_t code)
{
    // The table is asked first, so a reader registered for one of the two special codes would take
    // precedence. An unknown code has to throw: without its length the start of the next component
    // can't be found.
    if (const auto read = Readers[code])
        read(entity, packet);
    else if (code == IdentityCode)
        ReadIdentity(entity, packet);
    else if (code == DebugDynamicCode)
        packet.ReadByte();
    else
        Deserializer::RefuseCode(Mode.UnknownCodeMessage, "componentCode", code);
}

/// A player who comes with the index of another takes that one's place.
void ServerInputSystem::ReadIdentity(Entity& entity, FieldReader& packet)
{
    Deserializer::CreateOrUpdateComponent<Ecs::Player>(entity, packet);
    Deserializer::CreateOrUpdateComponent<Ecs::Index>(entity, packet);
    const Ecs::Index& own = entity.GetComponent<Ecs::Index>();
    // The new index must have been read by now. Comparing addresses keeps the entity from evicting
    // itself. The other one isn't destroyed here; it only receives a Destroy command.
    for (const Ecs::Index& other : Registry().ComponentsOfType<Ecs::Index>())
        if (&other != &own && other.Value == own.Value)
            other.Entity().GetOrAddComponent<Ecs::Command>().Commands.insert(CommandType::Destroy);
    Deserializer::CreateOrUpdateComponent<Ecs::Custom>(entity, packet);
    Deserializer::CreateOrUpdateComponent<Ecs::Abilities>(entity, packet);
}

void ServerInputSystem::RemoveOmittedComponents(const Entity& entity, const CodeSet& received) const
{
    // A mode whose Flag is RemovesIt with code 6 takes the flag from a player whose record came
    // without a 6. Entities that the snapshot doesn't list at all aren't touched here.
    for (const ComponentCoding& coding : Mode.OwnComponents)
        if (coding.WhenOmitted == ComponentCoding::Omission::RemovesIt && !received[coding.Code])
            if (BaseComponent* const component = entity.Find(*coding.Class))
                component->Destroy();
}

void ServerInputSystem::RemoveOmittedEntities()
{
    for (const ComponentCoding& coding : Mode.OwnComponents) {
        if (coding.WhenOmitted != ComponentCoding::Omission::RemovesItsEntity)
            continue;
        // Ids are gathered first, since destroying entities during the walk would change what is
        // being walked. DestroyEntity also remembers the id, so an entity omitted once stays away
        // even if a later snapshot lists it.
        std::vector<std::uint32_t> omitted;
        for (const Ecs::ServerId& id : Registry().ComponentsOfType<Ecs::ServerId>())
            if (id.Entity().Find(*coding.Class) && !Contains(ReceivedServerIds, id.Value))
                omitted.push_back(id.Value);
        for (const std::uint32_t serverId : omitted)
            DestroyEntity(serverId);
    }
}

void ServerInputSystem::ReconcileLocalBots()
{
    for (const Ref<Ecs::LocalBotTag>& tag : Registry().ListComponentsOfType<Ecs::LocalBotTag>()) {
        const std::uint32_t serverId = tag->GetComponent<Ecs::ServerId>().Value;
        // Erasing does two jobs: it tells whether the tag is still wanted, and it leaves only
        // untagged bots in the list. With tags on 4 and 5 and a list of 5 and 6, 4 loses its tag,
        // 5 is struck off and 6 gets one below. Afterwards ControlledBots is no longer the full
        // list.
        if (std::erase(ControlledBots, serverId) == 0) {
            Log::I(this, fmt::format("removido LocalBotTag para ServerId {}", serverId));
            tag->Destroy();
        }
    }
    for (const std::uint32_t serverId : ControlledBots) {
        Log::I(this, fmt::format("adicionado LocalBotTag para ServerId {}", serverId));
        LookUp(ServerEntities, serverId)->GetOrAddComponent<Ecs::LocalBotTag>();
    }
}

void ServerInputSystem::DestroyEntity(std::uint32_t serverId)
{
    // Remembered even if the id was never mirrored, so that a first record arriving later is
    // dropped too.
    DestroyedEntities.insert(serverId);
    // For an unknown id the extracted node is empty and nothing happens, so a second call does no
    // harm.
    if (const auto mirrored = ServerEntities.extract(serverId))
        mirrored.mapped()->Destroy();
}

} // namespace Kwex::Valdor

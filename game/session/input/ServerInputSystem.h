#pragma once
#include "game/session/input/ComponentCoding.h"
#include "realtime/entities/BaseSystem.h"

#include <bitset>
#include <optional>
#include <unordered_set>

namespace Kwex::Valdor {

struct ModeSchema;

/// The first system of each tick: mirrors the server's entities from the packets that have come, and marks those that this
/// client drives. A bad packet ends the tick's reading; what was applied of it stays, and the packets after it wait.
class ServerInputSystem final : public BaseSystem {
public:
    ServerInputSystem(Ref<PacketQueue> packets, const ModeSchema& mode);

    /// The local player's server id, from the first snapshot that holds that entity.
    std::optional<std::uint32_t> PlayerEntityId() const { return LocalPlayerId; }

    /// For the rest of the round: later records of it are read and dropped.
    void DestroyEntity(std::uint32_t serverId);

    void Update(TimeSpan dt) override;

private:
    using CodeSet = std::bitset<256>;

    void ReadSnapshot(FieldReader& packet);
    bool AcceptPacketNumber(std::uint16_t number);

    /// Only a snapshot names the player.
    void ReadEntities(FieldReader& packet, std::optional<std::uint32_t> playerId);
    void ReadEntity(FieldReader& packet, std::optional<std::uint32_t> playerId);
    Entity& EntityFor(std::uint32_t serverId);
    void MakeLocalPlayer(Entity& entity, std::uint32_t serverId);
    void ReadComponent(Entity& entity, FieldReader& packet, std::uint8_t code);
    void ReadIdentity(Entity& entity, FieldReader& packet);
    void RemoveOmittedComponents(const Entity& entity, const CodeSet& received) const;
    void RemoveOmittedEntities();
    void ReconcileLocalBots();

    Ref<PacketQueue> Packets;
    const ModeSchema& Mode;
    std::array<decltype(ComponentCoding::Read), 256> Readers{}; // by code
    std::optional<std::uint32_t> LocalPlayerId;
    std::unordered_map<std::uint32_t, Ref<Entity>> ServerEntities;
    std::unordered_set<std::uint32_t> DestroyedEntities;
    std::uint16_t LastServerPacketNumber = 65535;

    // What the packet being read says. They are members to keep their room.
    std::vector<std::uint32_t> ControlledBots;
    std::vector<std::uint32_t> ReceivedServerIds;
};

} // namespace Kwex::Valdor

#pragma once
#include "engine/base/Maths.h"
#include "game/domain/abilities/AbilityName.h"
#include "game/session/components/CommandType.h"

namespace Kwex::Valdor {

class IEcsLocalPlayerInputs;

/// All that the game tells the server. Commands leave at once and reliably, in the name of the player or bot with that
/// server id; the movement of the pawns given here leaves with each tick.
class IServerOutputSystem {
public:
    virtual ~IServerOutputSystem() = default;

    virtual void SetEcsLocalPlayerInputs(Ref<IEcsLocalPlayerInputs> inputs) = 0;

    /// For a player without a pawn, whose bots must still be reported.
    virtual void SetLocalPlayerSpectator() = 0;

    /// Throws for one that is there already.
    virtual void AddBot(std::uint32_t serverId, Ref<IEcsLocalPlayerInputs> inputs) = 0;
    virtual void RemoveBot(std::uint32_t serverId) = 0;

    virtual void SendCommand(CommandType command, std::uint32_t serverId) = 0;
    virtual void SendCommand(CommandType command, std::uint8_t value, std::uint32_t serverId) = 0;
    virtual void SendCommand(CommandType command, std::uint8_t byteValue, std::string text, std::uint32_t serverId) = 0;

    /// Throws for an ability that puts nothing on the playfield.
    virtual void SendCreateAbilityCommand(AbilityName abilityName, Vector3 position, std::uint32_t playerServerId) = 0;
    virtual void SendDestroyEntity(std::uint32_t entityServerId, std::uint32_t serverId) = 0;
};

} // namespace Kwex::Valdor

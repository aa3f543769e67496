#pragma once

#include "backend/match/wire/Codes.h"
#include "realtime/protocol/DatagramHeader.h"

#include <array>
#include <optional>
#include <variant>

namespace Kwex::Backend {

/// Quantised by the client, and passed on untouched.
using PackedPosition = std::array<std::uint8_t, 6>;

struct Movement {
    PackedPosition Position{};
    std::array<std::uint8_t, 3> Velocity{};
    std::uint8_t Heading = 0;
    std::uint16_t AnimationFlags = 0;
    std::uint64_t VfxFlags = 0;
};

/// Code, value and text are the client's word: any byte may stand in them.
struct GameCommand {
    CommandCode Code{};
    std::optional<std::uint8_t> Value;
    std::string Text;
};

/// All that a client can say.
namespace Said {

struct Acknowledgement {
    std::uint32_t Id = 0;
};
struct Join {
    Orbis::Guid Token;
};
struct PingReply {
    std::int64_t LocalTime = 0;
};
struct Frame {
    std::uint16_t Number = 0;
    Backend::Movement Movement;
};
struct Commands {
    std::vector<GameCommand> All;
};
struct CreateAbility {
    const AbilityKind* Kind = nullptr;
    PackedPosition Position{};
};
struct DestroyEntity {
    EntityId Target = 0;
};

} // namespace Said

struct ClientMessage {
    /// Nothing for a datagram that is cut, or none of these messages.
    static std::optional<ClientMessage> Read(Realtime::ByteView datagram);

    std::optional<std::uint32_t> ReliableId;
    /// Only a game packet has one: the player or bot in whose name it speaks.
    std::optional<EntityId> Speaker;
    std::variant<Said::Acknowledgement, Said::Join, Said::PingReply, Said::Frame, Said::Commands, Said::CreateAbility,
        Said::DestroyEntity>
        Body;
};

} // namespace Kwex::Backend

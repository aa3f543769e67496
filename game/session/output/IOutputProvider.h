#pragma once
#include "game/session/Words.h"

namespace Kwex::Valdor {

/// The way of game output to the server. The network's troubles never reach the caller; a message that can't be written
/// is logged, and nothing of it is sent.
class IOutputProvider {
public:
    virtual ~IOutputProvider() = default;

    virtual void SendGamePacket(const IOutputPacket& output, std::uint32_t entityId) = 0;
    virtual void SendGamePacketReliably(const IOutputPacket& output, std::uint32_t entityId) = 0;
};

} // namespace Kwex::Valdor

#pragma once
#include "game/services/Service.h"
#include "game/session/Words.h"

namespace Kwex::Valdor {

/// For developers: records all that the client receives during matches, and feeds it back as if it came live.
class IReplayService : public virtual Tamber::IService {
public:
    /// Meanwhile sessions neither read from the network nor send. From any thread.
    virtual bool Playing() const = 0;
    virtual bool Recording() const = 0;

    /// Starts a recording, or ends it.
    virtual void Toggle() = 0;

    /// Starts the newest recording; what goes wrong from then on is logged. Throws while recording or playing.
    virtual void Play() = 0;

    // For the session's connection, from any thread.
    virtual void OnGamePacketReceived(const PacketReader& packet) = 0;
    virtual void OnSessionPacketReceived(const PacketReader& packet) = 0;
    virtual void OnPacketError() = 0;
};

} // namespace Kwex::Valdor

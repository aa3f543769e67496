#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

enum class SessionConnectionState {
    NotStarted,
    Connecting, // also while rejoining
    Connected,
    Closed,  // for good: the round is over, or the join was denied
    Aborted, // for good: the client left, or gave up
};
void Describe(TypeBuilder<SessionConnectionState>& type);

constexpr bool IsFinal(SessionConnectionState state)
{
    return state == SessionConnectionState::Closed || state == SessionConnectionState::Aborted;
}

class ISessionConnectionListener {
public:
    virtual ~ISessionConnectionListener() = default;

    /// On the thread that reads the packets: touch no object here.
    virtual void OnPing(std::int64_t /*roundTripMilliseconds*/) {}

    /// On the main thread, and never inside the call that caused it.
    virtual void OnConnectionChanged(SessionConnectionState connectionState) = 0;
};

} // namespace Kwex::Valdor

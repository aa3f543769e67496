#pragma once
#include "game/session/connection/ISessionConnectionListener.h"

#include <mutex>

namespace Kwex::Valdor {

/// Who listens to a session's connection. It is a thing of its own so that the reading thread can post a notice without
/// ever owning the connection, whose end waits for that thread.
class ConnectionListeners final : public Shared {
public:
    void Add(Ref<ISessionConnectionListener> listener);

    /// Its first entry.
    void Remove(const Ref<ISessionConnectionListener>& listener);
    void Clear();

    /// Main thread only. A listener's error ends the notice, and goes nowhere.
    void TellState(SessionConnectionState state) const;

    /// From any thread. A listener's error reaches the caller.
    void TellPing(std::int64_t roundTripMilliseconds) const;

private:
    using List = std::vector<Ref<ISessionConnectionListener>>;

    List Copy() const;

    mutable std::mutex Mutex;
    List Listeners;
};

} // namespace Kwex::Valdor

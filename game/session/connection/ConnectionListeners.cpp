#include "game/session/connection/ConnectionListeners.h"

#include "engine/base/Finally.h"
#include "engine/tasks/Scheduler.h"
#include "framework/utilities/IsDestroyed.h"

namespace Kwex::Valdor {

void ConnectionListeners::Add(Ref<ISessionConnectionListener> listener)
{
    const std::lock_guard lock(Mutex);
    Listeners.push_back(std::move(listener));
}

void ConnectionListeners::Remove(const Ref<ISessionConnectionListener>& listener)
{
    const std::lock_guard lock(Mutex);
    if (const auto first = std::ranges::find(Listeners, listener); first != Listeners.end())
        Listeners.erase(first);
}

void ConnectionListeners::Clear()
{
    List dropped; // outlives the lock: a listener's destructor may unregister
    const std::lock_guard lock(Mutex);
    dropped.swap(Listeners);
}

ConnectionListeners::List ConnectionListeners::Copy() const
{
    const std::lock_guard lock(Mutex);
    return Listeners;
}

void ConnectionListeners::TellState(SessionConnectionState state) const
{
    try {
        for (const Ref<ISessionConnectionListener>& listener : Copy())
            if (!Tamber::IsDestroyed(listener))
                listener->OnConnectionChanged(state);
    } catch (...) { // NOLINT(bugprone-empty-catch): as the header promises
    }
}

void ConnectionListeners::TellPing(std::int64_t roundTripMilliseconds) const
{
    List told = Copy();
    // The copy may become a scene's last owner meanwhile, and scenes die on the main thread.
    const Finally handBack([&] { Scheduler::Current().Queue.Post([dropped = std::move(told)] {}); });
    for (const Ref<ISessionConnectionListener>& listener : told)
        listener->OnPing(roundTripMilliseconds);
}

} // namespace Kwex::Valdor

#pragma once
#include "engine/base/Lists.h"
#include "framework/utilities/IsDestroyed.h"

#include <algorithm>
#include <vector>

namespace Kwex::Tamber {

/// Who listens to a service, each once and in the order they came. A component that was destroyed has left.
template <class Listener>
class ListenerSet {
public:
    void Add(const Ref<Listener>& listener)
    {
        std::erase_if(Listeners, IsDestroyed<Listener>);
        if (!Contains(listener))
            Listeners.push_back(listener);
    }

    void Remove(const Ref<Listener>& listener) { std::erase(Listeners, listener); }
    void Clear() { DropAll(Listeners); }
    bool Contains(const Ref<Listener>& listener) const { return std::ranges::find(Listeners, listener) != Listeners.end(); }

    /// `Tell(&IFriendshipListener::OnFriendConnected, id)`. It walks a copy: whoever comes meanwhile waits for the next time,
    /// and whoever leaves meanwhile is still told. A listener's error ends the walk and reaches the caller.
    template <class Method, class... Arguments>
    void Tell(Method method, const Arguments&... arguments) const
    {
        for (const Ref<Listener>& listener : std::vector(Listeners))
            if (!IsDestroyed(listener))
                ((*listener).*method)(arguments...);
    }

private:
    std::vector<Ref<Listener>> Listeners;
};

} // namespace Kwex::Tamber

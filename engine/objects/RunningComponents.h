#pragma once
#include "engine/objects/Component.h"

#include <vector>

namespace Orbis {

/// The components that get OnStarted and the frame's callbacks, by rank, and then in the order they were started or
/// enabled again.
class RunningComponents {
public:
    void Join(Component& component);
    void Leave(Component& component);
    void Leave(Component& component, FrameCallback callback);

    /// Reaches also those that are enabled by an OnStarted of this very call.
    void Start();
    void Call(FrameCallback callback);
    static void Pause(Component& component, bool isPaused);
    static void Quit(Component& component);

    /// Closes the gaps and sorts newcomers in; only between calls, as calls go by index.
    void Tidy();

private:
    struct List {
        std::vector<Component*> Members; // null where one left
        bool HasGaps = false;
        std::size_t Sorted = 0; // those behind are newcomers
    };

    void Enlist(Component& component);
    template <void (Component::*Callback)()>
    static void CallAll(const List& list);

    std::array<List, FrameCallbackCount> Lists;
    std::vector<ObjectRef<Component>> Starting;
};

} // namespace Orbis

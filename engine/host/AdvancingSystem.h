#pragma once
#include "engine/base/Console.h"
#include "engine/host/System.h"
#include "engine/objects/ObjectRef.h"
#include "engine/tasks/Clock.h"

#include <algorithm>
#include <vector>

namespace Orbis {

/// Gives the running components of one kind a turn in a phase of their own: it calls `Advance(seconds)` with the frame's game
/// time. A component adds itself in OnEnabled, and is dropped once it no longer runs.
template <class T, FramePhase Phase>
class AdvancingSystem final : public System {
public:
    void Add(T& component)
    {
        if (std::ranges::find(Members, ObjectRef<T>(component)) == Members.end())
            Members.emplace_back(component);
    }

    void Run(FramePhase phase) override
    {
        if (phase != Phase)
            return;
        const auto isIdle = [](const ObjectRef<T>& member) { return !member || !member->IsRunning(); };
        const float seconds = Clock::Current().FrameSeconds();
        for (std::size_t index = 0; index < Members.size(); ++index) // one may switch on another
            if (!isIdle(Members[index]))
                Guard([&] { Members[index]->Advance(seconds); });
        std::erase_if(Members, isIdle);
    }

private:
    std::vector<ObjectRef<T>> Members;
};

} // namespace Orbis

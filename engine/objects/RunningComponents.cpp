/*
 * Calls the start and frame callbacks of components, with one list for each frame callback. Join
 * puts a started component straight into the lists and others into a queue, which Start empties
 * before it tidies. As calls go by index, Leave only nulls a slot and newcomers go to the end;
 * Tidy later closes the gaps, sorts by rank and renumbers. A component's Places hold its index
 * plus one in each list, and 0 where it is in none.
 */
#include "engine/objects/RunningComponents.h"

#include "engine/base/Console.h"

#include <algorithm>

namespace Orbis {

void RunningComponents::Join(Component& component)
{
    if (component.Started)
        Enlist(component);
    else
        Starting.emplace_back(component);
}

// The component must be in none of the lists: a second entry would overwrite its place, and Leave
// could no longer clear the first.
void RunningComponents::Enlist(Component& component)
{
    for (std::size_t callback = 0; callback < FrameCallbackCount; callback++) {
        Lists[callback].Members.push_back(&component);
        component.Places[callback] = static_cast<std::uint32_t>(Lists[callback].Members.size());
    }
}

void RunningComponents::Leave(Component& component)
{
    // One that hasn't started stays in the queue, where Start passes over it unless it runs again
    // by then.
    if (component.Started)
        for (std::size_t callback = 0; callback < FrameCallbackCount; callback++)
            Leave(component, static_cast<FrameCallback>(callback));
}

void RunningComponents::Leave(Component& component, FrameCallback callback)
{
    const auto index = static_cast<std::size_t>(callback);
    // Setting the place to 0 makes a second Leave do nothing.
    if (const std::uint32_t place = std::exchange(component.Places[index], 0)) {
        Lists[index].Members[place - 1] = nullptr;
        Lists[index].HasGaps = true;
    }
}

void RunningComponents::Start()
{
    // The size is read anew each time, as an OnStarted may add to the queue, and an index survives
    // its reallocation.
    for (std::size_t i = 0; i < Starting.size(); i++) {
        Component* const component = Starting[i].Get();
        // A component may be queued twice, if it was switched off and on before its start. Setting
        // Started before the callback lets only the first entry count.
        if (component && component->Running && !std::exchange(component->Started, true)) {
            Enlist(*component);
            Guard([component] { component->OnStarted(); });
        }
    }
    Starting.clear();
    Tidy();
}

/// Who joins meanwhile waits for the next call: a component that switches itself off and on must not be called for ever.
template <void (Component::*Callback)()>
void RunningComponents::CallAll(const List& list)
{
    for (std::size_t i = 0, count = list.Members.size(); i < count; i++)
        if (Component* const component = list.Members[i]; component && component->IsAlive())
            Guard([component] { (component->*Callback)(); });
}

void RunningComponents::Call(FrameCallback callback)
{
    const List& list = Lists[static_cast<std::size_t>(callback)];
    switch (callback) {
    case FrameCallback::Step:
        return CallAll<&Component::OnStep>(list);
    case FrameCallback::Update:
        return CallAll<&Component::OnUpdate>(list);
    case FrameCallback::LateUpdate:
        return CallAll<&Component::OnLateUpdate>(list);
    case FrameCallback::Rendered:
        return CallAll<&Component::OnRendered>(list);
    }
}

void RunningComponents::Pause(Component& component, bool isPaused)
{
    Guard([&] { component.OnPaused(isPaused); });
}

void RunningComponents::Quit(Component& component)
{
    Guard([&] { component.OnQuit(); });
}

void RunningComponents::Tidy()
{
    for (std::size_t callback = 0; callback < FrameCallbackCount; callback++) {
        List& list = Lists[callback];
        if (!std::exchange(list.HasGaps, false) && list.Sorted == list.Members.size())
            continue;
        // Counted before the gaps close, as newcomers may have left too. With Sorted at 3 and A,
        // null, C, D, null, E, there are two; the erase leaves A, C, D, E, and sorting begins at
        // D.
        const auto newcomers = std::ranges::count_if(
            list.Members.begin() + std::ptrdiff_t(list.Sorted), list.Members.end(), [](const Component* one) { return one; });
        std::erase(list.Members, nullptr);
        const auto rankOf = [](const Component* component) { return component->CallRank(); };
        // Each newcomer goes behind those of equal rank, which keeps the order of joining. Into
        // ranks 0, 5, 5 a 3 goes to index 1 and a 5 to the end.
        for (auto next = list.Members.end() - newcomers; next != list.Members.end(); ++next)
            std::rotate(std::ranges::upper_bound(list.Members.begin(), next, rankOf(*next), {}, rankOf), next, next + 1);
        list.Sorted = list.Members.size();
        std::uint32_t place = 0;
        for (Component* const component : list.Members)
            component->Places[callback] = ++place;
    }
}

} // namespace Orbis

/*
 * Holds what simulated ports share: a bounded journal, deferred work, and the choice between
 * simulation and desktop.
 */
#include "framework/phone/ports/Ports.h"

#include "engine/base/Lists.h"
#include "engine/platform/Window.h"

namespace Kwex::Tamber {

void SimulatedPort::Note(std::string line)
{
    constexpr std::size_t MostLines = 1000;
    std::deque<std::string>& lines = Engine::Get<Simulator>().Lines;
    if (lines.size() == MostLines)
        lines.pop_front();
    lines.push_back(std::move(line));
}

void SimulatedPort::Later(std::function<void()> work)
{
    Scheduler::Current().Queue.Post([self = Ref(this), work = std::move(work)] { work(); });
}

bool Simulator::HasPlayer()
{
    const Window* const window = Engine::Find<Window>();
    return window && window->IsShown();
}

bool Simulator::StandsInFor(const std::type_info& port) const
{
    // Once Simulator::Of has made a port, it stays simulated even with a window, so callers of
    // GetPort meet the object being steered.
    return Parts.contains(port) || !HasPlayer();
}

void Simulator::Stop()
{
    DropAll(Parts);
}

} // namespace Kwex::Tamber

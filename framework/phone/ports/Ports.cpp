#include "framework/phone/ports/Ports.h"

#include "engine/platform/Window.h"

namespace Kwex::Tamber {

void SimulatedPort::Note(std::string line)
{
    constexpr std::size_t MostLines = 1000;
    std::vector<std::string>& lines = Engine::Get<Simulator>().Lines;
    if (lines.size() == MostLines)
        lines.erase(lines.begin());
    lines.push_back(std::move(line));
}

bool Simulator::StandsInFor(const std::type_info& port) const
{
    const Window* const window = Engine::Find<Window>();
    return Parts.contains(port) || !window || !window->IsShown();
}

void Simulator::Stop()
{
    std::exchange(Parts, {});
}

} // namespace Kwex::Tamber

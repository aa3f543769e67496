#pragma once
#include "engine/base/Ref.h"
#include "engine/host/Engine.h"
#include "framework/Tamber.h"

#include <deque>
#include <map>
#include <string>
#include <typeindex>
#include <vector>

// Each service of the phone stands behind one narrow interface in this folder, a port, which names its two versions:
//
//     class IShareSheet {
//     public:
//         using Simulated = class SimulatedShareSheet;   // derives from SimulatedPort and the port; tests steer and read it
//         static Ref<IShareSheet> ForDesktop();          // leave it out where the simulated one serves a desktop too
//         ...
//
// The program asks `GetPort<IShareSheet>()`; a test or developer asks `Simulator::Of<IShareSheet>()`. Both are the engine's,
// and so outlast a reset of the application, as the phone does. For the main thread.
//
// A port with state or subscribers has no ForDesktop, as it must be one lasting object, steered or not. Its simulated version
// does on a desktop what a player should see there. Answers never come inside the call.

namespace Kwex::Tamber {

/// Base of a port's simulated version.
class SimulatedPort : public Shared {
protected:
    /// Adds a line to the simulator's journal.
    static void Note(std::string line);

    /// With the next turn of the main queue. The port lives until then, so the work may capture `this`.
    void Later(std::function<void()> work);
};

/// The one stand-in for the phone. Without a window it stands behind every port, so that no test opens a browser or depends
/// on the machine. With one, behind those that have no desktop version or that somebody steers.
class Simulator final : public System {
public:
    /// The simulated version of the port, which GetPort gives from now on.
    template <class Port>
    static typename Port::Simulated& Of()
    {
        using Simulated = typename Port::Simulated;
        Ref<Shared>& part = Engine::Get<Simulator>().Parts[typeid(Port)];
        if (!part)
            part = MakeRef<Simulated>();
        return static_cast<Simulated&>(*part);
    }

    /// What was asked of all simulated ports, in order: "open https://...". The latest thousand.
    static const std::deque<std::string>& Journal() { return Engine::Get<Simulator>().Lines; }

    /// Whether the game runs in a window, for somebody's eyes.
    static bool HasPlayer();

    void Stop() override;

private:
    friend class SimulatedPort;
    template <class Port>
    friend Ref<Port> GetPort();

    bool StandsInFor(const std::type_info& port) const;

    std::map<std::type_index, Ref<Shared>> Parts;
    std::deque<std::string> Lines;
};

template <class Port>
Ref<Port> GetPort()
{
    if constexpr (requires { Port::ForDesktop(); })
        if (!Engine::Get<Simulator>().StandsInFor(typeid(Port)))
            return Port::ForDesktop();
    return Ref(&Simulator::Of<Port>());
}

} // namespace Kwex::Tamber

#pragma once
#include <cstddef>
#include <map>
#include <string>

namespace Orbis {

/// Where in a frame the systems get their turn, in this order; Engine::Step shows what lies between.
enum class FramePhase {
    Input,
    BeforeStep, // once a physics step, before the components' OnStep
    Physics,    // once a physics step
    AfterSteps, // once a frame, before the components' update
    Tweens,
    Animators,
    Effects, // after the components' late update
    Layout,
    Render,
};

/// How many of each kind of thing are alive: the developers' view, and what tests for leaks compare.
using Census = std::map<std::string, std::size_t>;

/// A part of the engine that there is one of. Engine::Get makes it when it is first asked for.
class System {
public:
    System() = default;
    System(const System&) = delete;
    virtual ~System() = default;

    /// In one phase, systems run in the order they were made.
    virtual void Run(FramePhase) {}

    /// The engine ends: scenes are gone, all systems are still there. Let go of objects and assets.
    virtual void Stop() {}

    virtual void Count(Census&) {}
};

} // namespace Orbis

#include "engine/host/Engine.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Console.h"
#include "engine/host/RunNumber.h"
#include "engine/objects/Routines.h"
#include "engine/tasks/LiveFrame.h"

namespace Orbis {

/// What a frame makes up for at most. More would only make the next frame slower still.
static constexpr TimeSpan LongestPhysicsCatchUp = TimeSpan::FromSeconds(1.0 / 3);

static std::atomic<int> Runs{0};

int RunNumber()
{
    return Runs;
}

Engine::Engine(Orbis::Folders folders) : Folders(std::move(folders))
{
    Runs++;
    Types.AddListed();
}

Engine::~Engine()
{
    for (const ObjectRef<Component>& component : Scenes::Current().FindAll<Component>())
        if (component && component->IsRunning())
            RunningComponents::Quit(*component);
    Scenes::Current().UnloadAll();
    EndDoomed();
    Get<Routines>().Stop();
    EndTasks();
    for (std::size_t i = Systems.size(); i-- > 0;)
        Guard([&] { Systems[i]->Stop(); });
    EndDoomed();
    EndTasks();
    while (!Systems.empty()) {
        const std::unique_ptr<System> last = std::move(Systems.back());
        Systems.pop_back();
        std::ranges::replace(Slots, last.get(), nullptr);
    }
}

void Engine::Step(TimeSpan elapsed)
{
    if (std::exchange(IsStepping, true))
        throw InvalidOperationError("A frame cannot be stepped inside another: wait with co_await instead.");
    Routines& routines = Get<Routines>();
    Clock.Advance(elapsed);

    RunSystems(FramePhase::Input);
    Components.Start();
    RunPhysicsSteps();
    Components.Call(FrameCallback::Update);
    RunSystems(FramePhase::Tweens);
    routines.Continue(RoutinePhase::Update);
    Timers.Fire(Clock.RealTime());
    Queue.RunSnapshot();
    Components.Start(); // what this frame has made is not drawn before it has set itself up
    RunSystems(FramePhase::Animators);
    Components.Call(FrameCallback::LateUpdate);
    RunSystems(FramePhase::Effects);
    RunSystems(FramePhase::Layout);
    RunSystems(FramePhase::Render);
    routines.Continue(RoutinePhase::EndOfFrame);

    EndDoomed();
    routines.Sweep();
    Components.Tidy();
    IsStepping = false;
}

void Engine::RunPhysicsSteps()
{
    PhysicsTime = PhysicsTime + std::min(Clock.GameFrame(), LongestPhysicsCatchUp);
    for (; PhysicsTime >= PhysicsStep; PhysicsTime = PhysicsTime - PhysicsStep) {
        RunSystems(FramePhase::BeforeStep);
        Components.Call(FrameCallback::Step);
        RunSystems(FramePhase::Physics);
        Get<Routines>().Continue(RoutinePhase::PhysicsStep);
    }
    RunSystems(FramePhase::AfterSteps);
}

void Engine::RunSystems(FramePhase phase)
{
    for (std::size_t i = 0; i < Systems.size(); i++) // one may ask for a new one
        Guard([&] { Systems[i]->Run(phase); });
}

/// What a parting callback destroys goes in the same call. All part before any becomes unreadable, so that they find each other.
void Engine::EndDoomed()
{
    while (!Doomed.empty()) { // a destructor may destroy more
        for (std::size_t i = 0; i < Doomed.size(); i++)
            Doomed[i]->RunPartingCallbacks();
        for (const Ref<Object>& object : std::exchange(Doomed, {}))
            object->BecomeUnreadable();
    }
}

void Engine::SetPaused(bool isPaused)
{
    if (std::exchange(Paused, isPaused) == isPaused)
        return;
    for (const ObjectRef<Component>& component : Scenes::Current().FindAll<Component>())
        if (component && component->IsRunning())
            RunningComponents::Pause(*component, isPaused);
}

Census Engine::TakeCensus()
{
    Census census{{"objects", LifeKey::Count()}, {"waiting tasks", LiveFrame::Count()}, {"timers", Timers.Count()}};
    for (const std::unique_ptr<System>& system : Systems)
        system->Count(census);
    std::erase_if(census, [](const auto& entry) { return entry.second == 0; }); // as good as a system that isn't there yet
    return census;
}

std::size_t Engine::NewSlot()
{
    static std::atomic<std::size_t> count{0};
    return count++;
}

System& Engine::AddSystem(std::size_t slot, std::unique_ptr<System> system)
{
    Slots.resize(std::max(Slots.size(), slot + 1));
    Slots[slot] = system.get();
    return *Systems.emplace_back(std::move(system));
}

} // namespace Orbis

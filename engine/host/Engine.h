#pragma once
#include "engine/assets/Folders.h"
#include "engine/base/TypeRegistry.h"
#include "engine/host/System.h"
#include "engine/objects/RunningComponents.h"
#include "engine/tasks/Scheduler.h"

#include <memory>
#include <vector>

namespace Orbis {

/// One run of the engine, driven from outside by Step. Destroying it frees everything that started in it, coroutines
/// that would wait for ever included; a new one then starts clean.
class Engine final : public Scheduler {
public:
    explicit Engine(Orbis::Folders folders);
    ~Engine();

    static Engine& Current() { return static_cast<Engine&>(Scheduler::Current()); }

    /// The system of this class, made now if this is the first call. Main thread only.
    template <class T>
    static T& Get()
    {
        if (T* const known = Find<T>())
            return *known;
        return static_cast<T&>(Current().AddSystem(SlotOf<T>(), std::make_unique<T>()));
    }

    /// Null if nobody has asked for it yet, or no engine runs: for destructors.
    template <class T>
    static T* Find()
    {
        const std::size_t slot = SlotOf<T>();
        return Exists() && slot < Current().Slots.size() ? static_cast<T*>(Current().Slots[slot]) : nullptr;
    }

    /// One frame, after so much real time.
    void Step(TimeSpan elapsed);
    void Step(double seconds) { Step(TimeSpan::FromSeconds(seconds)); }

    /// Tells the running components. Minimising is a pause; losing the focus isn't.
    void SetPaused(bool isPaused);
    bool IsPaused() const { return Paused; }

    /// Asks the host to end after this frame.
    void RequestQuit() { QuitRequested = true; }
    bool IsQuitRequested() const { return QuitRequested; }

    /// For cameras, after one has drawn.
    void NotifyRendered() { Components.Call(FrameCallback::Rendered); }

    Census TakeCensus();

    static float StepSeconds() { return static_cast<float>(Current().PhysicsStep.TotalSeconds()); }

    /// How much of the next physics step has passed already, from 0 to 1.
    float StepShare() const { return static_cast<float>(PhysicsTime.TotalSeconds() / PhysicsStep.TotalSeconds()); }

    const Orbis::Folders Folders;
    TypeRegistry Types;
    TimeSpan PhysicsStep = TimeSpan::FromSeconds(0.02);

private:
    friend class Component;
    friend class Object;

    static std::size_t NewSlot();
    template <class T>
    static std::size_t SlotOf()
    {
        static const std::size_t slot = NewSlot();
        return slot;
    }

    System& AddSystem(std::size_t slot, std::unique_ptr<System> system);
    void RunSystems(FramePhase phase);
    void RunPhysicsSteps();
    void EndLater(Object& object) { Doomed.emplace_back(&object); }
    void EndDoomed();

    RunningComponents Components;
    std::vector<std::unique_ptr<System>> Systems;
    std::vector<System*> Slots;
    std::vector<Ref<Object>> Doomed;
    TimeSpan PhysicsTime;
    bool Paused = false;
    bool QuitRequested = false;
    bool IsStepping = false;
};

} // namespace Orbis

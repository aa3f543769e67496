/*
 * Gives tests a component that records its lifecycle callbacks as text and can run a test's own
 * code inside them. Each callback goes through Note, which appends to the static Trace and then
 * looks the same text up in the static Actions. All probes share both, so the fixture empties
 * Trace before a test and Actions after it.
 */
#pragma once
#include "engine/objects/Event.h"
#include "engine/objects/Listener.h"
#include "engine/objects/SceneObject.h"
#include "tests/support/EngineTest.h"

namespace Orbis::Probing {

struct IRinging {
    static void Describe(TypeBuilder<IRinging>& type) { type.Name("Test.IRinging"); }
    virtual ~IRinging() = default;
    virtual void Ring(int times) = 0;
};

struct Link : Shared {
    static void Describe(TypeBuilder<Link>& type)
    {
        type.Name("Test.Link");
        type.Member("To", &Link::To);
    }
    ObjectRef<SceneObject> To;
};

/// Writes its callbacks into one trace, as "object.Callback", and does in them what a test asks.
struct Probe : Component, IRinging {
    static void Describe(TypeBuilder<Probe>& type)
    {
        type.Name("Test.Probe");
        type.Base<Component>();
        type.Base<IRinging>();
        type.Member("Count", &Probe::Count);
        type.Member("Bell", &Probe::Bell);
        type.Member("Links", &Probe::Links);
        type.Member("Listeners", &Probe::Listeners);
        type.Method("Ring", &Probe::Ring);
    }

    void Ring(int times) override { Count += times; }

    // The entry is in Trace before its action runs, so whatever the action causes is recorded
    // behind it. With an action under "p.Started", the start of object p runs that function. An
    // action must not erase its own entry, which would destroy the function while it runs.
    void Note(const std::string& callback)
    {
        Trace.push_back(OwnerName() + "." + callback);
        if (const auto action = Actions.find(Trace.back()); action != Actions.end())
            action->second(*this);
    }

    void OnCreated() override { Note("Created"); }
    void OnEnabled() override { Note("Enabled"); }
    void OnStarted() override { Note("Started"); }
    void OnUpdate() override { Note("Update"); }
    void OnPaused(bool isPaused) override { Note(isPaused ? "Paused" : "Resumed"); }
    void OnQuit() override { Note("Quit"); }
    void OnDisabled() override { Note("Disabled"); }
    void OnDestroyed() override { Note("Destroyed"); }

    inline static std::vector<std::string> Trace;
    inline static std::map<std::string, std::function<void(Probe&)>> Actions;

    int Count = 0;
    // Left out of Describe, unlike Count.
    int Unsaved = 0;
    ObjectRef<IRinging> Bell;
    std::vector<Ref<Link>> Links;
    std::vector<Listener> Listeners;
    Event<int> Rang;
};

class ProbeTest : public EngineTest {
protected:
    ProbeTest()
    {
        AddTypes<Probe>();
        Probe::Trace.clear();
    }
    // Actions may hold references to a test's locals, so none may outlive the test.
    ~ProbeTest() override { Probe::Actions.clear(); }

    /// What happened since the last call.
    static std::string TakeTrace() { return fmt::format("{}", fmt::join(std::exchange(Probe::Trace, {}), " ")); }

    static Probe& AddProbe(std::string name, SceneObject* parent = nullptr)
    {
        return (parent ? parent->AddChild(std::move(name)) : NewObject(std::move(name))).Add<Probe>();
    }
};

} // namespace Orbis::Probing

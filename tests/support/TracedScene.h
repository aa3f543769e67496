/*
 * Records the order in which scene hooks run, as one line of text that a test can compare. A
 * TracedScene sends its hooks to the static Trace::Note, which reaches the living Trace through a
 * static pointer, so scenes made from content files need no reference to it. A Trace therefore has
 * to exist whenever such a hook runs. What Note returns goes back through the hook, which lets a
 * test's script delay whoever awaits it.
 */
#pragma once
#include "engine/assets/Scenes.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/BackManager.h"
#include "framework/scenes/BaseOverlayScene.h"
#include "framework/scenes/SceneManager.h"

#include <map>

namespace Kwex::Tamber {

/// What happened, in order. Before each entry it notes how the transition's guard and the back key have changed since the last.
class Trace {
public:
    Trace() { Current = this; }
    ~Trace() { Current = nullptr; }

    /// Gives what the test has put in Scripts for this entry.
    static Task<> Note(const std::string& entry)
    {
        // State changes go in first, and the entry goes in before its script runs, so whatever the
        // script causes is listed after it.
        Current->NoteState();
        Current->Entries.push_back(entry);
        // The script stays in the map and runs again whenever the same entry recurs.
        const auto script = Current->Scripts.find(entry);
        return script == Current->Scripts.end() ? CompletedTask() : script->second();
    }

    /// Since the last call, as one line.
    std::string Take()
    {
        // Catches a change that came after the last entry.
        NoteState();
        std::string line;
        for (const std::string& entry : std::exchange(Entries, {}))
            line += (line.empty() ? "" : " ") + entry;
        return line;
    }

    std::map<std::string, std::function<Task<>()>> Scripts;

private:
    // If a transition has begun and the back key has passed to Shop since the last entry,
    // Shop.Load is preceded by both: "{ back:Shop Shop.Load".
    void NoteState()
    {
        // Without a SceneManager the remembered state stays as it is, and a difference is noted
        // once there is one.
        const ObjectRef<SceneManager> navigation = Scenes::Current().Find<SceneManager>();
        if (!navigation)
            return;
        // The exchange stores the new value and yields the old, so IsGuarded already tells which
        // brace to write.
        if (std::exchange(IsGuarded, navigation->IsTransitioning()) != navigation->IsTransitioning())
            Entries.emplace_back(IsGuarded ? "{" : "}");
        const Ref<BaseScene> scene = Scenes::Current().Find<BackManager>()->Topmost().As<BaseScene>();
        const std::string owner = scene ? scene->OwnerName() : "none";
        if (std::exchange(BackOwner, owner) != owner)
            Entries.push_back("back:" + owner);
    }

    inline static Trace* Current = nullptr;

    std::vector<std::string> Entries;
    // Starts empty, which no owner is compared as equal to unless its name is empty too, so the
    // first look also notes "back:none" where no scene has the key.
    std::string BackOwner;
    bool IsGuarded = false;
};

// The name comes from the test, so one scene class can stand for several screens, each with a file
// from FileOf.
struct TracedData final : IOverlaySceneData<class TracedScene> {
    explicit TracedData(std::string name) : Name(std::move(name)) {}
    std::string SceneName() const override { return Name; }

    std::string Name;
};

struct TracedResult final : ISceneDataResult {};

/// A screen or overlay whose hooks go to the trace, as "Home.Load".
class TracedScene final : public BaseOverlayScene<TracedData, TracedResult> {
public:
    static void Describe(TypeBuilder<TracedScene>& type)
    {
        type.Name("Tests.TracedScene");
        type.Base<BaseScene>();
    }

    /// For WriteContent. `onCanvas` are the children of its canvas.
    static std::string FileOf(const std::string& name, const std::string& onCanvas = "")
    {
        // Both arguments go in unescaped: `onCanvas` must be JSON objects with commas between
        // them, or empty for a bare canvas.
        return R"({"children": [{"name": ")" + name + R"(", "components": [{"_t": "TracedScene"}]},
            {"template": "templates/shell/ScreenCanvas.json", "children": [)"
            + onCanvas + "]}]}";
    }

    // Returns nothing to wait on, so a script for this entry is started but holds nobody up.
    void OnBackClick() override { Note("OnBackClick").Forget(); }

private:
    Task<> Note(const char* hook) const { return Trace::Note(OwnerName() + "." + hook); }

    Task<> Load() override { return Note("Load"); }
    Task<> DidLoad() override { return Note("DidLoad"); }
    Task<> WillAppear() override { return Note("WillAppear"); }
    Task<> DidAppear() override { return Note("DidAppear"); }
    Task<> DidPause() override { return Note("DidPause"); }
    Task<> DidResume() override { return Note("DidResume"); }
    Task<> WillDisappear() override { return Note("WillDisappear"); }
    Task<> DidDisappear() override { return Note("DidDisappear"); }
    Task<> OnOverlayEnter() override { return Note("OnOverlayEnter"); }
    Task<> OnOverlayExit() override { return Note("OnOverlayExit"); }
};

} // namespace Kwex::Tamber

/*
 * Loads, keeps and unloads scenes, and searches the objects in them. Load and LoadNow both end in
 * Activate, which clones the scene's file, unloads the old scenes if asked to, then wakes the new
 * one and announces it. Every unloading goes through UnloadNow. The scene of surviving objects is
 * kept apart from the list of loaded scenes, which is why a single load passes it by.
 */
#include "engine/assets/Scenes.h"

#include "engine/assets/Assets.h"
#include "engine/base/Checked.h"
#include "engine/host/Engine.h"
#include "engine/objects/Clone.h"
#include "engine/tasks/Tasks.h"

#include <fmt/format.h>

namespace Orbis {

Scenes& Scenes::Current()
{
    return Engine::Get<Scenes>();
}

std::string Scenes::KeyOf(std::string_view name)
{
    return fmt::format("scenes/{}.json", name);
}

Ref<SceneLoad> Scenes::Load(std::string name, LoadMode mode)
{
    auto load = MakeRef<SceneLoad>();
    // The caller gets only the SceneLoad; the background task reports progress, result and failure
    // through it.
    LoadInBackground(load, std::move(name), mode).Forget();
    return load;
}

Task<> Scenes::LoadInBackground(Ref<SceneLoad> load, std::string name, LoadMode mode)
{
    const AssetHandle<SceneObject> file = Assets::Current().LoadLater<SceneObject>(KeyOf(name));
    // Awaiting a file that is already there might not pause, and the load would then be done
    // inside the call that began it.
    if (file.IsDone())
        co_await NextPost();
    Ref<Scene> scene;
    try {
        const Ref<SceneObject> source = co_await file.Task();
        load->Reached = SceneLoad::ReadyProgress;
        // The task holds one reference itself. If that is the only one left, nobody can set
        // AllowActivation any more, and waiting on would never end.
        if (!load->AllowActivation)
            co_await Until([&load] { return load->AllowActivation || load->HasOneOwner(); });
        if (!load->AllowActivation) // and nobody is left who could allow it
            throw CancelledError();
        scene = Current().Activate(name, *source, mode);
    } catch (...) {
        // Whoever awaits Completion gets the same exception.
        load->End.TryFail(std::current_exception());
        throw; // to the console too: few wait for a load's end
    }
    load->Reached = 1;
    load->End.TrySet(scene);
}

Scene& Scenes::LoadNow(const std::string& name, LoadMode mode)
{
    const Ref<Scene> scene = Activate(name, *Assets::Current().Load<SceneObject>(KeyOf(name)), mode);
    // Code that runs during Wake or Loaded may itself load or unload scenes, and so remove this
    // one before Activate returns.
    if (!scene->IsLoaded())
        throw InvalidOperationError(fmt::format("The scene {} was replaced while it was being loaded.", name));
    return *scene;
}

Ref<Scene> Scenes::Activate(const std::string& name, const SceneObject& source, LoadMode mode)
{
    // This check and the cloning come before any unloading, so that a mistake in the file leaves
    // the old scenes in place.
    if (!source.Components().empty() || !source.IsActiveSelf())
        throw DataError(fmt::format("{}: a scene's top has only \"children\"; put the rest on one of them", KeyOf(name)));
    auto scene = MakeRef<Scene>(name, CloneAsleep(source));
    if (mode == LoadMode::Single) {
        // UnloadNow takes the scene out of the list, so the loop asks for the front anew instead
        // of iterating.
        while (!InOrder.empty())
            UnloadNow(InOrder.front());
        ActiveScene = scene;
    }
    // Listed before it wakes, so that its objects can already find each other through the
    // look-ups.
    InOrder.push_back(scene);
    scene->Wake();
    Loaded(*scene, mode);
    return scene;
}

Scene& Scenes::Create(std::string name)
{
    Scene& scene = *InOrder.emplace_back(MakeRef<Scene>(std::move(name), MakeRef<SceneObject>()));
    scene.Wake();
    return scene;
}

Task<> Scenes::Unload(Ref<Scene> scene)
{
    return UnloadLater(std::move(scene));
}

Task<> Scenes::UnloadLater(Ref<Scene> scene)
{
    // Put off to the next post, so that an object can ask for the end of its own scene without
    // losing it in the middle of the call.
    co_await NextPost();
    Current().UnloadNow(scene);
}

// Taken by value on purpose: callers pass an element of InOrder, and a reference to it would
// dangle after the erase. The copy also keeps the scene alive until Unload returns.
void Scenes::UnloadNow(Ref<Scene> scene)
{
    std::erase(InOrder, scene);
    if (ActiveScene == scene)
        ActiveScene = nullptr;
    if (Persistent == scene)
        Persistent = nullptr;
    scene->Unload();
}

void Scenes::UnloadAll()
{
    // The last loaded goes first and the surviving objects go last. The condition is checked anew
    // each time, so scenes made during the unloading go too.
    while (!InOrder.empty() || Persistent)
        UnloadNow(InOrder.empty() ? Persistent : InOrder.back());
}

Ref<Scene> Scenes::Named(std::string_view name) const
{
    const Ref<Scene>* const found = FindFirst(InOrder, [&](const Ref<Scene>& scene) { return scene->Name() == name; });
    return found ? *found : nullptr;
}

Scene& Scenes::Active()
{
    // The active scene is chosen lazily: if A is active beside B and A is unloaded, the next call
    // makes B the active one.
    if (!ActiveScene)
        ActiveScene = InOrder.empty() ? Ref<Scene>(&Create("Untitled")) : InOrder.front();
    return *ActiveScene;
}

void Scenes::SetActive(Scene& scene)
{
    if (!Contains(InOrder, Ref<Scene>(&scene)))
        throw ArgumentError(fmt::format("The scene {} is not loaded, so it cannot be the active one.", scene.Name()));
    ActiveScene = Ref<Scene>(&scene);
}

void Scenes::KeepAcrossLoads(SceneObject& object)
{
    if (!Persistent) {
        Persistent = MakeRef<Scene>(std::string(PersistentName), MakeRef<SceneObject>());
        Persistent->Wake();
    }
    object.SetParent(&Persistent->Top(), Keep::WorldPlace);
}

std::vector<Ref<Scene>> Scenes::Searched() const
{
    std::vector<Ref<Scene>> scenes = InOrder;
    if (Persistent)
        scenes.push_back(Persistent);
    return scenes;
}

SceneObject::Found Scenes::Find(const Type& type, Inactive inactive) const
{
    for (const Ref<Scene>& scene : Searched())
        if (const SceneObject::Found found = scene->Top().FindBelow(type, inactive))
            return found;
    return {};
}

std::vector<SceneObject::Found> Scenes::FindAll(const Type& type, Inactive inactive) const
{
    std::vector<SceneObject::Found> found;
    for (const Ref<Scene>& scene : Searched())
        scene->Top().FindAllBelow(type, inactive, found);
    return found;
}

std::vector<ObjectRef<SceneObject>> Scenes::FindObjects(
    std::string SceneObject::* member, std::string_view value, Inactive inactive) const
{
    std::vector<ObjectRef<SceneObject>> found;
    // A lambda can't name itself, so it is handed to itself as `again`. The top of a scene is
    // never a match, only what is below it.
    const auto search = [&](const auto& again, const SceneObject& parent) -> void {
        for (const Ref<SceneObject>& child : parent.ChildrenInPlace()) {
            // This leaves out the whole branch, not just the one object.
            if (!child->IsActive() && inactive == Inactive::Skip)
                continue;
            if ((*child).*member == value)
                found.emplace_back(*child);
            again(again, *child);
        }
    };
    for (const Ref<Scene>& scene : Searched())
        search(search, scene->Top());
    return found;
}

ObjectRef<SceneObject> Scenes::FindNamed(std::string_view name, Inactive inactive) const
{
    const auto found = FindObjects(&SceneObject::Name, name, inactive);
    return found.empty() ? nullptr : found.front();
}

std::vector<ObjectRef<SceneObject>> Scenes::FindTagged(std::string_view tag, Inactive inactive) const
{
    return FindObjects(&SceneObject::Tag, tag, inactive);
}

SceneObject& NewObject(std::string name)
{
    return Scenes::Current().Active().Top().AddChild(std::move(name));
}

} // namespace Orbis

#pragma once
#include "engine/host/System.h"
#include "engine/objects/Event.h"
#include "engine/objects/Scene.h"

namespace Orbis {

enum class LoadMode {
    Single,   // takes the place of all loaded scenes, and becomes the active one
    Additive, // comes beside them
};

/// A scene on its way. It is never done inside the call that began it.
class SceneLoad final : public Shared {
public:
    /// What Progress shows while the scene is ready and waits to be let in.
    static constexpr float ReadyProgress = 0.9f;

    float Progress() const { return Reached; }
    bool IsDone() const { return End.IsDone(); }

    /// Ends after all OnCreated and OnEnabled and after Scenes::Loaded, a frame before OnStarted. It throws the mistakes of a
    /// broken scene; the scenes that were there then stay.
    Task<Ref<Scene>> Completion() const { return End.Task(); }

    bool AllowActivation = true;

private:
    friend class Scenes;

    float Reached = 0;
    TaskSource<Ref<Scene>> End;
};

/// The loaded scenes. The scene NAME is the content file scenes/NAME.json. Main thread only.
class Scenes final : public System {
public:
    static constexpr std::string_view PersistentName = "DontDestroyOnLoad";

    static Scenes& Current();
    static std::string KeyOf(std::string_view name);

    Ref<SceneLoad> Load(std::string name, LoadMode mode = LoadMode::Single);

    /// The same inside the call, for a program's first scene and for tests.
    Scene& LoadNow(const std::string& name, LoadMode mode = LoadMode::Single);

    /// An empty scene beside the others.
    Scene& Create(std::string name);

    /// Its objects are destroyed with the next main queue; then the task ends.
    Task<> Unload(Ref<Scene> scene);

    /// Inside the call, the objects that survive loads too.
    void UnloadAll();

    /// In the order they were loaded, without the one of the surviving objects.
    const std::vector<Ref<Scene>>& All() const { return InOrder; }
    Ref<Scene> Named(std::string_view name) const; // the first, or null

    /// Where objects without a parent go. If no scene is loaded, an empty one is made.
    Scene& Active();
    void SetActive(Scene& scene);

    /// Lifts the object to the top of the scene that no load replaces.
    void KeepAcrossLoads(SceneObject& object);

    // Look-ups go through the scenes in the order they were loaded, the surviving objects last, each depth first.

    template <class T>
    ObjectRef<T> Find(Inactive inactive = Inactive::Skip) const
    {
        return Find(TypeOf<T>(), inactive).template As<T>();
    }

    template <class T>
    std::vector<ObjectRef<T>> FindAll(Inactive inactive = Inactive::Skip) const
    {
        return SceneObject::Found::All<T>(FindAll(TypeOf<T>(), inactive));
    }

    ObjectRef<SceneObject> FindNamed(std::string_view name, Inactive inactive = Inactive::Skip) const;
    std::vector<ObjectRef<SceneObject>> FindTagged(std::string_view tag, Inactive inactive = Inactive::Skip) const;

    /// All scenes in the order of look-ups.
    std::vector<Ref<Scene>> Searched() const;

    void Stop() override { UnloadAll(); }

    Event<Scene&, LoadMode> Loaded;

private:
    static Task<> LoadInBackground(Ref<SceneLoad> load, std::string name, LoadMode mode);
    static Task<> UnloadLater(Ref<Scene> scene);
    Ref<Scene> Activate(const std::string& name, const SceneObject& source, LoadMode mode);
    void UnloadNow(Ref<Scene> scene);
    SceneObject::Found Find(const Type& type, Inactive inactive) const;
    std::vector<SceneObject::Found> FindAll(const Type& type, Inactive inactive) const;
    std::vector<ObjectRef<SceneObject>> FindObjects(
        std::string SceneObject::* member, std::string_view value, Inactive inactive) const;

    std::vector<Ref<Scene>> InOrder;
    Ref<Scene> Persistent;
    Ref<Scene> ActiveScene;
};

/// A new, empty object at the top of the active scene.
SceneObject& NewObject(std::string name);

} // namespace Orbis

#pragma once
#include "engine/objects/SceneObject.h"

namespace Orbis {

/// Objects that come and go together. Scenes makes and unloads it; a Ref to it may be kept beyond that.
class Scene final : public Shared {
public:
    /// The children of `top`, which must sleep, become the scene's top objects. They wake with Wake.
    Scene(std::string name, Ref<SceneObject> top) : SceneName(std::move(name)), Hidden(std::move(top)) {}

    const std::string& Name() const { return SceneName; }
    bool IsLoaded() const { return Hidden && Hidden->IsAlive(); }

    /// The objects without a parent, in order.
    std::vector<ObjectRef<SceneObject>> RootObjects() const;

    /// The hidden object that holds them: add to it, or search below it. Throws once the scene is unloaded.
    SceneObject& Top() const { return *Hidden; }

private:
    friend class Scenes;

    void Wake();
    void Unload();

    std::string SceneName;
    Ref<SceneObject> Hidden;
};

} // namespace Orbis

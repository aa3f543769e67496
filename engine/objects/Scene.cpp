/*
 * Wakes, lists and destroys a scene's objects through the one hidden object that holds them.
 */
#include "engine/objects/Scene.h"

namespace Orbis {

std::vector<ObjectRef<SceneObject>> Scene::RootObjects() const
{
    return IsLoaded() ? Hidden->Children() : std::vector<ObjectRef<SceneObject>>();
}

void Scene::Wake()
{
    // Must precede Refresh, which leaves a tree without a home inactive.
    Hidden->Home = this;
    Hidden->Refresh();
}

void Scene::Unload()
{
    if (!Hidden)
        return;
    Hidden->DestroyNow();
    Hidden = nullptr;
}

} // namespace Orbis

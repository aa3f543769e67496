/*
 * Finds the controller of a scene by taking the first direct child of a holder object that has a
 * BaseScene. The holder is the scene's top, but in the persistent scene it lies at a fixed path
 * below that.
 */
#include "framework/scenes/SceneInjector.h"

#include "engine/assets/Scenes.h"
#include "framework/application/BaseApplication.h"
#include "framework/scenes/BaseScene.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

void SceneInjector::Describe(TypeBuilder<SceneInjector>& type)
{
    type.Name("Kwex.Tamber.Engine.Scene.SceneInjector");
    type.Base<Component>();
}
LIST_TYPE(SceneInjector);

ObjectRef<BaseScene> SceneInjector::SceneOf(const SceneObject& object)
{
    const Orbis::Scene* const home = object.HomeScene();
    if (!home)
        return nullptr;
    SceneObject* holder = &home->Top();
    if (home->Name() == Scenes::PersistentName)
        holder = holder->FindAt(fmt::format("{}/{}", BaseApplication::ObjectName, BaseApplication::DdolSceneRootName));
    // The holder is null where the persistent scene has no object at that path.
    if (holder)
        for (const Ref<SceneObject>& candidate : holder->ChildrenInPlace())
            if (const auto scene = candidate->Find<BaseScene>())
                return scene;
    return nullptr;
}

ObjectRef<BaseScene> SceneInjector::Scene()
{
    // Only a hit is kept: a call made before the controller exists finds nothing, and the next one
    // searches again.
    if (!Known)
        Known = SceneOf(Owner());
    return Known;
}

} // namespace Kwex::Tamber

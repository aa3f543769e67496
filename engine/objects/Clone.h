#pragma once
#include "engine/objects/SceneObject.h"

// A clone has the described members with their current values; all other members start fresh. References that stay within
// the tree lead into the copy, all others to where they led. Without a parent the copy goes to the active scene.
namespace Orbis {

/// The copy hangs nowhere yet, so it can be changed before any callback sees it.
Ref<SceneObject> CloneAsleep(const SceneObject& source);

/// The copy keeps the source's local place.
SceneObject& Clone(const SceneObject& source, SceneObject* parent);

/// The copy stands at the given place in the world.
SceneObject& Clone(const SceneObject& source, Vector3 position, Quaternion rotation, SceneObject* parent = nullptr);

/// Clones the component's object, and gives the component's copy.
Component& CloneWithObject(const Component& source, SceneObject* parent);

template <std::derived_from<Component> T>
T& Clone(const T& source, SceneObject* parent)
{
    return static_cast<T&>(CloneWithObject(source, parent));
}

} // namespace Orbis

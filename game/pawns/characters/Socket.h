#pragma once
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// A point of a model at which things hang.
struct Socket {
    static void Describe(TypeBuilder<Socket>& type);

    void Attach(SceneObject& prop, Vector3 angles);

    /// Only forgets the worn item: what hangs here stays.
    void Clear() { WornItem = nullptr; }

    /// Lays the first thing that hangs here upright on the ground plane. Absent if there is none.
    ObjectRef<SceneObject> Drop();
    std::vector<ObjectRef<SceneObject>> DropAll();

    /// The worn item too, where something else has taken it meanwhile.
    std::vector<ObjectRef<SceneObject>> DropFlag();

    ObjectRef<SceneObject> SocketTransform;
    ObjectRef<SceneObject> WornItem; // attached last
};

struct SocketSet {
    static void Describe(TypeBuilder<SocketSet>& type);

    Socket MainHand;
    Socket OffHand;
    Socket Hat;
    Socket Body;
    Socket Feet;
    Socket World;
};

} // namespace Kwex::Valdor

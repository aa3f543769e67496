/*
 * Works out where objects are. Each stores its place relative to its parent and caches a world
 * matrix. A setter that changes something marks the matrices of the object and all below as stale
 * and tells the watchers; the next read rebuilds them from the top down. So a fresh matrix implies
 * fresh ones above it, and marking can stop at the first stale object.
 */
#include "engine/objects/ITreeWatcher.h"
#include "engine/objects/PlaceWatcher.h"
#include "engine/objects/SceneObject.h"

namespace Orbis {

void SceneObject::SetLocalPosition(Vector3 position)
{
    if (std::exchange(OwnPosition, position) != position)
        Moved();
}

void SceneObject::SetLocalRotation(Quaternion rotation)
{
    if (std::exchange(OwnRotation, rotation) != rotation)
        Moved();
}

void SceneObject::SetLocalAngles(Vector3 degrees)
{
    GivenAngles = degrees;
    SetLocalRotation(FromAngles(degrees));
}

Vector3 SceneObject::LocalAnglesAsSet() const
{
    // The given angles count only while they still yield the current rotation; SetLocalRotation
    // may have replaced it since.
    if (FromAngles(GivenAngles) == OwnRotation)
        return GivenAngles;
    // Within half a turn, so that a tilt to the right, as a file or a clone has it, isn't taken for most of a turn.
    const Vector3 angles = LocalAngles();
    // 350 becomes -10, while 180 stays.
    return angles - 360.f * Vector3(glm::greaterThan(angles, Vector3(180)));
}

void SceneObject::SetLocalScale(Vector3 scale)
{
    if (std::exchange(OwnScale, scale) != scale)
        Moved();
}

Quaternion SceneObject::Rotation() const
{
    return Above ? Above->Rotation() * OwnRotation : OwnRotation;
}

Vector3 SceneObject::WorldScale() const
{
    return Above ? Above->WorldScale() * OwnScale : OwnScale;
}

void SceneObject::SetPosition(Vector3 position)
{
    SetLocalPosition(Above ? Above->ToLocal(position) : position);
}

void SceneObject::SetRotation(Quaternion rotation)
{
    SetLocalRotation(Above ? glm::inverse(Above->Rotation()) * rotation : rotation);
}

const Matrix& SceneObject::LocalToWorld() const
{
    if (IsPlaceStale) {
        const glm::mat3 axes = glm::mat3_cast(OwnRotation);
        // The columns are the turned axes, each times its scale, and then the position: a point is
        // scaled, turned and moved, in this order.
        const Matrix own(Vector4(axes[0] * OwnScale.x, 0), Vector4(axes[1] * OwnScale.y, 0), Vector4(axes[2] * OwnScale.z, 0),
            Vector4(OwnPosition, 1));
        ToWorldMatrix = Above ? Above->LocalToWorld() * own : own;
        IsPlaceStale = false;
        // Counts rebuilds and not moves: three moves between two reads raise it by one.
        Version++;
    }
    return ToWorldMatrix;
}

/// Step by step and not by the inverse matrix: things pop in from scale 0, where there is none.
Vector3 SceneObject::ToLocal(Vector3 worldPoint) const
{
    // Undoes the steps of LocalToWorld in reverse, beginning with those of the ancestors.
    const Vector3 turned = glm::inverse(OwnRotation) * ((Above ? Above->ToLocal(worldPoint) : worldPoint) - OwnPosition);
    // A turned 6 at scale 2 gives 3; at scale 0 it gives 0, where the quotient would be no finite
    // number.
    return glm::mix(turned / OwnScale, Vector3(0), glm::equal(OwnScale, Vector3(0)));
}

std::uint32_t SceneObject::PlaceVersion() const
{
    // A pending change must be worked in first, or the old number would come back.
    LocalToWorld();
    return Version;
}

void SceneObject::Moved()
{
    MarkPlaceStale();
    if (Watcher)
        Watcher->OnMoved();
}

void SceneObject::MarkPlaceStale()
{
    // If it was stale already, the watchers have been told and all below are stale too.
    if (std::exchange(IsPlaceStale, true))
        return;
    for (PlaceWatcher* watcher = FirstPlaceWatcher; watcher; watcher = watcher->Next)
        watcher->OnPlaceChanged();
    for (const Ref<SceneObject>& child : Below)
        child->MarkPlaceStale();
}

void PlaceWatcher::Watch(SceneObject& object)
{
    Next = std::exchange(object.FirstPlaceWatcher, this);
    // Makes the matrix fresh, as marking returns early on a stale one and the new watcher would
    // miss the next change.
    object.LocalToWorld();
}

void PlaceWatcher::StopWatching(SceneObject& object)
{
    // Walks the links themselves, so taking out the first watcher needs no case of its own.
    for (PlaceWatcher** link = &object.FirstPlaceWatcher; *link; link = &(*link)->Next)
        if (*link == this) {
            *link = std::exchange(Next, nullptr);
            return;
        }
}

} // namespace Orbis

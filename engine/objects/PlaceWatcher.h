#pragma once

namespace Orbis {

class SceneObject;

/// Hears that an object's place in the world has changed, also through an ancestor: once, until LocalToWorld is read again.
/// Any number may watch one object. It must not touch the tree in that call.
class PlaceWatcher {
protected:
    ~PlaceWatcher() = default;

    void Watch(SceneObject& object);
    void StopWatching(SceneObject& object);

private:
    friend class SceneObject;

    virtual void OnPlaceChanged() = 0;

    PlaceWatcher* Next = nullptr;
};

} // namespace Orbis

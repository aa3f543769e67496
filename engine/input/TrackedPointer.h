#pragma once
#include "engine/input/PointerEvent.h"

#include <vector>

namespace Orbis {

/// The mouse or one finger on its way through enter, press, drag, release and exit. Any object may go while it is held.
class TrackedPointer {
public:
    TrackedPointer(int id, Vector2 position);

    /// Finds what lies under the place, and tells what was entered, left and dragged.
    void MoveTo(Vector2 position, float dragThreshold);
    /// Things move under a resting pointer too.
    void LookAgain();
    void Press(bool isHammering);
    /// Gives a press that nobody has to what has appeared where it came down, if that takes it late.
    void OfferPress(float dragThreshold);
    /// True if that was a tap on something.
    bool Release();
    /// Lets go without a click and leaves all that it was over.
    void Leave();

    ObjectRef<SceneObject> Hit() const { return State.Hit; }

private:
    void Hover(ObjectRef<SceneObject> hit);
    void BeginDrag();

    PointerEvent State;
    bool IsDown = false;
    ObjectRef<Camera> HitCamera;
    std::vector<ObjectRef<SceneObject>> Hovered; // the object hit, then its ancestors
    ObjectRef<SceneObject> Lifted;               // gets the up event
    ObjectRef<SceneObject> Clicked;
    ObjectRef<SceneObject> Dragged;
};

} // namespace Orbis

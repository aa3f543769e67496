#pragma once
#include "engine/input/InputEvents.h"
#include "engine/objects/ObjectRef.h"
#include "engine/tasks/Task.h"

namespace Orbis {
class SceneObject;
}

/// A player's hand. All it does goes in as a device's events and through the real hit test, so an EventSystem must run.
/// Runnable scenes write `co_await Hand::Tap(button)`, tests `Await(Hand::Tap(button))`. Each task ends when its last event
/// has been handled. Places are screen pixels from the lower left.
namespace Orbis::Hand {

/// Of its rectangle, after all pending layout. `share` counts from its lower left corner.
Vector2 PointOf(const SceneObject& object, Vector2 share = {0.5f, 0.5f});

/// Whether a tap in its middle would reach it, or something below it.
bool CanTap(const SceneObject& object);

/// In the middle. Throws, naming what is in the way, where the touch would not reach the object or something below it.
Task<> Tap(ObjectRef<SceneObject> object);
/// Whatever is there.
Task<> TapAt(Vector2 point, int pointer = 0);

/// Presses, slides and lifts while still moving, so a list glides on.
Task<> Swipe(Vector2 from, Vector2 to, double seconds = 0.2, int pointer = 0);
/// The same, but it comes to rest before it lifts.
Task<> Drag(Vector2 from, Vector2 to, double seconds = 0.2, int pointer = 0);

// The pieces, for several fingers at once or for the mouse (`MouseId`).
Task<> Press(Vector2 point, int pointer = 0);
Task<> Slide(Vector2 from, Vector2 to, double seconds = 0.2, int pointer = 0);
Task<> Lift(Vector2 point, int pointer = 0);
Task<> Hover(Vector2 point);
Task<> TurnWheel(Vector2 point, float notchesUp);

/// Presses a key or a gamepad's button and lets go.
Task<> Push(Control button);

/// Into the field that has the focus.
Task<> Type(std::string text);
Task<> TypeKey(Control key, KeyModifiers modifiers = {});

} // namespace Orbis::Hand

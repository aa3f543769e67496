/*
 * Plays a player's gestures by queueing device events in `Input` and waiting a frame after each,
 * so that a press and its release land in separate frames. Longer gestures await the single pieces
 * in turn with one pointer number, which ties the release to its press. Only the tap on an object
 * checks first what it would meet; gestures given by coordinates are sent without looking.
 */
#include "engine/input/Hand.h"

#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/Rectangle.h"
#include "engine/host/Engine.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"

#include <fmt/format.h>

namespace Orbis::Hand {

namespace {

// Takes the event by value, so that the coroutine keeps its own copy: the callers build it as a
// temporary and return the task at once.
Task<> Send(InputEvent event)
{
    Engine::Get<Input>().Send(event);
    co_await NextFrame();
}

} // namespace

Vector2 PointOf(const SceneObject& object, Vector2 share)
{
    const Rectangle* place = Rectangle::Of(object);
    if (!place)
        throw ArgumentError(object.Path() + " has no rectangle to touch.");
    // Pending layout has to be done first, or the point would come from where the rectangle was
    // before.
    CanvasSystem::Current().Update();
    return place->LocalToScreen(place->Area().Corner() + place->Size() * share);
}

bool CanTap(const SceneObject& object)
{
    const CanvasHit hit = Raycaster::TopmostAt(PointOf(object));
    return hit && object.Holds(*hit.Object);
}

Task<> Tap(ObjectRef<SceneObject> object)
{
    if (!EventSystem::Current())
        throw InvalidOperationError("Nothing can be tapped, as no EventSystem runs.");
    const Vector2 point = PointOf(*object);
    const CanvasHit hit = Raycaster::TopmostAt(point);
    // `hit` serves only the message; the decision is left to `CanTap`, which also accepts a hit on
    // something below the object.
    if (!CanTap(*object))
        throw InvalidOperationError(
            fmt::format("A tap on {} meets {}.", object->Path(), hit ? hit.Object->Path() : "nothing that takes touches"));
    co_await TapAt(point);
}

Task<> TapAt(Vector2 point, int pointer)
{
    co_await Press(point, pointer);
    co_await Lift(point, pointer);
}

Task<> Swipe(Vector2 from, Vector2 to, double seconds, int pointer)
{
    co_await Press(from, pointer);
    co_await Slide(from, to, seconds, pointer);
    co_await Lift(to, pointer);
}

Task<> Drag(Vector2 from, Vector2 to, double seconds, int pointer)
{
    co_await Press(from, pointer);
    co_await Slide(from, to, seconds, pointer);
    co_await RealSeconds(0.4);
    co_await Lift(to, pointer);
}

Task<> Press(Vector2 point, int pointer)
{
    return Send(PointerChange{pointer, PointerPhase::Pressed, point});
}

Task<> Slide(Vector2 from, Vector2 to, double seconds, int pointer)
{
    // Sends one move a frame, by the share of the time that has passed. With 0.2 seconds and
    // frames of 0.05 the shares are 0.25, 0.5, 0.75 and 1. The cap at 1 makes the last move end
    // exactly on `to`, and zero seconds give a single move there.
    for (float share = 0; share < 1;) {
        share = seconds > 0 ? std::min(1.f, share + Clock::Current().RealFrameSeconds() / float(seconds)) : 1;
        co_await Send(PointerChange{pointer, PointerPhase::Moved, glm::mix(from, to, share)});
    }
}

Task<> Lift(Vector2 point, int pointer)
{
    return Send(PointerChange{pointer, PointerPhase::Released, point});
}

Task<> Hover(Vector2 point)
{
    return Send(PointerChange{MouseId, PointerPhase::Moved, point});
}

Task<> TurnWheel(Vector2 point, float notchesUp)
{
    return Send(WheelTurn{point, {0, notchesUp}});
}

Task<> Push(Control button)
{
    co_await Send(ControlChange{button, {1, 0}});
    co_await Send(ControlChange{button, {0, 0}});
}

Task<> Type(std::string text)
{
    // All strokes are queued together and handled in the same frame, so one wait is enough for a
    // text of any length.
    Engine::Get<Input>().Type(text);
    co_await NextFrame();
}

Task<> TypeKey(Control key, KeyModifiers modifiers)
{
    return Send(KeyStroke{.Key = key, .Modifiers = modifiers});
}

} // namespace Orbis::Hand

#pragma once

#include "engine/animation/Tween.h"

// Tweens of an object's place. Each ends with the object.
namespace Orbis {

class SceneObject;

enum class Axis { X, Y, Z };

Tween TweenPosition(SceneObject& object, Vector3 end, float seconds);
Tween TweenLocalPosition(SceneObject& object, Vector3 end, float seconds);
Tween TweenScale(SceneObject& object, Vector3 end, float seconds);

/// These leave the other axes to others, so each axis can have a tween and a curve of its own.
Tween TweenPosition(SceneObject& object, Axis axis, float end, float seconds);
Tween TweenLocalPosition(SceneObject& object, Axis axis, float end, float seconds);
Tween TweenScale(SceneObject& object, Axis axis, float end, float seconds);

/// Through the whole difference of each angle: 720 is two turns. It starts from the angles as they were last set, without their
/// whole turns, so going to -10 and back to 0 is a small tilt.
Tween TweenLocalAngles(SceneObject& object, Vector3 end, float seconds);

/// By the shortest way.
Tween TweenRotation(SceneObject& object, Quaternion end, float seconds);
Tween TweenLocalRotation(SceneObject& object, Quaternion end, float seconds);

/// To a place in the world, in arcs that rise `height` above the straight way. Linear unless set.
Tween TweenJump(SceneObject& object, Vector3 end, float height, int jumps, float seconds);

/// One axis of a vector that `get()` reads and `set(vector)` writes whole.
template <class Get, class Set>
Tween TweenAxis(TweenOwner owner, Get get, Set set, Axis axis, float end, float seconds)
{
    const int index = static_cast<int>(axis);
    if (index >= get().length())
        throw ArgumentError("A flat vector has no z axis to tween.");
    const auto setAxis = [=](float value) {
        auto whole = get();
        whole[index] = value;
        set(whole);
    };
    return Tween::To(owner, [=] { return get()[index]; }, setAxis, end, seconds);
}

/// A property of an object or component, by its two methods: TweenProperty(bar, &Slider::Value, &Slider::SetValue, 1, 0.3f).
template <class Target, class Getter, class Setter>
Tween TweenProperty(
    Target& target, Getter get, Setter set, std::remove_cvref_t<std::invoke_result_t<Getter, Target&>> end, float seconds)
{
    return Tween::To(target, std::bind_front(get, &target), std::bind_front(set, &target), end, seconds);
}

template <class Target, class Getter, class Setter>
Tween TweenProperty(Target& target, Getter get, Setter set, Axis axis, float end, float seconds)
{
    return TweenAxis(target, std::bind_front(get, &target), std::bind_front(set, &target), axis, end, seconds);
}

/// A variable that lives as long as the owner, such as one of its members.
template <class Value>
Tween TweenValue(TweenOwner owner, Value& value, std::type_identity_t<Value> end, float seconds)
{
    return Tween::To(owner, [&value] { return value; }, [&value](const Value& next) { value = next; }, end, seconds);
}

} // namespace Orbis

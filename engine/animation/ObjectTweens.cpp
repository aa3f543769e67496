/*
 * Starts tweens of an object's position, scale and rotation. Most pass a getter and setter of the
 * object to TweenProperty; the overloads with an axis change one number of the vector and write
 * the rest back as they find it. Angles and jumps need more than a plain property, so they give
 * Tween functions of their own.
 */
#include "engine/animation/ObjectTweens.h"

#include "engine/objects/SceneObject.h"

namespace Orbis {

Tween TweenPosition(SceneObject& object, Vector3 end, float seconds)
{
    return TweenProperty(object, &SceneObject::Position, &SceneObject::SetPosition, end, seconds);
}

Tween TweenLocalPosition(SceneObject& object, Vector3 end, float seconds)
{
    return TweenProperty(object, &SceneObject::LocalPosition, &SceneObject::SetLocalPosition, end, seconds);
}

Tween TweenScale(SceneObject& object, Vector3 end, float seconds)
{
    return TweenProperty(object, &SceneObject::LocalScale, &SceneObject::SetLocalScale, end, seconds);
}

Tween TweenPosition(SceneObject& object, Axis axis, float end, float seconds)
{
    return TweenProperty(object, &SceneObject::Position, &SceneObject::SetPosition, axis, end, seconds);
}

Tween TweenLocalPosition(SceneObject& object, Axis axis, float end, float seconds)
{
    return TweenProperty(object, &SceneObject::LocalPosition, &SceneObject::SetLocalPosition, axis, end, seconds);
}

Tween TweenScale(SceneObject& object, Axis axis, float end, float seconds)
{
    return TweenProperty(object, &SceneObject::LocalScale, &SceneObject::SetLocalScale, axis, end, seconds);
}

Tween TweenLocalAngles(SceneObject& object, Vector3 end, float seconds)
{
    const auto get = [&object] {
        const Vector3 angles = object.LocalAnglesAsSet();
        // Takes off whole turns towards zero, which keeps the sign: 370 starts at 10, and -10
        // stays -10 where rounding down would make it 350. The end keeps its turns.
        return angles - 360.0f * glm::trunc(angles / 360.0f);
    };
    return Tween::To(object, get, std::bind_front(&SceneObject::SetLocalAngles, &object), end, seconds);
}

Tween TweenRotation(SceneObject& object, Quaternion end, float seconds)
{
    return TweenProperty(object, &SceneObject::Rotation, &SceneObject::SetRotation, end, seconds);
}

Tween TweenLocalRotation(SceneObject& object, Quaternion end, float seconds)
{
    return TweenProperty(object, &SceneObject::LocalRotation, &SceneObject::SetLocalRotation, end, seconds);
}

Tween TweenJump(SceneObject& object, Vector3 end, float height, int jumps, float seconds)
{
    const auto show = [&object, end, height, jumps](Vector3 start, float share) {
        // The fraction runs from 0 to 1 once for each jump; 0 or fewer jumps count as one.
        const float arc = glm::fract(share * static_cast<float>(std::max(jumps, 1)));
        // The arc is 0 on the ground and reaches the height halfway: with two jumps, shares of
        // 0.25 and 0.75 are the tops, and 0.5 and 1 touch the straight way. The whole position is
        // written, so a tween of a single axis beside it would be overwritten.
        object.SetPosition(glm::mix(start, end, share) + Up * (4 * height * arc * (1 - arc)));
    };
    return Tween::Along(object, std::bind_front(&SceneObject::Position, &object), show, seconds).SetEase(Ease::Linear);
}

} // namespace Orbis

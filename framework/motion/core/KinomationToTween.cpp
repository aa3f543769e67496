/*
 * Turns motion data into tweens and timed calls, all placed in the one sequence that is handed
 * over at construction. Most of them are inserted at a time counted from the start of that
 * sequence; the call for a reached target is appended instead, once its tweens have gone in.
 * Nothing is played here. Target positions are read while the sequence is being built, whereas the
 * callbacks of the extra attributes are looked up when they fire.
 */
#include "framework/motion/core/KinomationToTween.h"

#include "engine/animation/CanvasTweens.h"
#include "engine/base/Rounding.h"
#include "framework/motion/core/KinomLogger.h"

#include <array>

namespace Kwex::Tamber {

namespace {

/// Calls a copy, as the callback may set new targets and so replace itself.
template <class... Arguments>
void Tell(std::function<void(Arguments...)> callback, Arguments... arguments)
{
    if (callback)
        callback(arguments...);
}

// The caller has already rounded `whole`: down while counting, up at the end.
void Report(const AnimationExtraAttr& extraAttr, float whole, float value)
{
    Tell(extraAttr.UpdatedIntValue, ToInteger(whole));
    Tell(extraAttr.UpdatedFloatValue, value);
}

} // namespace

void KinomationToTween::CreateTween(const TimelineSegment& segment, float delay, int loops, const Tween& tween) const
{
    if (segment.EaseType == Ease::Custom)
        tween.SetEase(segment.AnimationCurve);
    else
        tween.SetEase(segment.EaseType);
    // The loops belong to this tween alone, not to the sequence that takes it in.
    Filled.Insert(delay, tween.SetLoops(loops));
}

void KinomationToTween::SetupCustomCallback(std::function<void()> callback, float delay) const
{
    Filled.InsertCallback(delay, std::move(callback));
}

// Makes one tween for each axis, so that each can follow its own curve; without curves they get a
// default `Curve`. `make` is called before this returns, so callers may capture their locals by
// reference.
void KinomationToTween::InsertAxes(
    const MoveToTarget& move, const AxisCurves* curves, int axes, const std::function<Tween(int)>& make) const
{
    static constexpr std::array CurveOf{&AxisCurves::AnimationCurveX, &AxisCurves::AnimationCurveY, &AxisCurves::AnimationCurveZ};
    for (int axis = 0; axis < axes; axis++)
        Filled.Insert(move.StartDelay, make(axis).SetEase(curves ? curves->*CurveOf[std::size_t(axis)] : Curve()));
}

void KinomationToTween::SetAnimPositionTarget(
    const ObjInfoAndComponents& object, const Ref<AnimationExtraAttr>& extraAttr, const MoveToTarget& move) const
{
    SceneObject& moved = *object.Transform;
    const Vector3 position = extraAttr->GetToTargetPosition();
    const bool isAnchored = extraAttr->UseAnchorPos && object.RectTransform;
    // An anchored position has two axes. If the flag is set on an object without a rectangle, x
    // and y move as a local position and z is left alone.
    InsertAxes(move, move.MoveCurves, extraAttr->UseAnchorPos ? 2 : 3, [&](int axis) {
        if (isAnchored)
            return TweenAnchoredPosition(*object.RectTransform, Axis(axis), position[axis], move.Duration);
        if (extraAttr->UseAnchorPos || extraAttr->UseLocalPos)
            return TweenLocalPosition(moved, Axis(axis), position[axis], move.Duration);
        return TweenPosition(moved, Axis(axis), position[axis], move.Duration);
    });

    if (move.CanMatchScale && move.ScaleCurves) {
        const Vector3 scale = extraAttr->GetToTargetScale();
        InsertAxes(
            move, move.ScaleCurves, 3, [&](int axis) { return TweenScale(moved, Axis(axis), scale[axis], move.Duration); });
    } else if (move.CanMatchScale) {
        KinomLogger::Warning("No match scale animation curves on {}", object.ObjName);
    }

    if (move.CanMatchRotation && move.RotationCurve) {
        // The angles become a single rotation, so one curve serves here instead of one for each
        // axis.
        const Quaternion rotation = FromAngles(extraAttr->GetToTargetRotation());
        Filled.Insert(move.StartDelay, TweenRotation(moved, rotation, move.Duration).SetEase(*move.RotationCurve));
    } else if (move.CanMatchRotation) {
        KinomLogger::Warning("No match rotation animation curves on {}", object.ObjName);
    }

    // Holds `extraAttr` by value, since the call comes long after this method has returned.
    Filled.AppendCallback([extraAttr] { Tell(extraAttr->OnEachTargetReached); });
}

void KinomationToTween::SetupBorderPositionAnimation(Rectangle& rectangle, Vector2 position, float duration) const
{
    Filled.Insert(0, TweenAnchoredPosition(rectangle, position, duration));
}

void KinomationToTween::SetupValueAnimation(
    const Ref<AnimationExtraAttr>& extraAttr, float intervalDuration, int callbackLoops) const
{
    const Sequence counting = Sequence::Create(nullptr);
    const auto isOver = std::make_shared<bool>(false); // in a looping preset it counts once
    // Without loops there are no steps, which also keeps the division from meeting a zero.
    if (callbackLoops > 0) {
        const float addedAmount = (extraAttr->ToValue - extraAttr->FromValue) / static_cast<float>(callbackLoops);
        // Each loop lasts one interval and adds before it reports. From 0 to 10 in 4 loops the
        // amount is 2.5, so the calls report 2.5, 5, 7.5 and 10, with 2, 5, 7 and 10 as whole
        // numbers.
        counting.InsertCallback(intervalDuration, [extraAttr, isOver, addedAmount, value = extraAttr->FromValue]() mutable {
            value += addedAmount;
            if (!*isOver)
                Report(*extraAttr, std::floor(value), value);
        });
        counting.SetLoops(callbackLoops);
    }
    // Reports `ToValue` rather than the running sum, so rounding errors of the steps do not reach
    // the result; 9.5 ends as 10 and 9.5. The first completion sets the shared flag, which
    // silences the steps and completions of later rounds.
    counting.OnComplete([extraAttr, isOver] {
        if (!std::exchange(*isOver, true))
            Report(*extraAttr, std::ceil(extraAttr->ToValue), extraAttr->ToValue);
    });
    Filled.Insert(0, counting);
}

} // namespace Kwex::Tamber

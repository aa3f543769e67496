#pragma once
#include "engine/animation/Sequence.h"
#include "framework/motion/core/KinomStep.h"
#include "framework/motion/data/Kinomation.h"

namespace Kwex::Tamber {

/// Fills the sequence of one step with tweens and timed calls. Times are seconds of the sequence, after any time scale.
class KinomationToTween {
public:
    using AxisCurves = DynamicPositionKinomation::MoveToTargetAnimationCurves;

    /// The curves are null where there are none.
    struct MoveToTarget {
        float StartDelay = 0;
        float Duration = 0;
        const AxisCurves* MoveCurves = nullptr;
        bool CanMatchScale = false;
        const AxisCurves* ScaleCurves = nullptr;
        bool CanMatchRotation = false;
        const Curve* RotationCurve = nullptr;
    };

    explicit KinomationToTween(Sequence sequence) : Filled(std::move(sequence)) {}

    /// With the segment's ease.
    void CreateTween(const TimelineSegment& segment, float delay, int loops, const Tween& tween) const;
    void SetupCustomCallback(std::function<void()> callback, float delay) const;

    void SetAnimPositionTarget(
        const ObjInfoAndComponents& object, const Ref<AnimationExtraAttr>& extraAttr, const MoveToTarget& move) const;
    void SetupBorderPositionAnimation(Rectangle& rectangle, Vector2 position, float duration) const;

    /// Reports the values from `FromValue` on in so many equal steps, one an interval, and `ToValue` itself last.
    void SetupValueAnimation(const Ref<AnimationExtraAttr>& extraAttr, float intervalDuration, int callbackLoops) const;

private:
    void InsertAxes(
        const MoveToTarget& move, const AxisCurves* curves, int axes, const std::function<Tween(int axis)>& make) const;

    Sequence Filled;
};

} // namespace Kwex::Tamber

#pragma once
#include "framework/motion/data/ObjectAnimationData.h"

namespace Kwex::Tamber {

/// An animation as an asset, such as "motion/moves/PopIn.json". Its file is a `Kinomation` unless "_t" names another class.
class KinomationBase : public Shared {
public:
    static void Describe(TypeBuilder<KinomationBase>& type);

    /// In seconds, before any time scale.
    virtual float GetTotalDuration() const { return 0; }
    virtual float GetTotalDuration(int /*overriddenLoops*/) const { return GetTotalDuration(); }

    virtual bool HasTransformPositionAnimation() const { return false; }
    virtual bool HasTransformRotationAnimation() const { return false; }
    virtual bool HasTransformScaleAnimation() const { return false; }
    bool HasTransformAnimation() const;

    // An author's labels.
    std::string Id;
    std::string Name;

protected:
    KinomationBase() = default;
};

/// An animation that is made of timelines.
class TimelineKinomation : public KinomationBase {
public:
    static void Describe(TypeBuilder<TimelineKinomation>& type);

    bool HasTransformPositionAnimation() const override;
    bool HasTransformRotationAnimation() const override;
    bool HasTransformScaleAnimation() const override;

    void ReadTimelines(const Authored& whole) { ObjectAnimationDataList = ReadObjectAnimations(whole); }

    std::vector<ObjectAnimationData> ObjectAnimationDataList;

protected:
    TimelineKinomation() = default;

    /// Until the last segment ends.
    float PassDuration() const;

private:
    bool Animates(bool (*isSought)(DataType)) const;
};

class Kinomation final : public TimelineKinomation {
public:
    enum class Preset { FadeIn, FadeOut };

    static void Describe(TypeBuilder<Kinomation>& type);

    float GetTotalDuration() const override { return GetTotalDuration(Loops); }
    /// An endless one counts as one pass.
    float GetTotalDuration(int overriddenLoops) const override;

    void AddPreset(Preset preset);

    int Loops = 1; ///< a step plays it with a count of its own
};

/// Counts from one run-time value to another, while its timelines repeat once for each `AmountPerLoop`.
class DynamicValueKinomation final : public TimelineKinomation {
public:
    using KinomationBase::GetTotalDuration;

    static void Describe(TypeBuilder<DynamicValueKinomation>& type);

    /// Of one repetition.
    float GetTotalDuration() const override { return PassDuration(); }

    float AmountPerLoop = 0;
    float LoopDuration = 0;

    // An author's bounds, which no play is held to.
    int MinLoops = 0;
    int MaxLoops = 0;
};

/// Moves to a run-time target. Each play picks one entry of each list of curves, so that a swarm takes many ways.
class DynamicPositionKinomation final : public KinomationBase {
public:
    using KinomationBase::GetTotalDuration;

    /// An ease for each axis.
    struct MoveToTargetAnimationCurves {
        static void Describe(TypeBuilder<MoveToTargetAnimationCurves>& type);

        Curve AnimationCurveX;
        Curve AnimationCurveY;
        Curve AnimationCurveZ;
    };

    static void Describe(TypeBuilder<DynamicPositionKinomation>& type);

    float GetTotalDuration() const override { return Duration; }

    float Delay = 0;
    float Duration = 0;
    bool DurationByDistance = false; ///< the duration is that of one unit of the way
    bool IgnoreZ = false;            ///< in measuring the way
    std::vector<MoveToTargetAnimationCurves> MoveToTargetAnimationCurveList;
    bool MatchScale = false;
    std::vector<MoveToTargetAnimationCurves> MatchScaleAnimationCurveList;
    bool MatchRotation = false;
    std::vector<Curve> MatchRotationAnimationCurveList;
};

} // namespace Kwex::Tamber

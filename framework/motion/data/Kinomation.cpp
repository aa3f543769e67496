#include "framework/motion/data/Kinomation.h"

#include "engine/assets/AssetFile.h"
#include "engine/base/Checked.h"

namespace Kwex::Tamber {

namespace {

template <class T>
Ref<KinomationBase> Read(const Authored& text)
{
    const auto animation = MakeRef<T>();
    ReadAuthored(text, TypeOf<T>(), animation.Get());
    return animation;
}

Ref<KinomationBase> Load(const AssetFile& file)
{
    const Authored text = file.Text();
    const std::string kind = text.Text("_t", "Kinomation");
    if (kind == "Kinomation")
        return Read<Kinomation>(text);
    if (kind == "DynamicPositionKinomation")
        return Read<DynamicPositionKinomation>(text);
    if (kind == "DynamicValueKinomation")
        return Read<DynamicValueKinomation>(text);
    text["_t"].Fail("Kinomation, DynamicPositionKinomation or DynamicValueKinomation");
}

} // namespace

void KinomationBase::Describe(TypeBuilder<KinomationBase>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.KinomationBase");
    type.Loader(&Load);
    type.Member("Id", &KinomationBase::Id);
    type.Member("Name", &KinomationBase::Name);
}

bool KinomationBase::HasTransformAnimation() const
{
    return HasTransformPositionAnimation() || HasTransformRotationAnimation() || HasTransformScaleAnimation();
}

void TimelineKinomation::Describe(TypeBuilder<TimelineKinomation>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.TimelineKinomation");
    type.Base<KinomationBase>();
    type.Shorthand(ObjectAnimationWords(), &TimelineKinomation::ReadTimelines);
}

bool TimelineKinomation::HasTransformPositionAnimation() const
{
    return Animates(&IsPosition);
}

bool TimelineKinomation::HasTransformRotationAnimation() const
{
    return Animates([](DataType type) { return type == DataType::Rotation; });
}

bool TimelineKinomation::HasTransformScaleAnimation() const
{
    return Animates([](DataType type) { return type == DataType::Scale; });
}

bool TimelineKinomation::Animates(bool (*isSought)(DataType)) const
{
    return FindFirst(ObjectAnimationDataList, [&](const ObjectAnimationData& object) {
        return FindFirst(object.TimelineDataList, [&](const TimelineData& timeline) { return isSought(timeline.DataType); });
    });
}

float TimelineKinomation::PassDuration() const
{
    float end = 0;
    for (const ObjectAnimationData& object : ObjectAnimationDataList)
        for (const TimelineData& timeline : object.TimelineDataList)
            for (const TimelineSegment& segment : timeline.TimelineSegmentList)
                end = std::max(end, segment.Delay + segment.Duration);
    return end;
}

void Kinomation::Describe(TypeBuilder<Kinomation>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.Kinomation");
    type.Base<TimelineKinomation>();
    type.Member("Loops", &Kinomation::Loops);
}

float Kinomation::GetTotalDuration(int overriddenLoops) const
{
    return PassDuration() * static_cast<float>(std::max(overriddenLoops, 1));
}

void Kinomation::AddPreset(Preset preset)
{
    ObjectAnimationData& added = ObjectAnimationDataList.emplace_back();
    if (preset == Preset::FadeIn)
        added.SetPresetFadeIn();
    else if (preset == Preset::FadeOut)
        added.SetPresetFadeOut();
}

void DynamicValueKinomation::Describe(TypeBuilder<DynamicValueKinomation>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.DynamicValueKinomation");
    type.Base<TimelineKinomation>();
    type.Member("AmountPerLoop", &DynamicValueKinomation::AmountPerLoop);
    type.Member("LoopDuration", &DynamicValueKinomation::LoopDuration);
    type.Member("MinLoops", &DynamicValueKinomation::MinLoops);
    type.Member("MaxLoops", &DynamicValueKinomation::MaxLoops);
}

void DynamicPositionKinomation::MoveToTargetAnimationCurves::Describe(TypeBuilder<MoveToTargetAnimationCurves>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.MoveToTargetAnimationCurves");
    type.Member("X", &MoveToTargetAnimationCurves::AnimationCurveX);
    type.Member("Y", &MoveToTargetAnimationCurves::AnimationCurveY);
    type.Member("Z", &MoveToTargetAnimationCurves::AnimationCurveZ);
}

void DynamicPositionKinomation::Describe(TypeBuilder<DynamicPositionKinomation>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.DynamicPositionKinomation");
    type.Base<KinomationBase>();
    type.Member("Delay", &DynamicPositionKinomation::Delay);
    type.Member("Duration", &DynamicPositionKinomation::Duration);
    type.Member("DurationByDistance", &DynamicPositionKinomation::DurationByDistance);
    type.Member("IgnoreZ", &DynamicPositionKinomation::IgnoreZ);
    type.Member("MoveCurves", &DynamicPositionKinomation::MoveToTargetAnimationCurveList);
    type.Member("MatchScale", &DynamicPositionKinomation::MatchScale);
    type.Member("ScaleCurves", &DynamicPositionKinomation::MatchScaleAnimationCurveList);
    type.Member("MatchRotation", &DynamicPositionKinomation::MatchRotation);
    type.Member("RotationCurves", &DynamicPositionKinomation::MatchRotationAnimationCurveList);
}

} // namespace Kwex::Tamber

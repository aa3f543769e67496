/*
 * Fills an object's data with ready-made timelines that fade it in or out and switch its input
 * along with it. Each call replaces the whole timeline list.
 */
#include "framework/motion/data/ObjectAnimationData.h"

namespace Kwex::Tamber {

namespace {

constexpr float FadeSeconds = 0.5f;

// Sets the flag and the number together, so one helper serves both Interactable and Fade.
TimelineSegment FadeSegment(bool isShown, float seconds)
{
    return {.Value = {.ValueBool = isShown, .ValueFloat = isShown ? 1.f : 0.f}, .Duration = seconds, .EaseType = Ease::OutCirc};
}

} // namespace

void Describe(TypeBuilder<ObjectType>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.ObjectType");
    type.Value<ObjectType::Main>();
    type.Value<ObjectType::FirstChild>();
    type.Value<ObjectType::CustomName>();
}

// The starting values are left at their defaults, 0 and false, so the object begins invisible and
// without input.
void ObjectAnimationData::SetPresetFadeIn()
{
    ObjectType = Tamber::ObjectType::Main;
    TimelineDataList = {
        {.DataType = DataType::Fade, .HasStartingValue = true, .TimelineSegmentList = {FadeSegment(true, FadeSeconds)}},
        {.DataType = DataType::Interactable, .HasStartingValue = true, .TimelineSegmentList = {FadeSegment(true, FadeSeconds)}},
    };
}

void ObjectAnimationData::SetPresetFadeOut()
{
    ObjectType = Tamber::ObjectType::Main;
    // Input ends at once, with a duration of 0, while the picture takes its half second.
    TimelineDataList = {
        {.DataType = DataType::Fade, .TimelineSegmentList = {FadeSegment(false, FadeSeconds)}},
        {.DataType = DataType::Interactable, .TimelineSegmentList = {FadeSegment(false, 0)}},
    };
}

} // namespace Kwex::Tamber

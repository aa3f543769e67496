/*
 * Works out what an object's timelines mean for it and applies the values or adds them to a
 * sequence. SetInitialState applies starting values at once; SetupKinomation adds the segments as
 * tweens, or as callbacks where a property has no tween. Both drop the ignored types, ask
 * AnimatedProperty::Of for the properties and pass each value through GetFinalValue. Relative
 * values mostly count from the rest pose held in ObjInfoAndComponents.
 */
#include "framework/motion/core/KinomationConverter.h"

#include "engine/canvas/Rectangle.h"
#include "framework/motion/core/AnimatedProperty.h"
#include "framework/motion/core/KinomLogger.h"
#include "framework/motion/core/KinomationToTween.h"

namespace Kwex::Tamber {

namespace {

enum class Moment { Start, End };

bool IsIgnored(DataType type, const KinomationAttrs& attrs)
{
    return (attrs.IgnorePosition && IsPosition(type)) || (attrs.IgnoreRotation && type == DataType::Rotation)
        || (attrs.IgnoreScale && type == DataType::Scale);
}

// Follows the same fallback as AnimatedProperty: without a rectangle, an anchored position drives
// the local position, so it counts from that.
Vector3 RestPosition(const ObjInfoAndComponents& object)
{
    return object.RectTransform ? object.OriginalAnchoredPosition : object.OriginalPosition;
}

// Prefers the group, then the image, then the text, in step with AlphaOf, so that the factor
// belongs to the alpha that is driven. An object with none of these uses OriginalImageColor.
float RestAlpha(const ObjInfoAndComponents& object)
{
    if (object.CanvasGroup)
        return object.OriginalCanvasGroupAlpha;
    return object.TextLabel && !object.Image ? object.OriginalTextColor.A : object.OriginalImageColor.A;
}

void MakeAbsolute(TimelineValue& value, DataType type, const AnimAttr& attr, Moment moment)
{
    const ObjInfoAndComponents& object = attr.ObjInfoAndComponents;
    const float scale = attr.KinomationAttrs.TransformScale;
    Vector3& vector = value.ValueVector3;
    if (type == DataType::AnchoredPosition)
        vector = RestPosition(object) + vector * scale;
    else if (type == DataType::AnchoredPositionX)
        value.ValueFloat = RestPosition(object).x + value.ValueFloat * scale;
    else if (type == DataType::AnchoredPositionY)
        value.ValueFloat = RestPosition(object).y + value.ValueFloat * scale;
    else if (type == DataType::Position)
        vector = (moment == Moment::Start ? object.OriginalPosition : object.Transform->LocalPosition()) + vector * scale;
    else if (type == DataType::Rotation)
        vector = object.OriginalRotation + vector * scale;
    else if (type == DataType::Scale)
        vector = object.OriginalScale * vector * scale;
    else if (type == DataType::Fade && moment == Moment::End)
        value.ValueFloat *= RestAlpha(object);
}

// Runs for absolute timelines too, since the other axis is missing either way. The End branch may
// dereference RectTransform because AddSegments is reached only with a carrier, which for anchors
// is that rectangle.
void CompleteAnchor(TimelineValue& value, DataType type, const ObjInfoAndComponents& object, Moment moment)
{
    const bool isMin = type == DataType::AnchorMinX || type == DataType::AnchorMinY;
    const bool isMax = type == DataType::AnchorMaxX || type == DataType::AnchorMaxY;
    if (isMin)
        value.ValueVector2 = moment == Moment::Start ? object.OriginalAnchorMin : object.RectTransform->AnchorMin();
    else if (isMax)
        value.ValueVector2 = moment == Moment::Start ? object.OriginalAnchorMax : object.RectTransform->AnchorMax();
    else
        return;
    // An AnchorMaxY of 0.75 on an anchor of (1, 0.5) gives (1, 0.75).
    value.ValueVector2[type == DataType::AnchorMinX || type == DataType::AnchorMaxX ? 0 : 1] = value.ValueFloat;
}

TimelineValue GetFinalValue(TimelineValue value, const TimelineData& timeline, const AnimAttr& attr, Moment moment)
{
    if (!timeline.Absolute)
        MakeAbsolute(value, timeline.DataType, attr, moment);
    CompleteAnchor(value, timeline.DataType, attr.ObjInfoAndComponents, moment);
    return value;
}

void SetStartValue(const AnimAttr& attr, const TimelineData& timeline)
{
    ObjInfoAndComponents& object = attr.ObjInfoAndComponents;
    for (const AnimatedProperty& property : AnimatedProperty::Of(object, timeline)) {
        if (!property.Carrier)
            continue;
        // A start on one axis takes the others from the rest pose.
        const bool isOneAxis
            = timeline.DataType == DataType::AnchoredPositionX || timeline.DataType == DataType::AnchoredPositionY;
        if (isOneAxis && object.RectTransform)
            object.RectTransform->SetAnchoredPosition(object.OriginalAnchoredPosition);
        else if (isOneAxis)
            object.Transform->SetLocalPosition(object.OriginalPosition);
        // The reset above has to come first: a one-axis Set reads the current vector back and
        // replaces only its own part.
        property.Set(GetFinalValue(timeline.StartingValue, timeline, attr, Moment::Start));
    }
}

void AddSegments(
    const KinomationToTween& tweens, const AnimatedProperty& property, const TimelineData& timeline, const AnimAttr& attr)
{
    // A TimeScale of 2 halves delays and durations, 0.4 s to 0.2 s; it must not be 0.
    const float pace = 1 / attr.KinomationAttrs.TimeScale;
    for (const TimelineSegment& segment : timeline.TimelineSegmentList) {
        // Two relative Position segments of 5 from x = 10 both end at 15, with a TransformScale of
        // 1, because the object doesn't move while the sequence is built.
        const TimelineValue end = GetFinalValue(segment.Value, timeline, attr, Moment::End);
        const float delay = segment.Delay * pace;
        const float duration = segment.Duration * pace;
        if (property.TweenTo) {
            tweens.CreateTween(segment, delay, attr.Loops, property.TweenTo(end, duration));
            continue;
        }
        // Copies the property and the value, as both locals are gone when the callback runs at
        // delay + duration. The component may have gone by then too, hence the second look at
        // Carrier.
        const auto setIfThere = [property, end] {
            if (property.Carrier)
                property.Set(end);
        };
        tweens.SetupCustomCallback(setIfThere, delay + duration);
    }
}

} // namespace

void KinomationConverter::SetInitialState(const AnimAttr& attr)
{
    for (const TimelineData& timeline : attr.ObjectAnimationData.TimelineDataList)
        if (timeline.HasStartingValue && !IsIgnored(timeline.DataType, attr.KinomationAttrs))
            SetStartValue(attr, timeline);
}

void KinomationConverter::SetupKinomation(const KinomationToTween& tweens, const AnimAttr& attr)
{
    for (const TimelineData& timeline : attr.ObjectAnimationData.TimelineDataList) {
        if (IsIgnored(timeline.DataType, attr.KinomationAttrs))
            continue;
        for (const AnimatedProperty& property : AnimatedProperty::Of(attr.ObjInfoAndComponents, timeline)) {
            if (property.Carrier)
                AddSegments(tweens, property, timeline, attr);
            else
                KinomLogger::Warning("KinomationConverter: No component of type '{}' on '{}'", NameOf(timeline.DataType),
                    attr.ObjInfoAndComponents.ObjName);
        }
    }
}

} // namespace Kwex::Tamber

// Timelines as people write them; content/motion/README.md shows the form.
#include "engine/base/Checked.h"
#include "engine/base/DataReader.h"
#include "engine/base/Text.h"
#include "framework/design/presets/DsComponents.h"
#include "framework/motion/data/ObjectAnimationData.h"

namespace Kwex::Tamber {

namespace {

// Makes a misspelt word an error that lists the allowed ones, where it would otherwise be ignored
// without a sign.
void RefuseOtherWords(const Authored& text, const std::vector<std::string>& words)
{
    for (const auto& [name, value] : text.Members())
        if (!Contains(words, name))
            value.Fail("one of " + Join(words, ", "), '"' + name + '"');
}

/// A flat list leaves z alone. One number is an even scale, or a turn in the plane of the screen.
Vector3 ReadVector3(DataType type, const Authored& text)
{
    if (type == DataType::Scale && text.IsNumber())
        return Vector3(text.Number());
    if (type == DataType::Rotation && text.IsNumber())
        return {0, 0, text.Number()};
    // For a scale the missing z is 1, as 0 would flatten the object: [2, 3] becomes (2, 3, 1). For
    // positions, angles and sizes it is 0.
    if (text.IsList() && text.Size() == 2)
        return {text.Vector<2>(), type == DataType::Scale ? 1 : 0};
    return text.Vector<3>();
}

// Fills just the member that goes with the property and leaves the others at their defaults. The
// same reader serves From and To, so both ends of a tween have the same form.
TimelineValue ReadValue(DataType type, const Authored& text)
{
    switch (type) {
        using enum DataType;
    case AnchoredPosition:
    case Rotation:
    case Scale:
    case Position:
    case SizeDelta:
    case SpriteSize:
        return {.ValueVector3 = ReadVector3(type, text)};
    case AnchorMin:
    case AnchorMax:
    case AnchorOffsetMin:
    case AnchorOffsetMax:
    case AnchorPivot:
    case LayoutElementMinSize:
    case LayoutElementPreferredSize:
    case LayoutElementFlexibleSize:
        return {.ValueVector2 = ReadAs<Vector2>(text)};
    case ImageColor:
    case TextColor:
    case MaterialPropertyColor:
        return {.ValueColor = ReadAs<Colour>(text)};
    case EngineObject:
    case CanvasBlock:
    case Interactable:
    case LayoutElementIgnoreLayout:
        return {.ValueBool = text.Flag()};
    case DsImageColor:
    case DsSpriteColor:
    case DsTextColor:
        return {.FillColor = Held(ReadAs<DsColorComponent>(text))};
    case DsImageSolidColor:
        RefuseOtherWords(text, {"Fill", "Outline"});
        return {.FillColor = Held(ReadAs<DsColorComponent>(text["Fill"])),
            .OutlineColor = Held(ReadAs<DsColorComponent>(text["Outline"]))};
    case DsImageSolidPreset:
        return {.DsSolidPreset = Held(ReadAs<DsSolidComponent>(text))};
    case DsTextPreset:
        return {.DsTextPreset = Held(ReadAs<DsTextComponent>(text))};
    // Properties not named above, such as Fade, take a single number. A new property of another
    // kind needs its own case, or its text will be read as a number.
    default:
        return {.ValueFloat = text.Number()};
    }
}

/// The cubic that arrives at rest after passing its end by this share of the way.
Curve OvershootCurve(float share)
{
    // With the starting slope 3 + s it passes by 4 s^3 / (27 (s + 1)^2), which rises with s.
    float low = 0;
    // At 32 the curve passes its end by about 4.46, so larger shares all come out near that. A
    // share of 0 or less keeps low at 0, which gives a slope of 3 and no overshoot.
    float high = 32;
    // Halves the interval 24 times, which leaves it under two millionths wide. A share of 0.25
    // leads to s near 3: the slope is 6 and the curve peaks at 1.25 halfway through.
    for (int step = 0; step < 24; step++) {
        const float s = (low + high) / 2;
        (4 * s * s * s < share * 27 * (s + 1) * (s + 1) ? low : high) = s;
    }
    return {.Keys = {{.Time = 0, .Value = 0, .OutSlope = 3 + low}, {.Time = 1, .Value = 1}}};
}

// Leaves the segment as it is when neither word is present, which AddSegment relies on. Overshoot
// wins where both stand in the same object.
void ReadEase(const Authored& text, TimelineSegment& segment)
{
    if (const auto share = text.Find("Overshoot")) {
        segment.EaseType = Ease::Custom;
        segment.AnimationCurve = OvershootCurve(share->Number());
    } else if (const auto ease = text.Find("Ease")) {
        segment.EaseType = ease->IsText() ? ReadAs<Ease>(*ease) : Ease::Custom;
        // A named ease also clears the curve, so that none stays behind from the timeline's own
        // ease.
        segment.AnimationCurve = ease->IsText() ? Curve() : ReadAs<Curve>(*ease);
    }
}

/// Unless it says when, a segment follows the one before.
void AddSegment(TimelineData& timeline, const Authored& whole, const Authored& text)
{
    std::vector<TimelineSegment>& segments = timeline.TimelineSegmentList;
    // Delay counts from the start of the animation, so the end of the segment before is its delay
    // plus its duration. Two keys with Time 0.2 and 0.3 run from 0 to 0.2 and from 0.2 to 0.5. The
    // segment listed last counts, even if an earlier one ends later.
    const float end = segments.empty() ? 0 : segments.back().Delay + segments.back().Duration;
    TimelineSegment segment{
        .Value = ReadValue(timeline.DataType, text["To"]), .Delay = text.Number("At", end), .Duration = text.Number("Time", 0)};
    // The timeline's ease is read first as the default for its keys, and the key's own then
    // overrides it.
    ReadEase(whole, segment);
    ReadEase(text, segment);
    segments.push_back(std::move(segment));
}

TimelineData ReadTimeline(DataType type, const Authored& text)
{
    RefuseOtherWords(text, {"From", "Absolute", "Property", "Keys", "To", "At", "Time", "Ease", "Overshoot"});
    TimelineData timeline{.DataType = type,
        .HasStartingValue = text.Has("From"),
        .Absolute = text.Flag("Absolute", false),
        .MaterialPropertyName = text.Text("Property", "")};
    if (timeline.HasStartingValue)
        timeline.StartingValue = ReadValue(type, text["From"]);
    // A timeline with To is its own single key, hence the same text twice. If Keys are given as
    // well, they follow that segment.
    if (text.Has("To"))
        AddSegment(timeline, text, text);
    if (const auto keys = text.Find("Keys"))
        for (const Authored& key : keys->Items()) {
            // Keys can't have From, Absolute or Property, which belong to the timeline. At and
            // Time on the timeline aren't passed down to its keys; only the ease is.
            RefuseOtherWords(key, {"To", "At", "Time", "Ease", "Overshoot"});
            AddSegment(timeline, text, key);
        }
    return timeline;
}

ObjectAnimationData ReadObject(ObjectType objectType, std::string name, const Authored& text)
{
    ObjectAnimationData object{.ObjectType = objectType, .ObjectName = std::move(name)};
    for (const auto& [property, timelines] : text.Members()) {
        const auto type = TypeOf<DataType>().FindValue(property);
        // Fail has to leave the function here, since the loop below dereferences type.
        if (!type)
            timelines.Fail("a property that can be animated, such as Scale or Fade", '"' + property + '"');
        // One property may have several timelines in a list. A single one is wrapped as a list of
        // one, so both take the same path.
        for (const Authored& timeline : timelines.IsList() ? timelines.Items() : std::vector{timelines})
            object.TimelineDataList.push_back(ReadTimeline(static_cast<DataType>(*type), timeline));
    }
    return object;
}

} // namespace

// These have to stay the same as the words looked up in ReadObjectAnimations.
std::vector<std::string_view> ObjectAnimationWords()
{
    return {"Main", "FirstChild", "Named"};
}

// Gives the objects in a fixed order, Main, FirstChild and then the named ones, whatever their
// order in the file. Other words are passed over here, not refused, and without any of the three
// the list is empty.
std::vector<ObjectAnimationData> ReadObjectAnimations(const Authored& whole)
{
    std::vector<ObjectAnimationData> objects;
    if (const auto main = whole.Find("Main"))
        objects.push_back(ReadObject(ObjectType::Main, "", *main));
    if (const auto child = whole.Find("FirstChild"))
        objects.push_back(ReadObject(ObjectType::FirstChild, "", *child));
    if (const auto named = whole.Find("Named"))
        for (const auto& [name, text] : named->Members())
            objects.push_back(ReadObject(ObjectType::CustomName, name, text));
    return objects;
}

} // namespace Kwex::Tamber

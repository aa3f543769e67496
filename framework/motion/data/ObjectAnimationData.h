#pragma once
#include "engine/animation/Curve.h"
#include "engine/animation/Ease.h"
#include "engine/base/Authored.h"
#include "engine/base/Colour.h"
#include "engine/objects/SceneObject.h"
#include "framework/motion/data/DataType.h"

#include <memory>

namespace Kwex::Tamber {

class DsColorComponent;
class DsSolidComponent;
class DsTextComponent;

/// Which of an animator's objects: its own, its first child, or one found by name.
enum class ObjectType { Main = 0, FirstChild = 10, CustomName = 20 };
void Describe(TypeBuilder<ObjectType>& type);

/// A place for every kind of value; a `DataType` reads only its own.
struct TimelineValue {
    bool ValueBool = false;
    float ValueFloat = 0;
    Vector3 ValueVector3{0};
    Vector2 ValueVector2{0};
    Colour ValueColor = Colour::Clear();

    // Presets of the design system are large and seldom used, so they lie outside.
    std::shared_ptr<const DsColorComponent> FillColor;
    std::shared_ptr<const DsColorComponent> OutlineColor;
    std::shared_ptr<const DsSolidComponent> DsSolidPreset;
    std::shared_ptr<const DsTextComponent> DsTextPreset;
};

template <class Preset>
std::shared_ptr<const Preset> Held(Preset preset)
{
    return std::make_shared<const Preset>(std::move(preset));
}

/// One tween. Segments may overlap or leave gaps.
struct TimelineSegment {
    TimelineValue Value; ///< where it ends
    float Delay = 0;     ///< from the start of the animation, not from the segment before
    float Duration = 0;
    Ease EaseType = Ease::Linear;
    Curve AnimationCurve; ///< for the ease Custom
};

/// One property over time.
struct TimelineData {
    Tamber::DataType DataType = Tamber::DataType::AnchoredPosition;
    bool HasStartingValue = false;
    /// Without it positions and angles are added to the rest pose, and scales and the ends of fades multiply it.
    bool Absolute = false;
    std::string MaterialPropertyName;
    TimelineValue StartingValue;
    std::vector<TimelineSegment> TimelineSegmentList;
};

/// The timelines of one object.
struct ObjectAnimationData {
    /// Half a second each. What fades takes no input.
    void SetPresetFadeIn();
    void SetPresetFadeOut();

    Tamber::ObjectType ObjectType = Tamber::ObjectType::Main;
    std::string ObjectName;
    ObjectRef<SceneObject> Obj; ///< where set, it goes before the type
    std::vector<TimelineData> TimelineDataList;
};

/// The words under which files write timelines, and their reader.
std::vector<std::string_view> ObjectAnimationWords();
std::vector<ObjectAnimationData> ReadObjectAnimations(const Authored& whole);

} // namespace Kwex::Tamber

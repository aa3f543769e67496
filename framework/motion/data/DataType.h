#pragma once
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// What a timeline animates. The numbers are stored. `EngineObject` is the object's active flag.
enum class DataType {
    AnchoredPosition = 0,
    Rotation = 1,
    Scale = 3,
    Position = 4,
    Fade = 20,
    ImageColor = 23,
    TextColor = 24,
    EngineObject = 40,
    CanvasBlock = 41,
    Interactable = 42,
    SizeDelta = 50,
    SpriteSize = 51,
    AnchorMin = 55,
    AnchorMax = 56,
    AnchorMinX = 57,
    AnchorMinY = 58,
    AnchorMaxX = 59,
    AnchorMaxY = 60,
    AnchoredPositionX = 61,
    AnchoredPositionY = 62,
    AnchorOffsetMax = 63,
    AnchorOffsetMin = 64,
    AnchorPivot = 65,
    MaterialPropertyColor = 80,
    MaterialPropertyFloat = 81,
    LayoutElementIgnoreLayout = 90,
    LayoutElementMinSize = 91,
    LayoutElementPreferredSize = 92,
    LayoutElementFlexibleSize = 93,
    LayoutElementLayoutPriority = 94,
    DsImageColor = 100,
    DsImageSolidColor = 101,
    DsSpriteColor = 102,
    DsTextColor = 103,
    DsImageSolidPreset = 110,
    DsTextPreset = 111,
};

void Describe(TypeBuilder<DataType>& type);

constexpr bool IsPosition(DataType type)
{
    using enum DataType;
    return type == AnchoredPosition || type == AnchoredPositionX || type == AnchoredPositionY || type == Position;
}

} // namespace Kwex::Tamber

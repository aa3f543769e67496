#include "framework/motion/data/DataType.h"

#include "engine/base/Type.h"

namespace Kwex::Tamber {

void Describe(TypeBuilder<DataType>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.DataType");
    type.Value("AnchoredPosition", DataType::AnchoredPosition);
    type.Value("Rotation", DataType::Rotation);
    type.Value("Scale", DataType::Scale);
    type.Value("Position", DataType::Position);
    type.Value("Fade", DataType::Fade);
    type.Value("ImageColor", DataType::ImageColor);
    type.Value("TextColor", DataType::TextColor);
    type.Value("EngineObject", DataType::EngineObject);
    type.Value("CanvasBlock", DataType::CanvasBlock);
    type.Value("Interactable", DataType::Interactable);
    type.Value("SizeDelta", DataType::SizeDelta);
    type.Value("SpriteSize", DataType::SpriteSize);
    type.Value("AnchorMin", DataType::AnchorMin);
    type.Value("AnchorMax", DataType::AnchorMax);
    type.Value("AnchorMinX", DataType::AnchorMinX);
    type.Value("AnchorMinY", DataType::AnchorMinY);
    type.Value("AnchorMaxX", DataType::AnchorMaxX);
    type.Value("AnchorMaxY", DataType::AnchorMaxY);
    type.Value("AnchoredPositionX", DataType::AnchoredPositionX);
    type.Value("AnchoredPositionY", DataType::AnchoredPositionY);
    type.Value("AnchorOffsetMax", DataType::AnchorOffsetMax);
    type.Value("AnchorOffsetMin", DataType::AnchorOffsetMin);
    type.Value("AnchorPivot", DataType::AnchorPivot);
    type.Value("MaterialPropertyColor", DataType::MaterialPropertyColor);
    type.Value("MaterialPropertyFloat", DataType::MaterialPropertyFloat);
    type.Value("LayoutElementIgnoreLayout", DataType::LayoutElementIgnoreLayout);
    type.Value("LayoutElementMinSize", DataType::LayoutElementMinSize);
    type.Value("LayoutElementPreferredSize", DataType::LayoutElementPreferredSize);
    type.Value("LayoutElementFlexibleSize", DataType::LayoutElementFlexibleSize);
    type.Value("LayoutElementLayoutPriority", DataType::LayoutElementLayoutPriority);
    type.Value("DsImageColor", DataType::DsImageColor);
    type.Value("DsImageSolidColor", DataType::DsImageSolidColor);
    type.Value("DsSpriteColor", DataType::DsSpriteColor);
    type.Value("DsTextColor", DataType::DsTextColor);
    type.Value("DsImageSolidPreset", DataType::DsImageSolidPreset);
    type.Value("DsTextPreset", DataType::DsTextPreset);
}

} // namespace Kwex::Tamber

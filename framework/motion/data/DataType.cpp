#include "framework/motion/data/DataType.h"

#include "engine/base/Type.h"

namespace Kwex::Tamber {

void Describe(TypeBuilder<DataType>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.DataType");
    type.Value<DataType::AnchoredPosition>();
    type.Value<DataType::Rotation>();
    type.Value<DataType::Scale>();
    type.Value<DataType::Position>();
    type.Value<DataType::Fade>();
    type.Value<DataType::ImageColor>();
    type.Value<DataType::TextColor>();
    type.Value<DataType::EngineObject>();
    type.Value<DataType::CanvasBlock>();
    type.Value<DataType::Interactable>();
    type.Value<DataType::SizeDelta>();
    type.Value<DataType::SpriteSize>();
    type.Value<DataType::AnchorMin>();
    type.Value<DataType::AnchorMax>();
    type.Value<DataType::AnchorMinX>();
    type.Value<DataType::AnchorMinY>();
    type.Value<DataType::AnchorMaxX>();
    type.Value<DataType::AnchorMaxY>();
    type.Value<DataType::AnchoredPositionX>();
    type.Value<DataType::AnchoredPositionY>();
    type.Value<DataType::AnchorOffsetMax>();
    type.Value<DataType::AnchorOffsetMin>();
    type.Value<DataType::AnchorPivot>();
    type.Value<DataType::MaterialPropertyColor>();
    type.Value<DataType::MaterialPropertyFloat>();
    type.Value<DataType::LayoutElementIgnoreLayout>();
    type.Value<DataType::LayoutElementMinSize>();
    type.Value<DataType::LayoutElementPreferredSize>();
    type.Value<DataType::LayoutElementFlexibleSize>();
    type.Value<DataType::LayoutElementLayoutPriority>();
    type.Value<DataType::DsImageColor>();
    type.Value<DataType::DsImageSolidColor>();
    type.Value<DataType::DsSpriteColor>();
    type.Value<DataType::DsTextColor>();
    type.Value<DataType::DsImageSolidPreset>();
    type.Value<DataType::DsTextPreset>();
}

} // namespace Kwex::Tamber

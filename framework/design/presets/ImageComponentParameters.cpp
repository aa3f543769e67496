/*
 * Registers the fields of an image preset under the names that data uses for them;
 * DsImageComponent reads the values back through its GetParameters.
 */
#include "framework/design/presets/ImageComponentParameters.h"

#include "engine/graphics/Sprite.h"

namespace Kwex::Tamber {

void ImageComponentParameters::Describe(TypeBuilder<ImageComponentParameters>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.Core.Config.Components.Parameters.ImageComponentParameters");
    type.Member("SpriteGuid", &ImageComponentParameters::SpriteGuid);
    type.Member("Margin", &ImageComponentParameters::Margin);
    type.Member("OverrideSprite", &ImageComponentParameters::OverrideSprite);
}

} // namespace Kwex::Tamber

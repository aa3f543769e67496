#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/base/Maths.h"
#include "framework/Tamber.h"

namespace Orbis {
class Sprite;
}

namespace Kwex::Tamber {

struct ImageComponentParameters {
    static void Describe(TypeBuilder<ImageComponentParameters>& type);

    std::string ExtraData() const { return {}; }

    std::string SpriteGuid;
    /// The clear pixels around the visible shape: left, top, right, bottom.
    Vector4 Margin{0};
    /// Stands in for the sprite of whoever uses the preset.
    AssetRef<Sprite> OverrideSprite;
};

} // namespace Kwex::Tamber

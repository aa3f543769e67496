#pragma once
#include "engine/objects/Component.h"
#include "framework/effects/layers/VoraFxMaterialConfigComponent.h"

namespace Orbis {
class Image;
class SpriteRenderer;
} // namespace Orbis

namespace Kwex::Tamber {

class DsImage;

/// Keeps an effect's settings beside the picture that they are meant for. It does nothing by itself.
class VoraFxMaterial final : public Component {
public:
    static void Describe(TypeBuilder<VoraFxMaterial>& type);

    Vector4 SizeOffset{0};
    Tamber::VoraFxMaterialConfigComponent VoraFxMaterialConfigComponent;
    AssetRef<Orbis::Material> Material;
    AssetRef<Orbis::Material> MaterialClone;
    ObjectRef<Orbis::Image> Image;
    ObjectRef<Orbis::SpriteRenderer> SpriteRenderer;
    ObjectRef<Tamber::DsImage> DsImage;
};

} // namespace Kwex::Tamber

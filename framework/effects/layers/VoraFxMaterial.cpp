/*
 * Makes a component that only carries data known to the type system. Apart from its registration
 * it has no methods, and its class is hidden in an unnamed namespace, so its values come in
 * through the registered members.
 */
#include "engine/base/TypeBuilder.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/objects/Component.h"
#include "framework/design/elements/DsImage.h"
#include "framework/effects/layers/VoraFxMaterialConfigComponent.h"

namespace Kwex::Tamber {

namespace {

/// Keeps an effect's settings beside the picture that they are meant for. It does nothing by itself.
class VoraFxMaterial final : public Component {
public:
    static void Describe(TypeBuilder<VoraFxMaterial>& type)
    {
        // This name is spelled out apart from the class, so renaming the class leaves it as it is.
        type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.VoraFxMaterial");
        type.Base<Component>();
        type.Member("SizeOffset", &VoraFxMaterial::SizeOffset);
        type.Member("VoraFxMaterialConfigComponent", &VoraFxMaterial::VoraFxMaterialConfigComponent);
        type.Member("Material", &VoraFxMaterial::Material);
        type.Member("MaterialClone", &VoraFxMaterial::MaterialClone);
        type.Member("Image", &VoraFxMaterial::Image);
        type.Member("SpriteRenderer", &VoraFxMaterial::SpriteRenderer);
        type.Member("DsImage", &VoraFxMaterial::DsImage);
    }

    Vector4 SizeOffset{0};
    Tamber::VoraFxMaterialConfigComponent VoraFxMaterialConfigComponent;
    AssetRef<Orbis::Material> Material;
    AssetRef<Orbis::Material> MaterialClone;
    // This reference and the two below may be empty, so test them before use.
    ObjectRef<Orbis::Image> Image;
    ObjectRef<Orbis::SpriteRenderer> SpriteRenderer;
    ObjectRef<Tamber::DsImage> DsImage;
};

// Nothing else here mentions the class, so its registration hangs on this line.
LIST_TYPE(VoraFxMaterial);

} // namespace

} // namespace Kwex::Tamber

#include "framework/effects/layers/VoraFxMaterial.h"

#include "engine/base/TypeBuilder.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/SpriteRenderer.h"
#include "framework/design/elements/DsImage.h"

namespace Kwex::Tamber {

void VoraFxMaterial::Describe(TypeBuilder<VoraFxMaterial>& type)
{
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
LIST_TYPE(VoraFxMaterial);

} // namespace Kwex::Tamber

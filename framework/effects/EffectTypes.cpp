#include "framework/effects/EffectTypes.h"

#include "engine/base/TypeRegistry.h"
#include "framework/effects/layers/OverlayRenderScene.h"
#include "framework/effects/layers/VoraFxGraphicsHandler.h"
#include "framework/effects/layers/VoraFxMaterial.h"
#include "framework/effects/layers/VoraFxMaterialLayer.h"

namespace Kwex::Tamber {

void AddEffectTypes(TypeRegistry& types)
{
    types.Add<VoraFxMaterialLayer, VoraFxMaterial, OverlayRenderScene, VoraFxGraphicsHandler>();
}

} // namespace Kwex::Tamber

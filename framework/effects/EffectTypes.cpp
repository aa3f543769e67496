/*
 * Adds the component types of the effects to the registry that is passed in, one group for the
 * layers and one for flying icons.
 */
#include "framework/effects/EffectTypes.h"

#include "engine/base/TypeRegistry.h"
#include "framework/effects/flying/FxParticle.h"
#include "framework/effects/flying/VoraFxCustomizeImage.h"
#include "framework/effects/flying/VoraFxCustomizeParticle.h"
#include "framework/effects/flying/VoraFxCustomizeTrail.h"
#include "framework/effects/flying/VoraFxUfo.h"
#include "framework/effects/flying/VoraFxUfoGenerator.h"
#include "framework/effects/layers/OverlayRenderScene.h"
#include "framework/effects/layers/VoraFxGraphicsHandler.h"
#include "framework/effects/layers/VoraFxMaterial.h"
#include "framework/effects/layers/VoraFxMaterialLayer.h"

namespace Kwex::Tamber {

// Records such as SpreadSetup and TargetItem have a `Describe` but are not listed here, nor is
// VoraFxCustomizeBase, whose constructor is protected. A new component also needs its header
// included above.
void AddEffectTypes(TypeRegistry& types)
{
    types.Add<VoraFxMaterialLayer, VoraFxMaterial, OverlayRenderScene, VoraFxGraphicsHandler>();
    types.Add<VoraFxUfoGenerator, VoraFxUfo, FxParticle, VoraFxCustomizeImage, VoraFxCustomizeParticle, VoraFxCustomizeTrail>();
}

} // namespace Kwex::Tamber

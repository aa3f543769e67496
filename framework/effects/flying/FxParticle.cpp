/*
 * Registers a component that marks an emitter as pop, trail or idle, together with the enum it
 * uses.
 */
#include "framework/effects/flying/FxParticle.h"

#include "engine/base/TypeBuilder.h"

namespace Kwex::Tamber {

void Describe(TypeBuilder<ParticleType>& type)
{
    // The registered name starts in lower case, unlike the C++ type; the two do not depend on each
    // other.
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.particleType");
    type.Value<ParticleType::Pop>();
    type.Value<ParticleType::Trail>();
    type.Value<ParticleType::Idle>();
}

void FxParticle::Describe(TypeBuilder<FxParticle>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.FxParticle");
    type.Base<KeltoViewBase>();
    type.Member("ParticleType", &FxParticle::ParticleType);
}
LIST_TYPE(FxParticle);

} // namespace Kwex::Tamber

#pragma once
#include "framework/design/KeltoViewBase.h"

namespace Kwex::Tamber {

enum class ParticleType { Pop, Trail, Idle };
void Describe(TypeBuilder<ParticleType>& type);

/// Tells whoever reads an icon's template what an emitter is for.
class FxParticle final : public KeltoViewBase {
public:
    static void Describe(TypeBuilder<FxParticle>& type);

    Tamber::ParticleType ParticleType = Tamber::ParticleType::Pop;
};

} // namespace Kwex::Tamber

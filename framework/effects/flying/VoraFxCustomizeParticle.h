#pragma once
#include "framework/effects/flying/VoraFxCustomizeBase.h"

namespace Orbis {
class Particles;
}

namespace Kwex::Tamber {

/// The colours of an icon's particles. One counts only where its switch is on and the emitter uses it.
class VoraFxCustomizeParticle final : public VoraFxCustomizeBase {
public:
    static void Describe(TypeBuilder<VoraFxCustomizeParticle>& type);

    VoraFxCustomizeParticle() : VoraFxCustomizeBase("Particle System Trail", "Particle Customizer") {}

    void SetProperties(Tamber::VoraFxCustomizeProperties& properties) const override;

    ObjectRef<Particles> ParticleSystem;
    bool StartColor = false;
    bool ColorOverLifetime = false;
    bool ColorBySpeed = false;

private:
    void UpdateProperties() override;

    /// Null where it doesn't count.
    ParticleColour* FindColour(MinMaxColorType kind) const;
};

} // namespace Kwex::Tamber

/*
 * Copies the colours of a particle emitter into records and back. Both ways go through
 * `FindColour`, which decides whether a kind of colour counts and points at its place in the
 * emitter. A kind that is written out is therefore also one that is taken in, as long as the
 * switches stay the same.
 */
#include "engine/base/TypeBuilder.h"
#include "engine/effects/Particles.h"
#include "framework/effects/flying/VoraFxCustomizeBase.h"

namespace Kwex::Tamber {

namespace {

/// The colours of an icon's particles. One counts only where its switch is on and the emitter uses it.
class VoraFxCustomizeParticle final : public VoraFxCustomizeBase {
public:
    static void Describe(TypeBuilder<VoraFxCustomizeParticle>& type)
    {
        type.Name("Tamber.Kelto.VoraFx.Scripts.Core.Customize.Components.VoraFxCustomizeParticle");
        type.Base<VoraFxCustomizeBase>();
        type.Required("ParticleSystem", &VoraFxCustomizeParticle::ParticleSystem);
        type.Member("StartColor", &VoraFxCustomizeParticle::StartColor);
        type.Member("ColorOverLifetime", &VoraFxCustomizeParticle::ColorOverLifetime);
        type.Member("ColorBySpeed", &VoraFxCustomizeParticle::ColorBySpeed);
    }

    VoraFxCustomizeParticle() : VoraFxCustomizeBase("Particle System Trail", "Particle Customizer") {}

    void SetProperties(Tamber::VoraFxCustomizeProperties& properties) const override
    {
        VoraFxCustomizeBase::SetProperties(properties);
        // A kind that doesn't count leaves no record at all: with `StartColor` and `ColorBySpeed`
        // in use but not `ColorOverLifetime`, two records are added.
        for (const auto kind : {MinMaxColorType::StartColor, MinMaxColorType::ColorOverTime, MinMaxColorType::ColorBySpeed})
            if (const ParticleColour* const colour = FindColour(kind))
                properties.MinMaxGradientSetupList.push_back({kind, *colour});
    }

    ObjectRef<Particles> ParticleSystem;
    bool StartColor = false;
    bool ColorOverLifetime = false;
    bool ColorBySpeed = false;

private:
    void UpdateProperties() override
    {
        // Records of a kind that doesn't count are passed over. Of two for the same kind the later
        // one stays.
        for (const MinMaxGradientSetup& setup : VoraFxCustomizeProperties.MinMaxGradientSetupList)
            if (ParticleColour* const colour = FindColour(setup.MinMaxColorType))
                *colour = setup.MinMaxGradient;
    }

    /// Null where it doesn't count.
    ParticleColour* FindColour(MinMaxColorType kind) const
    {
        Particles& emitter = *ParticleSystem;
        switch (kind) {
        case MinMaxColorType::StartColor:
            return StartColor ? &emitter.StartColour : nullptr;
        // This kind and the next need two yeses: with the switch on but `Enabled` off in the
        // emitter the result is null.
        case MinMaxColorType::ColorOverTime:
            return ColorOverLifetime && emitter.ColourOverLifetime.Enabled ? &emitter.ColourOverLifetime.Colour : nullptr;
        case MinMaxColorType::ColorBySpeed:
            return ColorBySpeed && emitter.ColourBySpeed.Enabled ? &emitter.ColourBySpeed.Colour : nullptr;
        }
        // Reached only by a value outside the three enumerators, which an enum can still hold.
        return nullptr;
    }
};

LIST_TYPE(VoraFxCustomizeParticle);

} // namespace

} // namespace Kwex::Tamber

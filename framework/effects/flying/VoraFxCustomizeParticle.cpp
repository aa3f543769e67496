#include "framework/effects/flying/VoraFxCustomizeParticle.h"

#include "engine/base/TypeBuilder.h"
#include "engine/effects/Particles.h"

namespace Kwex::Tamber {

void VoraFxCustomizeParticle::Describe(TypeBuilder<VoraFxCustomizeParticle>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.Customize.Components.VoraFxCustomizeParticle");
    type.Base<VoraFxCustomizeBase>();
    type.Required("ParticleSystem", &VoraFxCustomizeParticle::ParticleSystem);
    type.Member("StartColor", &VoraFxCustomizeParticle::StartColor);
    type.Member("ColorOverLifetime", &VoraFxCustomizeParticle::ColorOverLifetime);
    type.Member("ColorBySpeed", &VoraFxCustomizeParticle::ColorBySpeed);
}
LIST_TYPE(VoraFxCustomizeParticle);

ParticleColour* VoraFxCustomizeParticle::FindColour(MinMaxColorType kind) const
{
    Particles& emitter = *ParticleSystem;
    switch (kind) {
    case MinMaxColorType::StartColor:
        return StartColor ? &emitter.StartColour : nullptr;
    case MinMaxColorType::ColorOverTime:
        return ColorOverLifetime && emitter.ColourOverLifetime.Enabled ? &emitter.ColourOverLifetime.Colour : nullptr;
    case MinMaxColorType::ColorBySpeed:
        return ColorBySpeed && emitter.ColourBySpeed.Enabled ? &emitter.ColourBySpeed.Colour : nullptr;
    }
    return nullptr;
}

void VoraFxCustomizeParticle::UpdateProperties()
{
    for (const MinMaxGradientSetup& setup : VoraFxCustomizeProperties.MinMaxGradientSetupList)
        if (ParticleColour* const colour = FindColour(setup.MinMaxColorType))
            *colour = setup.MinMaxGradient;
}

void VoraFxCustomizeParticle::SetProperties(Tamber::VoraFxCustomizeProperties& properties) const
{
    VoraFxCustomizeBase::SetProperties(properties);
    for (const auto kind : {MinMaxColorType::StartColor, MinMaxColorType::ColorOverTime, MinMaxColorType::ColorBySpeed})
        if (const ParticleColour* const colour = FindColour(kind))
            properties.MinMaxGradientSetupList.push_back({kind, *colour});
}

} // namespace Kwex::Tamber

#include "framework/effects/flying/VoraFxCustomizeTrail.h"

#include "engine/base/Lists.h"
#include "engine/base/TypeBuilder.h"
#include "engine/effects/Trail.h"

namespace Kwex::Tamber {

void VoraFxCustomizeTrail::Describe(TypeBuilder<VoraFxCustomizeTrail>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.Customize.Components.VoraFxCustomizeTrail");
    type.Base<VoraFxCustomizeBase>();
    type.Required("TrailRenderer", &VoraFxCustomizeTrail::TrailRenderer);
}
LIST_TYPE(VoraFxCustomizeTrail);

void VoraFxCustomizeTrail::UpdateProperties()
{
    const auto& gradients = VoraFxCustomizeProperties.GradientColorSetupList;
    if (const auto* setup = FindBy(gradients, &GradientColorSetup::GradientColorType, GradientColorType::TrailGradient))
        TrailRenderer->Colours = setup->Gradient;
    const auto& sizes = VoraFxCustomizeProperties.SizeMultiplierList;
    if (const auto* size = FindBy(sizes, &SizeMultiplier::SizeMultiplierType, SizeMultiplierType::TrailWidthMultiplier))
        TrailRenderer->WidthMultiplier = size->MultiplierFactor;
}

void VoraFxCustomizeTrail::SetProperties(Tamber::VoraFxCustomizeProperties& properties) const
{
    VoraFxCustomizeBase::SetProperties(properties);
    properties.GradientColorSetupList.push_back({.Gradient = TrailRenderer->Colours});
    properties.SizeMultiplierList.push_back({.MultiplierFactor = TrailRenderer->WidthMultiplier});
}

} // namespace Kwex::Tamber

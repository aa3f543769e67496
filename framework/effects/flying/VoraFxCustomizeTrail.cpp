/*
 * Copies a trail's colours and width into records and back. `SetProperties` adds one record for
 * each, and `UpdateProperties` looks for the record of the fitting kind and writes its value to
 * the trail.
 */
#include "engine/base/Lists.h"
#include "engine/base/TypeBuilder.h"
#include "engine/effects/Trail.h"
#include "framework/effects/flying/VoraFxCustomizeBase.h"

namespace Kwex::Tamber {

namespace {

/// The colours and the width of an icon's trail.
class VoraFxCustomizeTrail final : public VoraFxCustomizeBase {
public:
    static void Describe(TypeBuilder<VoraFxCustomizeTrail>& type)
    {
        type.Name("Tamber.Kelto.VoraFx.Scripts.Core.Customize.Components.VoraFxCustomizeTrail");
        type.Base<VoraFxCustomizeBase>();
        type.Required("TrailRenderer", &VoraFxCustomizeTrail::TrailRenderer);
    }

    VoraFxCustomizeTrail() : VoraFxCustomizeBase("Trail Renderer", "Trail Renderer Customizer") {}

    void SetProperties(Tamber::VoraFxCustomizeProperties& properties) const override
    {
        VoraFxCustomizeBase::SetProperties(properties);
        // The kind is left at its default, `TrailGradient`, which is what `UpdateProperties` looks
        // for. The width below relies on its default in the same way.
        properties.GradientColorSetupList.push_back({.Gradient = TrailRenderer->Colours});
        properties.SizeMultiplierList.push_back({.MultiplierFactor = TrailRenderer->WidthMultiplier});
    }

    ObjectRef<Trail> TrailRenderer;

private:
    void UpdateProperties() override
    {
        const auto& gradients = VoraFxCustomizeProperties.GradientColorSetupList;
        // Without a fitting record the trail keeps its colours, and likewise its width below.
        if (const auto* setup = FindBy(gradients, &GradientColorSetup::GradientColorType, GradientColorType::TrailGradient))
            TrailRenderer->Colours = setup->Gradient;
        const auto& sizes = VoraFxCustomizeProperties.SizeMultiplierList;
        // The factor replaces the old one: a trail at 2 that takes 0.5 ends at 0.5, not at 1.
        if (const auto* size = FindBy(sizes, &SizeMultiplier::SizeMultiplierType, SizeMultiplierType::TrailWidthMultiplier))
            TrailRenderer->WidthMultiplier = size->MultiplierFactor;
    }
};

LIST_TYPE(VoraFxCustomizeTrail);

} // namespace

} // namespace Kwex::Tamber

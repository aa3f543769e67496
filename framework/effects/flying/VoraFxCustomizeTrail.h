#pragma once
#include "framework/effects/flying/VoraFxCustomizeBase.h"

namespace Orbis {
class Trail;
}

namespace Kwex::Tamber {

/// The colours and the width of an icon's trail.
class VoraFxCustomizeTrail final : public VoraFxCustomizeBase {
public:
    static void Describe(TypeBuilder<VoraFxCustomizeTrail>& type);

    VoraFxCustomizeTrail() : VoraFxCustomizeBase("Trail Renderer", "Trail Renderer Customizer") {}

    void SetProperties(Tamber::VoraFxCustomizeProperties& properties) const override;

    ObjectRef<Trail> TrailRenderer;

private:
    void UpdateProperties() override;
};

} // namespace Kwex::Tamber

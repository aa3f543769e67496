#pragma once
#include "framework/effects/flying/VoraFxCustomizeBase.h"

namespace Orbis {
class Image;
}

namespace Kwex::Tamber {

/// The picture of a flying icon, and the range from which each icon draws its size.
class VoraFxCustomizeImage final : public VoraFxCustomizeBase {
public:
    static void Describe(TypeBuilder<VoraFxCustomizeImage>& type);

    VoraFxCustomizeImage() : VoraFxCustomizeBase("Icon", "Image Customizer") {}

    void SetProperties(Tamber::VoraFxCustomizeProperties& properties) const override;
    void SetupOnInstance() override;

    ObjectRef<Orbis::Image> Image;
    float RandomMinScale = 1;
    float RandomMaxScale = 1;

private:
    void UpdateProperties() override;
};

} // namespace Kwex::Tamber

#include "game/widgets/effects/VfxKinomator.h"

namespace Kwex::Valdor {

void VfxKinomator::Describe(TypeBuilder<VfxKinomator>& type)
{
    type.Name("Kwex.Valdor.Vfx.VfxKinomator");
    type.Base<Vfx>();
    type.Required("KinomatorIntroOutro", &VfxKinomator::KinomatorIntroOutro);
}
LIST_TYPE(VfxKinomator);

void VfxKinomator::Play()
{
    Vfx::Play();
    KinomatorIntroOutro->PlayAnimation(KinomationPreset::Intro);
}

void VfxKinomator::Stop()
{
    Vfx::Stop();
    KinomatorIntroOutro->PlayAnimation(KinomationPreset::Outro);
}

} // namespace Kwex::Valdor

#include "framework/motion/Kinomator.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

namespace {

/// An effect that also comes with an Intro and goes with an Outro, whether or not there was anything to play or stop.
class VfxKinomator final : public Vfx {
public:
    static void Describe(TypeBuilder<VfxKinomator>& type)
    {
        type.Name("Kwex.Valdor.Vfx.VfxKinomator");
        type.Base<Vfx>();
        type.Required("KinomatorIntroOutro", &VfxKinomator::KinomatorIntroOutro);
    }

    void Play() override
    {
        Vfx::Play();
        KinomatorIntroOutro->PlayAnimation(KinomationPreset::Intro);
    }

    void Stop() override
    {
        Vfx::Stop();
        KinomatorIntroOutro->PlayAnimation(KinomationPreset::Outro);
    }

private:
    ObjectRef<Kinomator> KinomatorIntroOutro;
};

LIST_TYPE(VfxKinomator);

} // namespace

} // namespace Kwex::Valdor

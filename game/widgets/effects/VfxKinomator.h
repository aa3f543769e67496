#pragma once
#include "framework/motion/Kinomator.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

/// An effect that also comes with an Intro and goes with an Outro, whether or not there was anything to play or stop.
class VfxKinomator final : public Vfx {
public:
    static void Describe(TypeBuilder<VfxKinomator>& type);

    void Play() override;
    void Stop() override;

private:
    ObjectRef<Kinomator> KinomatorIntroOutro;
};

} // namespace Kwex::Valdor

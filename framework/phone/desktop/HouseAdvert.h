#pragma once
#include "framework/phone/desktop/PhoneSheet.h"
#include "framework/phone/ports/AdType.h"

namespace Orbis {
class AudioSource;
class Lettering;
} // namespace Orbis

namespace Kwex::Tamber {

/// A few seconds about the game itself, where no network serves adverts. It can be closed from the first moment; the reward is
/// earned when the countdown has run out.
class HouseAdvert final : public Component {
public:
    static void Describe(TypeBuilder<HouseAdvert>& type);

    /// When it is closed, `end` hears whether it ran out.
    static PhoneSheet& Show(bool givesReward, bool isMuted, TaskSource<bool> end);
    static PhoneSheet& ShowBanner(BannerPosition position);

    void SetMuted(bool isMuted);

private:
    void OnUpdate() override;
    Task<> Run(TaskSource<bool> end);

    float Seconds = 5;
    ObjectRef<SceneObject> Motifs; // one of its children is shown
    ObjectRef<Lettering> Countdown;
    ObjectRef<SceneObject> Progress; // grows to its full width
    ObjectRef<SceneObject> WhileRunning;
    ObjectRef<SceneObject> AtTheEnd;
    ObjectRef<SceneObject> RewardNotice;
    ObjectRef<AudioSource> Tune;
    ObjectRef<AudioSource> Fanfare;

    float Elapsed = 0;
};

} // namespace Kwex::Tamber

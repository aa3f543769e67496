#pragma once
#include "engine/objects/Component.h"
#include "framework/motion/KinomationPreset.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class Kinomator;
class KinomatorSequencer;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

/// Plays a preset when the local player walks in.
class PlayerTriggerKinomator final : public Component {
public:
    static void Describe(TypeBuilder<PlayerTriggerKinomator>& type);

    void Setup(Tamber::Kinomator& kinomator);
    void Setup(Tamber::KinomatorSequencer& sequencer);

private:
    void OnTriggerEnter(const Touch& touch) override;

    KinomationPreset PresetToPlay = KinomationPreset::Attention;
    ObjectRef<Tamber::Kinomator> Kinomator;
    ObjectRef<Tamber::KinomatorSequencer> KinomatorSequencer;
    bool PlaysOnlyOnce = true;
    bool StopPlaying = false;
};

} // namespace Kwex::Valdor

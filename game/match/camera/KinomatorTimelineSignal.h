/*
 * Declares a component that holds two possible animation players, a choice between them and the
 * preset to play, all filled in through its type description.
 */
#pragma once
#include "engine/objects/Component.h"
#include "framework/motion/KinomationPreset.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class Kinomator;
class KinomatorSequencer;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

enum class KinomatorType { Kinomator, Sequencer };
void Describe(TypeBuilder<KinomatorType>& type);

/// Lets a timeline's signal play a preset.
class KinomatorTimelineSignal final : public Component {
public:
    static void Describe(TypeBuilder<KinomatorTimelineSignal>& type);

    void PlayAnimation();

private:
    // Decides which of the two references below is used, so it has to match the one that is set.
    KinomatorType Kind = KinomatorType::Kinomator;
    ObjectRef<Tamber::Kinomator> Kinomator;
    ObjectRef<Tamber::KinomatorSequencer> KinomatorSequencer;
    KinomationPreset KinomationToPlay = KinomationPreset::Intro;
};

} // namespace Kwex::Valdor

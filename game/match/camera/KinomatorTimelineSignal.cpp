/*
 * Passes a timeline's signal on to one of two animation players, with a preset that is set on the
 * component. The signal reaches PlayAnimation through the type description, and Kind picks the
 * player.
 */
#include "game/match/camera/KinomatorTimelineSignal.h"

#include "framework/motion/Kinomator.h"
#include "framework/motion/KinomatorSequencer.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<KinomatorType>& type)
{
    type.Name("Kwex.Valdor.View.GameMode.Cinematic.KinomatorType");
    type.Value<KinomatorType::Kinomator>();
    type.Value<KinomatorType::Sequencer>();
}

void KinomatorTimelineSignal::Describe(TypeBuilder<KinomatorTimelineSignal>& type)
{
    type.Name("Kwex.Valdor.View.GameMode.Cinematic.KinomatorTimelineSignal");
    type.Base<Component>();
    // The described name is Type though the field is Kind, so a rename of the field must leave
    // this string alone.
    type.Member("Type", &KinomatorTimelineSignal::Kind);
    type.Member("Kinomator", &KinomatorTimelineSignal::Kinomator);
    type.Member("KinomatorSequencer", &KinomatorTimelineSignal::KinomatorSequencer);
    type.Member("KinomationToPlay", &KinomatorTimelineSignal::KinomationToPlay);
    type.Method("PlayAnimation", &KinomatorTimelineSignal::PlayAnimation);
}
LIST_TYPE(KinomatorTimelineSignal);

// Only the reference that Kind picks is followed, so that one must be set before the signal comes;
// the other isn't touched.
void KinomatorTimelineSignal::PlayAnimation()
{
    if (Kind == KinomatorType::Kinomator)
        Kinomator->PlayAnimation(KinomationToPlay);
    else if (Kind == KinomatorType::Sequencer)
        KinomatorSequencer->PlayAnimation(KinomationToPlay);
}

} // namespace Kwex::Valdor

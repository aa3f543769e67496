/*
 * Plays one sequencer's Intro and Outro as the modal's transitions, and closes the modal through
 * the scene manager. The sequencer is used unchecked, so the layout must supply it.
 */
#include "game/widgets/BaseValdorOverlayScene.h"

#include "framework/motion/KinomatorSequencer.h"
#include "framework/scenes/SceneManager.h"

namespace Kwex::Valdor {

void BaseValdorModal::Describe(TypeBuilder<BaseValdorModal>& type)
{
    type.Name("Kwex.Valdor.Controller.BaseValdorOverlayScene");
    type.Base<BaseValdorScene>();
    type.Member("KinomatorSequencerModal", &BaseValdorModal::KinomatorSequencerModal);
}

Task<> BaseValdorModal::ValdorWillAppear()
{
    // The animation's task is returned, not forgotten, so the transition waits for its end.
    return KinomatorSequencerModal->PlayAndWait(KinomationPreset::Intro);
}

Task<> BaseValdorModal::ValdorWillDisappear()
{
    return KinomatorSequencerModal->PlayAndWait(KinomationPreset::Outro);
}

void BaseValdorModal::Close()
{
    // The closing task is left to run by itself, so the modal may still be there when this
    // returns.
    GetManager<SceneManager>()->CloseOverlay(Ref(this)).Forget();
}

} // namespace Kwex::Valdor

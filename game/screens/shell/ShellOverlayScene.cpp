/*
 * Gives the overlays built on it the same way in and out, by playing one sequencer's Intro and
 * Outro.
 */
#include "game/screens/shell/ShellOverlayScene.h"

#include "framework/motion/KinomatorSequencer.h"

namespace Kwex::Valdor {

void ShellOverlayScene::Describe(TypeBuilder<ShellOverlayScene>& type)
{
    type.Name("Kwex.Valdor.Engine.ShellOverlayScene");
    type.Base<BaseScene>();
    type.Required("KinomatorSequencerModal", &ShellOverlayScene::KinomatorSequencerModal);
}

Task<> ShellOverlayScene::WillAppear()
{
    // Hands on the animation's task, so whoever awaits it goes on when the Intro has ended.
    return KinomatorSequencerModal->PlayAndWait(KinomationPreset::Intro);
}

Task<> ShellOverlayScene::WillDisappear()
{
    return KinomatorSequencerModal->PlayAndWait(KinomationPreset::Outro);
}

} // namespace Kwex::Valdor

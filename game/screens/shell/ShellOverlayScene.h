#pragma once
#include "framework/scenes/BaseScene.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class KinomatorSequencer;
}

namespace Kwex::Valdor {

/// Base of the overlays that say the game can't go on as usual. They may come before the boot has loaded anything, so they
/// know nothing of the top bar. All are built on templates/shell/ModalFrame.json, and come and go in the same way.
class ShellOverlayScene : public BaseScene {
public:
    static void Describe(TypeBuilder<ShellOverlayScene>& type);

protected:
    Task<> WillAppear() override;
    Task<> WillDisappear() override;

private:
    ObjectRef<KinomatorSequencer> KinomatorSequencerModal;
};

} // namespace Kwex::Valdor

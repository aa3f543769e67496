#pragma once
#include "game/modes/common/tutorial/GuidedTutorialScene.h"
#include "game/widgets/debug/DebugListeners.h"

namespace Orbis {
class Label;
}

namespace Kwex::Valdor {

/// The pattern tiles alone, on two fields and by a clock of its own. The managers of seed, players, turns, tiles and hints stand on
/// the managers' object.
class PtrMiniScene final : public GuidedTutorialScene, public IScreenDebugListener {
public:
    static void Describe(TypeBuilder<PtrMiniScene>& type);

    // For the scene's script.
    void StartPuzzleOnboarding(); ///< ends the running step, which should be the one that waits for this
    void ShowNpcHint() { ShowFirstTrivia(); }

    /// For the developers' tools, whose switch shows and hides the label of the steps.
    void DebugAddPanelListener();
    void OnScreenDebugUpdated(bool isEnabled) override;

private:
    Task<> DidAppear() override;
    PawnController& GameCreateLocalPlayer() override;
    void OnStep() override;

    ObjectRef<Label> DebugStep;

    TimeSpan TimeSinceStart;
    bool Initialized = false;
};

} // namespace Kwex::Valdor

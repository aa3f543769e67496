#pragma once
#include "game/match/scene/BaseSinglePlayerGameScene.h"

namespace Kwex::Valdor {

class RunnerNPCController;

/// A puzzle round alone, beside a scripted runner who shows the way.
class GuidedTutorialScene : public BaseSinglePlayerGameScene {
public:
    static void Describe(TypeBuilder<GuidedTutorialScene>& type);

    /// For the scene's script: as if the player had entered the first area.
    void ShowFirstTrivia();

protected:
    Task<> DidAppear() override;

private:
    ObjectRef<RunnerNPCController> NpcController;
};

} // namespace Kwex::Valdor

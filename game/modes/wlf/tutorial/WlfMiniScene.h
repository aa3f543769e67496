#pragma once
#include "game/match/scene/BaseSinglePlayerGameScene.h"

namespace Kwex::Valdor {

class RunnerNPCController;

/// The letter floor alone, beside a runner who shows the way. Its boards manager stands on the managers' object.
class WlfMiniScene final : public BaseSinglePlayerGameScene {
public:
    static void Describe(TypeBuilder<WlfMiniScene>& type);

    /// For the scene's script.
    void ShowFirstTrivia();

private:
    Task<> DidAppear() override;

    ObjectRef<RunnerNPCController> NpcController;
};

} // namespace Kwex::Valdor

#pragma once
#include "game/match/scene/BaseSinglePlayerGameScene.h"

namespace Kwex::Valdor {

class RunnerNPCController;

/// The trivia doors alone, beside a scripted runner. "Managers" carries the trivia manager, its hint manager and the reports.
class TrvMiniScene final : public BaseSinglePlayerGameScene {
public:
    static void Describe(TypeBuilder<TrvMiniScene>& type);

    /// For the script: as if the player had entered the first area.
    void ShowFirstTrivia();

private:
    Task<> DidAppear() override;

    ObjectRef<RunnerNPCController> NpcController;
};

} // namespace Kwex::Valdor

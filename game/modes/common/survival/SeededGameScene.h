#pragma once
#include "game/match/scene/BaseMultiplayerGameScene.h"

namespace Kwex::Valdor {

/// The scene of a SeededGameManager. It shows developers where the steps stand.
class SeededGameScene : public BaseMultiplayerGameScene {
public:
    static void Describe(TypeBuilder<SeededGameScene>& type);

private:
    void EcsDidUpdate() final { GameDebugSync(); }
    void GameDebugSync() const;
};

} // namespace Kwex::Valdor

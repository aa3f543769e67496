#pragma once
#include "game/match/scene/BaseMultiplayerGameScene.h"

namespace Kwex::Valdor {

class TextController;

/// The scene of a SeededGameManager. It can show developers where the steps stand.
class SeededGameScene : public BaseMultiplayerGameScene {
public:
    static void Describe(TypeBuilder<SeededGameScene>& type);

private:
    void EnableDebugs(bool enable) final;
    void EcsDidUpdate() final { GameDebugSync(); }
    void GameDebugSync() const;

    ObjectRef<TextController> DebugStep; // its parent is what shows and hides
};

} // namespace Kwex::Valdor

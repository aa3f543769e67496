#pragma once
#include "game/match/scene/BaseMultiplayerGameScene.h"

namespace Kwex::Valdor {

struct TrcSceneData final : BaseMultiplayerGameSceneData {
    using BaseMultiplayerGameSceneData::BaseMultiplayerGameSceneData;
    std::string SceneName() const override { return "Trc"; }
};

/// The truth cannons: the one that matches the statement fires a pawn to the next island, the other into the jelly.
class TrcScene final : public BaseMultiplayerGameScene {
public:
    static void Describe(TypeBuilder<TrcScene>& type);
};

} // namespace Kwex::Valdor

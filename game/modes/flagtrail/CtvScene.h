#pragma once
#include "game/match/scene/BaseMultiplayerGameScene.h"

namespace Kwex::Valdor {

struct CtvSceneData final : BaseMultiplayerGameSceneData {
    using BaseMultiplayerGameSceneData::BaseMultiplayerGameSceneData;
    std::string SceneName() const override { return "Ctv"; }
};

/// The flag trail: at each fork the gate under the right flag gives a boost, and the other throws a pawn back.
class CtvScene final : public BaseMultiplayerGameScene {
public:
    static void Describe(TypeBuilder<CtvScene>& type);
};

} // namespace Kwex::Valdor

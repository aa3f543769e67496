#pragma once
#include "game/match/scene/BaseMultiplayerGameScene.h"

namespace Kwex::Valdor {

struct CprSceneData final : BaseMultiplayerGameSceneData {
    using BaseMultiplayerGameSceneData::BaseMultiplayerGameSceneData;
    std::string SceneName() const override { return "Cpr"; }
};

/// The bumper race: the first to reach the campfire go on. It has no rule of its own; the course makes it.
class CprScene final : public BaseMultiplayerGameScene {
public:
    static void Describe(TypeBuilder<CprScene>& type);
};

} // namespace Kwex::Valdor

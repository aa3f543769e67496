#pragma once
#include "game/modes/common/survival/SeededGameScene.h"

namespace Kwex::Valdor {

struct MvwSceneData final : BaseMultiplayerGameSceneData {
    using BaseMultiplayerGameSceneData::BaseMultiplayerGameSceneData;

    std::string SceneName() const override { return "Mvw"; }
};

/// Snakes and tortoises: snakes shoot across the floor from one side, ever faster, and only the three tortoises stop them.
class MvwScene final : public SeededGameScene {
public:
    static void Describe(TypeBuilder<MvwScene>& type);
};

} // namespace Kwex::Valdor

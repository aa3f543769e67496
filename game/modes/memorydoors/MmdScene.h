#pragma once
#include "game/modes/common/survival/SeededGameScene.h"

namespace Kwex::Valdor {

struct MmdSceneData final : BaseMultiplayerGameSceneData {
    using BaseMultiplayerGameSceneData::BaseMultiplayerGameSceneData;

    std::string SceneName() const override { return "Mmd"; }
};

/// Memory doors: a monster shows a row of sweets, and then spits walls in which only the door with the next sweet gives way.
class MmdScene final : public SeededGameScene {
public:
    static void Describe(TypeBuilder<MmdScene>& type);
};

} // namespace Kwex::Valdor

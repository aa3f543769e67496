#pragma once
#include "game/modes/common/survival/SeededGameScene.h"

namespace Kwex::Valdor {

struct SwsSceneData final : BaseMultiplayerGameSceneData {
    using BaseMultiplayerGameSceneData::BaseMultiplayerGameSceneData;

    std::string SceneName() const override { return "Sws"; }
};

/// Rising platforms: the flood rises without end, and ever fewer of the pillars that it swallows shoot up again.
class SwsScene final : public SeededGameScene {
public:
    static void Describe(TypeBuilder<SwsScene>& type);

private:
    Task<> GameDidLoad() override;

    ObjectRef<SceneObject> DeathLiquid;
};

} // namespace Kwex::Valdor

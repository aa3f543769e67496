#pragma once
#include "game/modes/common/turns/BaseTurnsGameScene.h"

namespace Kwex::Valdor {

class SupGameManager;

struct SupSceneData final : BaseMultiplayerGameSceneData {
    using BaseMultiplayerGameSceneData::BaseMultiplayerGameSceneData;
    std::string SceneName() const override { return "Sup"; }
};

/// Tiles and coins: five times everyone picks a tile, and then shares its coins with whoever picked the same.
class SupScene final : public BaseTurnsGameScene {
public:
    static void Describe(TypeBuilder<SupScene>& type);

private:
    Task<> GameDidLoad() override;
    BaseOrbisSyncController& InitOrbisSyncController(SceneObject& view) override;

    ObjectRef<Valdor::SupGameManager> SupGameManager;
};

} // namespace Kwex::Valdor

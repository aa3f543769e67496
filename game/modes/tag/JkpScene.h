#pragma once
#include "engine/base/Maths.h"
#include "game/modes/common/turns/BaseTurnsGameScene.h"

namespace Kwex::Valdor {

class JkpGameManager;

struct JkpSceneData final : BaseMultiplayerGameSceneData {
    using BaseMultiplayerGameSceneData::BaseMultiplayerGameSceneData;
    std::string SceneName() const override { return "Jkp"; }
};

/// Rock-paper-scissors tag: five times everyone is dealt a symbol, catches those it beats, and runs from the rest.
class JkpScene final : public BaseTurnsGameScene {
public:
    static void Describe(TypeBuilder<JkpScene>& type);

    using BaseTurnsGameScene::Sync;
    void Sync(Entity& entity, bool destroy) override;

private:
    Task<> GameDidLoad() override;
    BaseOrbisSyncController& InitOrbisSyncController(SceneObject& view) override;
    bool CheckEssentialInfo() const;
    void SendPlayerKnockout(Vector3 position);

    ObjectRef<Valdor::JkpGameManager> JkpGameManager;
    bool HasEssentialInfo = false;
};

} // namespace Kwex::Valdor

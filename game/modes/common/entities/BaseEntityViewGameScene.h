#pragma once
#include "game/match/scene/BaseMultiplayerGameScene.h"

namespace Kwex::Valdor {

class BaseOrbisSyncController;

/// The scene of a mode that is handed the server's entities one by one. It has no game manager of the usual kind: each entity
/// gets an object with a controller, and the scene shows the local player's verdict once.
class BaseEntityViewGameScene : public BaseMultiplayerGameScene {
public:
    static void Describe(TypeBuilder<BaseEntityViewGameScene>& type);

    using BaseMultiplayerGameScene::Sync;
    void Sync(Entity& entity, bool destroy) override;

protected:
    /// Adds the mode's controller to an entity's new object, and gives it what is the mode's own. The scene does the rest.
    virtual BaseOrbisSyncController& InitOrbisSyncController(SceneObject& view) = 0;

    /// When the local player's verdict is first shown.
    virtual void AnalyticsFinishTime(bool /*qualified*/) {}

    Task<> GameDidLoad() override;

    ObjectRef<SceneObject> OrbisEntitiesContainer; ///< from the first entity on

private:
    void GameSync() final;
    BaseOrbisSyncController& ControllerOf(Entity& entity, std::uint32_t serverId);
    void OnQualified(bool isLocalPlayer);
    void OnEliminated(bool isLocalPlayer);
    void OnSpectator(bool isLocalPlayer);
    Routine BeginSpectating();

    std::map<std::uint32_t, ObjectRef<BaseOrbisSyncController>> EntitiesToOrbisEntities; // by server id
    bool IsQualified = false;
    bool IsEliminated = false;
    bool IsSpectator = false;
};

} // namespace Kwex::Valdor

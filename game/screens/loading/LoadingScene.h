/*
 * Declares the loading screen and the data it is opened with. The data carries the game session
 * and party update from whoever opens the screen through to the scene of the round, which is built
 * from both.
 */
#pragma once
#include "engine/assets/AssetRef.h"
#include "framework/scenes/SceneLoadingProgress.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/session/IGameSession.h"
#include "game/widgets/BaseValdorScene.h"

namespace Kwex::Valdor {

class GameModesConfigManager;
class LoadingOverlayController;
class TextController;

// Both references are const, so the screen works with the same session and party update from its
// entrance to the handover.
struct LoadingSceneData final : ISceneData {
    LoadingSceneData(Ref<IGameSession> gameSession, Ref<IPartyUpdate> partyUpdate)
        : GameSession(std::move(gameSession)), PartyUpdate(std::move(partyUpdate))
    {
    }

    std::string SceneName() const override { return "Loading"; }

    const Ref<IGameSession> GameSession;
    const Ref<IPartyUpdate> PartyUpdate; // the one that started the round
};

/// Tells of the round while its scene loads, and is then replaced by it.
class LoadingScene final : public BaseValdorSceneOf<LoadingSceneData> {
public:
    static void Describe(TypeBuilder<LoadingScene>& type);

private:
    Task<> ValdorWillAppear() override;
    Task<> DidAppear() override;
    void OnProgress(SceneLoadingProgress& progress);

    ObjectRef<LoadingOverlayController> LoadingOverlay;
    // The type is qualified because the field bears the same name and would otherwise hide it
    // inside the class.
    AssetRef<Valdor::GameModesConfigManager> GameModesConfigManager;
    ObjectRef<TextController> MedalLabel;
    ObjectRef<SceneObject> MedalContent;
};

} // namespace Kwex::Valdor

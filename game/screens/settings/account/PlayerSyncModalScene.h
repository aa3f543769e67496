#pragma once
#include "game/domain/player/Player.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class PlayerAccountCardController;
class PlayerSyncModalScene;

struct PlayerSyncModalSceneData final : IOverlaySceneData<PlayerSyncModalScene> {
    explicit PlayerSyncModalSceneData(Ref<IPlayerLocal> player) : PlayerLocal(std::move(player)) {}
    std::string SceneName() const override { return "PlayerSyncModal"; }

    Ref<IPlayerLocal> PlayerLocal;
};

/// Shows the account that the device plays with from now on. Its only way out is the restart.
class PlayerSyncModalScene final : public BaseValdorOverlayScene<PlayerSyncModalSceneData> {
public:
    static void Describe(TypeBuilder<PlayerSyncModalScene>& type);

    bool MayBeDismissed() const override { return false; }

private:
    Task<> DidLoad() override;

    ObjectRef<Valdor::PlayerAccountCardController> PlayerAccountCardController;
    ObjectRef<ButtonController> OkButton;
};

} // namespace Kwex::Valdor

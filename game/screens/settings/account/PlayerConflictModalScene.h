#pragma once
#include "game/services/account/IAccountService.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Orbis {
class ToggleGroup;
} // namespace Orbis

namespace Kwex::Valdor {

class ButtonController;
class PlayerAccountCardController;
class PlayerConflictModalScene;

struct PlayerConflictModalSceneData final : IOverlaySceneData<PlayerConflictModalScene> {
    explicit PlayerConflictModalSceneData(Ref<IPlayerSocialConnect> connect) : PlayerSocialConnect(std::move(connect)) {}
    std::string SceneName() const override { return "PlayerConflictModal"; }

    Ref<IPlayerSocialConnect> PlayerSocialConnect;
};

enum class PlayerConflitModalOption { LocalPlayer, LinkedPlayer, Close };

/// The sign-in belongs to another player than this device's: which of the two shall it be?
class PlayerConflictModalScene final : public BaseValdorOverlayScene<PlayerConflictModalSceneData> {
public:
    static void Describe(TypeBuilder<PlayerConflictModalScene>& type);

    /// Answered by the first press that closes it, while it is still there.
    Task<PlayerConflitModalOption> WaitOption() const { return Option.Task(); }

    void OnBackClick() override { CloseWith(PlayerConflitModalOption::Close); }

private:
    Task<> DidLoad() override;
    void CloseWith(PlayerConflitModalOption option);

    ObjectRef<Orbis::ToggleGroup> ToggleGroup;
    ObjectRef<PlayerAccountCardController> CurrentPlayerAccountCardController;
    ObjectRef<PlayerAccountCardController> NewPlayerAccountCardController;
    ObjectRef<ButtonController> CloseButton;
    ObjectRef<ButtonController> AcceptButton;
    ObjectRef<ButtonController> CancelButton;
    TaskSource<PlayerConflitModalOption> Option = NewSource<PlayerConflitModalOption>();
};

} // namespace Kwex::Valdor

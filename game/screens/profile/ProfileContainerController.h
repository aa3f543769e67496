#pragma once
#include "engine/objects/Component.h"
#include "game/services/account/IAccountService.h"

namespace Kwex::Valdor {

class ButtonController;
class ProfileIconController;
class TextController;

/// Who the player is. The own name and avatar can be changed here, and follow the player's pushes.
class ProfileContainerController final : public Component, public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<ProfileContainerController>& type);

    void Init(const IPlayerBasic& player, bool isSelfPlayer);
    void OnPlayerUpdated(const Ref<IPlayerLocal>& player) override { UpdateProfile(*player); }

private:
    void UpdateProfile(const IPlayerBasic& player);
    Task<> OpenAvatarModal();
    Task<> OpenNicknameModal();

    ObjectRef<ProfileIconController> ProfileIcon;
    ObjectRef<SceneObject> EditAvatarButtonParent;
    ObjectRef<ButtonController> EditAvatarButton;
    ObjectRef<TextController> LumoRoadLevelText;
    ObjectRef<TextController> NicknameText;
    ObjectRef<TextController> PowerText;
    ObjectRef<TextController> EditNicknameLabel;
    ObjectRef<ButtonController> EditNicknameButton;
    ObjectRef<SceneObject> EditNicknameButtonParent;
};

} // namespace Kwex::Valdor

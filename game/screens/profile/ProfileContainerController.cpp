#include "game/screens/profile/ProfileContainerController.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/profile/ChangeAvatarScene.h"
#include "game/screens/profile/nickname/NicknameModalScene.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/ProfileIconController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/popups/PopupManager.h"

namespace Kwex::Valdor {

void ProfileContainerController::Describe(TypeBuilder<ProfileContainerController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProfileContainerController");
    type.Base<Component>();
    type.Required("ProfileIcon", &ProfileContainerController::ProfileIcon);
    type.Required("EditAvatarButtonParent", &ProfileContainerController::EditAvatarButtonParent);
    type.Required("EditAvatarButton", &ProfileContainerController::EditAvatarButton);
    type.Required("LumoRoadLevelText", &ProfileContainerController::LumoRoadLevelText);
    type.Required("NicknameText", &ProfileContainerController::NicknameText);
    type.Required("PowerText", &ProfileContainerController::PowerText);
    type.Required("EditNicknameLabel", &ProfileContainerController::EditNicknameLabel);
    type.Required("EditNicknameButton", &ProfileContainerController::EditNicknameButton);
    type.Required("EditNicknameButtonParent", &ProfileContainerController::EditNicknameButtonParent);
}
LIST_TYPE(ProfileContainerController);

void ProfileContainerController::Init(const IPlayerBasic& player, bool isSelfPlayer)
{
    UpdateProfile(player);
    EditAvatarButtonParent->SetActive(isSelfPlayer);
    EditNicknameButtonParent->SetActive(isSelfPlayer);
    EditNicknameLabel->SetTextKey(isSelfPlayer ? TextKey::profile_edit_nickname_label : TextKey::profile_nickname_label);
    if (!isSelfPlayer)
        return;
    EditAvatarButton->SetClick([this] { OpenAvatarModal().Forget(); });
    EditNicknameButton->SetClick([this] { OpenNicknameModal().Forget(); });
    GetService<IAccountService>()->RegisterListener(Ref(this));
}

void ProfileContainerController::UpdateProfile(const IPlayerBasic& player)
{
    NicknameText->SetText(player.Profile->Username);
    PowerText->SetText(std::to_string(player.Power->Value));
    LumoRoadLevelText->SetText(std::to_string(player.Level->CurrentLevel));
    ProfileIcon->SetImage(*player.Profile);
}

Task<> ProfileContainerController::OpenAvatarModal()
{
    const auto screen = co_await GetManager<SceneManager>()->PushOverlay(MakeRef<ChangeAvatarSceneData>(), false);
    const ChangeAvatarSceneResult result = co_await screen->WaitSceneResult();
    if (!result.AvatarChanged || !IsAlive())
        co_return;
    ProfileIcon->SetImage(result.Avatar->Sprite);
    GetPersistentObject<PopupManager>()->ShowText(TextKey::profile_popup_avatar_changed);
}

Task<> ProfileContainerController::OpenNicknameModal()
{
    const bool isFirst = GetService<IAccountService>()->PlayerLocal()->Profile->FirstRename;
    const auto modal = co_await GetManager<SceneManager>()->PushOverlay(
        MakeRef<NicknameModalSceneData>(isFirst, /*isOnboarding=*/false), false);
    const auto result = co_await modal->WaitForExit();
    if (result->NicknameChanged && IsAlive())
        GetPersistentObject<PopupManager>()->ShowText(TextKey::profile_popup_nickname_changed);
}

} // namespace Kwex::Valdor

#include "game/screens/profile/ChangeAvatarScene.h"

#include "engine/objects/SceneObject.h"
#include "engine/tasks/Tasks.h"
#include "engine/widgets/ToggleGroup.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/profile/IAvatarService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/ProfileIconSelectableController.h"

namespace Kwex::Valdor {

void ChangeAvatarScene::Describe(TypeBuilder<ChangeAvatarScene>& type)
{
    type.Name("Kwex.Valdor.Controller.ChangeAvatarScene");
    type.Base<BaseValdorScene>();
    type.Required("BackButton", &ChangeAvatarScene::BackButton);
    type.Required("IconTemplate", &ChangeAvatarScene::IconTemplate);
    type.Required("ToggleGroup", &ChangeAvatarScene::ToggleGroup);
    type.Required("Kinomator", &ChangeAvatarScene::Kinomator);
}
LIST_TYPE(ChangeAvatarScene);

Task<> ChangeAvatarScene::DidLoad()
{
    BackButton->SetClick([this] { OnBackClick(); });
    return CompletedTask();
}

Task<> ChangeAvatarScene::DidAppear()
{
    ShowList().Forget();
    return CompletedTask();
}

Task<> ChangeAvatarScene::ValdorWillDisappear()
{
    Answer.TrySet(SceneResult);
    return Kinomator->PlayAndWait(KinomationPreset::Outro);
}

Task<> ChangeAvatarScene::ShowList()
{
    const auto response = co_await AsyncResponseCaller::Call([this] { return GetService<IAvatarService>()->List(); });
    if (!IsAlive())
        co_return;
    if (response.Fail())
        co_return co_await CloseScene();
    AvatarList = response.Data;
    for (const Ref<Avatar>& avatar : AvatarList->Avatares) {
        const auto icon = Instantiate(IconTemplate, &ToggleGroup->Owner()).Find<ProfileIconSelectableController>();
        icon->Init(avatar, [this](const Ref<Avatar>& picked) { SelectedAvatar = picked; }, ToggleGroup);
        if (avatar->Id == AvatarList->Equipado)
            icon->SetSelected();
    }
}

Task<> ChangeAvatarScene::CloseScene()
{
    if (const Ref<Avatar> picked = std::exchange(SelectedAvatar, nullptr); picked && picked->Id != AvatarList->Equipado) {
        if ((co_await AsyncResponseCaller::Call([this, picked] { return GetService<IAvatarService>()->Update(picked); })).Ok)
            SceneResult = {true, picked};
    }
    if (IsAlive())
        co_await GetManager<SceneManager>()->CloseOverlay(Ref(this));
}

} // namespace Kwex::Valdor

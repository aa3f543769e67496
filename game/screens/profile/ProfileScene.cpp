#include "game/screens/profile/ProfileScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/player/GameRecords.h"
#include "game/domain/player/PlayerStats.h"
#include "game/screens/ShareButtonController.h"
#include "game/screens/profile/AddFriendController.h"
#include "game/screens/profile/FriendCodeController.h"
#include "game/screens/profile/ProfileContainerController.h"
#include "game/screens/profile/RecordsController.h"
#include "game/screens/profile/StatsContainerController.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/profile/IProfileService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void ProfileScene::Describe(TypeBuilder<ProfileScene>& type)
{
    type.Name("Kwex.Valdor.Controller.ProfileScene");
    type.Base<BaseValdorScene>();
    type.Required("BackButton", &ProfileScene::BackButton);
    type.Required("TitleText", &ProfileScene::TitleText);
    type.Required("RecordText", &ProfileScene::RecordText);
    type.Required("KinomatorScene", &ProfileScene::KinomatorScene);
    type.Required("KinomatorProfileInfo", &ProfileScene::KinomatorProfileInfo);
    type.Required("ShareButton", &ProfileScene::ShareButton);
    type.Required("ProfileContainerController", &ProfileScene::ProfileContainerController);
    type.Required("StatsContainerController", &ProfileScene::StatsContainerController);
    type.Required("RecordsController", &ProfileScene::RecordsController);
    type.Required("AddFriendController", &ProfileScene::AddFriendController);
    type.Required("FriendCodeController", &ProfileScene::FriendCodeController);
}
LIST_TYPE(ProfileScene);

bool ProfileScene::IsLocal() const
{
    return GetService<IAccountService>()->PlayerLocal()->IsSelf(SceneData()->Id);
}

Task<> ProfileScene::DidLoad()
{
    TitleText->SetTextKey(IsLocal() ? TextKey::profile_title_player : TextKey::profile_title_other);
    RecordText->SetTextKey(IsLocal() ? TextKey::records_title : TextKey::records_other);
    BackButton->SetClick([this] { OnBackClick(); });
    ShareButton->Init(ShareType::Profile);
    return CompletedTask();
}

Task<> ProfileScene::DidAppear()
{
    if (IsLocal())
        InitControllers(*GetService<IAccountService>()->PlayerLocal());
    else
        FetchAndShow().Forget();
    return CompletedTask();
}

Task<> ProfileScene::FetchAndShow()
{
    const auto response
        = co_await AsyncResponseCaller::Call([this, id = SceneData()->Id] { return GetService<IProfileService>()->Get(id); });
    if (!IsAlive())
        co_return;
    if (response.Fail())
        co_return OnBackClick();
    InitControllers(*response.Data);
}

void ProfileScene::InitControllers(const PlayerBasic& player)
{
    const Ref<GameRecords> records = player.Stats->GameRecords ? player.Stats->GameRecords : MakeRef<GameRecords>();
    KinomatorProfileInfo->PlayAnimation(KinomationPreset::Intro);
    RecordsController->Init(*records);
    ProfileContainerController->Init(player, IsLocal());
    GetService<IValdorAnalyticsService>()->NavScreenProfileOpened(
        SceneData()->Id, NameOf(SceneData()->SourceElement), SceneData()->PreviousSourceScene, records->AllUnseen() > 0);
    if (IsLocal()) // the rows are drawn: their stars stay for this visit
        GetService<IProfileService>()->SetAllRecordsSeen();
    StatsContainerController->Init(*player.Stats);
    AddFriendController->Init(player.Id, IsLocal());
    FriendCodeController->Init(IsLocal());
}

void ProfileScene::OnBackClick()
{
    GetManager<SceneManager>()->CloseOverlay(Ref(this)).Forget();
}

} // namespace Kwex::Valdor

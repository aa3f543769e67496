/*
 * Runs the friends overlay in two stages. DidLoad wires the buttons and the parts that need no
 * reply from the server, and DidAppear starts the request for the lists. When the reply arrives,
 * the lists are initialised and the opening is reported to analytics, so an opening whose request
 * fails isn't reported. The party button depends on where the scene was opened from.
 */
#include "game/screens/friends/FriendsScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/ShareButtonController.h"
#include "game/screens/friends/FriendsListController.h"
#include "game/screens/friends/FriendsPlayerInfoController.h"
#include "game/screens/friends/FriendsSearchController.h"
#include "game/screens/friends/InvitesListController.h"
#include "game/screens/friends/TabNavController.h"
#include "game/screens/party/PartySceneData.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/analytics/ExtraParams.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/analytics/ReportWords.h"
#include "game/services/config/IConfigService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void FriendsScene::Describe(TypeBuilder<FriendsScene>& type)
{
    type.Name("Kwex.Valdor.Controller.FriendsScene");
    type.Base<BaseValdorModal>();
    type.Required("CloseButton", &FriendsScene::CloseButton);
    type.Required("PartyButton", &FriendsScene::PartyButton);
    type.Required("DiscordButton", &FriendsScene::DiscordButton);
    type.Required("TabNavController", &FriendsScene::TabNavController);
    type.Required("SearchController", &FriendsScene::SearchController);
    type.Required("FriendsListController", &FriendsScene::FriendsListController);
    type.Required("FriendsPlayerInfoController", &FriendsScene::FriendsPlayerInfoController);
    type.Required("InvitesListController", &FriendsScene::InvitesListController);
    type.Required("ShareButtonController", &FriendsScene::ShareButtonController);
}
LIST_TYPE(FriendsScene);

Task<> FriendsScene::DidLoad()
{
    CloseButton->SetClick([this] { Close(); });
    PartyButton->SetClick([this] { OnClickPartyButton(); });
    DiscordButton->SetClick([this] { OnClickDiscordButton(); });
    ShareButtonController->Init(ShareType::FriendshipCode);
    TabNavController->Init();
    // FriendsListController and InvitesListController are left out here because they wait for the
    // reply in LoadLists.
    SearchController->Init();
    FriendsPlayerInfoController->Init();
    return CompletedTask();
}

Task<> FriendsScene::DidAppear()
{
    // The request isn't awaited, so the scene finishes appearing while the lists are still
    // loading.
    LoadLists().Forget();
    return CompletedTask();
}

Task<> FriendsScene::LoadLists()
{
    const Ref<IFriendshipService> service = GetService<IFriendshipService>();
    // The lambda holds its own reference to the service, so it doesn't depend on this function's
    // locals.
    const auto response = co_await AsyncResponseCaller::Call([service] { return service->ListFriendship(); });
    // The player can close the scene while the request runs, so this check comes before any member
    // is touched.
    if (!IsAlive())
        co_return;
    // Without the lists the scene has nothing to fill them with, so a failed request closes it.
    if (response.Fail())
        co_return Close();
    FriendsListController->Init(response.Data->Friends);
    InvitesListController->Init();
    // The search stops at the first friend who is online, and an empty list gives false. Analytics
    // receives this flag together with the number of open invites.
    const bool isOneOnline = std::ranges::any_of(response.Data->Friends,
        [&service](const Ref<IPlayerSummary>& each) { return service->OnlineFriends().contains(each->Id); });
    GetService<IValdorAnalyticsService>()->NavScreenFriendsOpened({static_cast<int>(response.Data->Invites.size()), isOneOnline});
}

void FriendsScene::OnClickPartyButton()
{
    // A player who came from the party only needs this overlay closed. Opening the party again
    // would put a second one on top.
    if (SceneData()->SourceScene == SourceScene::Party)
        return Close();
    // Friends is passed as the source, so the party scene knows where it was opened from.
    const auto party = MakeRef<PartySceneData>(PartyAnalyticsSourceElement::PartyNavigation, SourceScene::Friends);
    GetManager<SceneManager>()->OpenOverlay(party).Forget();
}

void FriendsScene::OnClickDiscordButton()
{
    // The address is read from the configuration once, so analytics reports the same one that was
    // opened.
    const std::string url = GetService<IConfigService>()->Config()->Global.SocialNetwork.Discord;
    BaseScene::OpenUrl(url);
    GetService<IValdorAnalyticsService>()->AppExternNavigation(ExternalNavigationOrigin::DiscordFriends, url);
}

} // namespace Kwex::Valdor

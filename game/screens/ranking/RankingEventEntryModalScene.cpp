#include "game/screens/ranking/RankingEventEntryModalScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/ranking/PlayerRanking.h"
#include "game/domain/ranking/RankingConfig.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/screens/shop/ShopSceneData.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/CountDownTo.h"
#include "game/widgets/TextController.h"
#include "game/widgets/popups/PopupManager.h"
#include "game/widgets/ranking/RankingEventTheme.h"
#include "game/widgets/ranking/RankingEventThemeController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

static bool IsShortOfEntryPrice(const PlayerBank& bank, const Cost& price)
{
    return (price.Type == CostType::Coins && bank.Coins < price.Offer)
        || (price.Type == CostType::Gems && bank.Gems < price.Offer);
}

void RankingEventEntryModalScene::Describe(TypeBuilder<RankingEventEntryModalScene>& type)
{
    type.Name("Kwex.Valdor.Controller.Ranking.RankingEventEntryModalScene");
    type.Base<BaseValdorModal>();
    type.Required("TitleText", &RankingEventEntryModalScene::TitleText);
    type.Required("DescriptionText", &RankingEventEntryModalScene::DescriptionText);
    type.Required("CountdownText", &RankingEventEntryModalScene::CountdownText);
    type.Required("CostText", &RankingEventEntryModalScene::CostText);
    type.Required("CloseArea", &RankingEventEntryModalScene::CloseArea);
    type.Required("CloseButton", &RankingEventEntryModalScene::CloseButton);
    type.Required("InfoButton", &RankingEventEntryModalScene::InfoButton);
    type.Required("JoinButton", &RankingEventEntryModalScene::JoinButton);
    type.Required("JoinLayoutChanger", &RankingEventEntryModalScene::JoinLayoutChanger);
    type.Required("ThemeController", &RankingEventEntryModalScene::ThemeController);
    type.Required("ThemeManager", &RankingEventEntryModalScene::ThemeManager);
}
LIST_TYPE(RankingEventEntryModalScene);

TopBarConfig RankingEventEntryModalScene::TopBarConfig() const
{
    return {{}, {/*hasCoinsButton=*/true, /*hasGemsButton=*/true, /*enabled=*/true}, /*enabled=*/true};
}

Task<> RankingEventEntryModalScene::DidLoad()
{
    Ranking = SceneData()->ConfigService->Config()->RankingConfig;
    const RankingEventTheme& theme = ThemeManager->GetTheme(SceneData()->RankingService->PlayerRanking()->Theme);
    ThemeController->Init(theme);
    TitleText->SetText(Ranking->EventName);
    DescriptionText->SetTextKey(theme.EntryDescription);
    CloseArea->SetDisableAfterClick([this] { OnBackClick(); });
    CloseButton->SetDisableAfterClick([this] { OnBackClick(); });
    JoinButton->SetDisableAfterClick([this] { JoinEvent().Forget(); });
    InfoButton->SetClick([this] {
        GetManager<SceneManager>()->OpenOverlay(MakeRef<RankingEventInfoModalSceneData>(Ranking->EventName)).Forget();
    });
    ShowCost();
    StartRoutine(EndCountdown());
    GetService<IValdorAnalyticsService>()->NavModalEventOpened(Ranking->Id);
    SceneData()->RankingService->SetRankingSeen();
    return CompletedTask();
}

void RankingEventEntryModalScene::ShowCost()
{
    const Cost& price = Ranking->Join;
    if (price.Value == 0)
        return JoinLayoutChanger->ChangeTo("Free");
    JoinLayoutChanger->ChangeTo(price.Type == CostType::Coins ? "PriceCoins" : "PriceGems");
    CostText->SetText(fmt::to_string(price.Value));
}

Routine RankingEventEntryModalScene::EndCountdown()
{
    co_await CountDownTo(Ranking->JoinLimit, CountdownText);
    JoinButton->SetInteractable(false);
}

Task<> RankingEventEntryModalScene::JoinEvent()
{
    const Ref<IValdorAnalyticsService> analytics = GetService<IValdorAnalyticsService>();
    // Who can't pay may have done so already, in an attempt whose answer was lost.
    const bool isShort = IsShortOfEntryPrice(*GetService<IAccountService>()->PlayerLocal()->Bank, Ranking->Join);
    const auto ask
        = [isShort, service = SceneData()->RankingService] { return isShort ? service->RankingGet() : service->RankingJoin(); };
    const auto response = co_await AsyncResponseCaller::Call(ask, {.ShowErrorModal = !isShort});
    if (isShort && (response.Fail() || !response.Data->IsJoined))
        co_return GetPersistentObject<PopupManager>()->ShowText(TextKey::event_ranking_entry_modal_not_enought_currency);
    if (response.Fail())
        co_return;
    analytics->EventJoined(Ranking->Id, Ranking->Join.Type, Ranking->Join.Offer);
    if (IsAlive())
        CloseScene(/*isJoined=*/true);
}

void RankingEventEntryModalScene::CloseScene(bool isJoined)
{
    SceneResult = MakeRef<RankingEventEntrySceneDataResult>(isJoined);
    GetManager<SceneManager>()->CloseOverlay(Ref(this), SceneResult).Forget();
}

void RankingEventEntryModalScene::LeaveForShop()
{
    SceneResult = MakeRef<RankingEventEntrySceneDataResult>(/*isJoined=*/false);
    GetManager<SceneManager>()->CloseOverlay(Ref(this), MakeRef<OpenShopSceneDataResult>()).Forget();
}

} // namespace Kwex::Valdor

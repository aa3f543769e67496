#include "game/screens/ranking/RankingEventScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/ranking/PlayerRanking.h"
#include "game/screens/ShareButtonController.h"
#include "game/screens/ranking/RankingEventController.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/CountDownTo.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void RankingEventScene::Describe(TypeBuilder<RankingEventScene>& type)
{
    type.Name("Kwex.Valdor.Controller.Ranking.RankingEventScene");
    type.Base<BaseValdorModal>();
    type.Required("TitleText", &RankingEventScene::TitleText);
    type.Required("DescriptionText", &RankingEventScene::DescriptionText);
    type.Required("EndCountdownText", &RankingEventScene::EndCountdownText);
    type.Required("LeaveButton", &RankingEventScene::LeaveButton);
    type.Required("InfoButton", &RankingEventScene::InfoButton);
    type.Required("ShareButton", &RankingEventScene::ShareButton);
    type.Required("Board", &RankingEventScene::Board);
    type.Required("ThemeManager", &RankingEventScene::ThemeManager);
}
LIST_TYPE(RankingEventScene);

Task<> RankingEventScene::DidLoad()
{
    Ranking = SceneData()->ConfigService->Config()->RankingConfig;
    const RankingEventTheme& theme = ThemeManager->GetTheme(SceneData()->RankingService->PlayerRanking()->Theme);
    TitleText->SetText(Ranking->EventName);
    DescriptionText->SetTextKey(theme.Description);
    LeaveButton->SetClick([this] { OnBackClick(); });
    InfoButton->SetClick([this] {
        GetManager<SceneManager>()->OpenOverlay(MakeRef<RankingEventInfoModalSceneData>(Ranking->EventName)).Forget();
    });
    Board->Init(theme, *Ranking);
    StartRoutine(CountDownTo(Ranking->End, EndCountdownText));
    ShareButton->Init(ShareType::RankingEvent);
    return CompletedTask();
}

Task<> RankingEventScene::DidAppear()
{
    LoadBoard().Forget();
    return CompletedTask();
}

Task<> RankingEventScene::LoadBoard()
{
    const Ref<IRankingService> service = SceneData()->RankingService;
    const auto response = co_await AsyncResponseCaller::Call([service] { return service->RankingList(); });
    if (!IsAlive())
        co_return;
    if (response.Fail())
        co_return Close();
    Board->InitRankingProfiles(*response.Data, GetService<IAccountService>()->PlayerLocal()->Id, *service, Ranking->MaxPlayers);
}

} // namespace Kwex::Valdor

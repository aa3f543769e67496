#include "game/screens/home/HomePrompts.h"

#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/ranking/PlayerRanking.h"
#include "game/screens/matchresult/MatchResultSceneData.h"
#include "game/screens/news/NewsSceneData.h"
#include "game/screens/onboarding/OnboardingController.h"
#include "game/screens/ranking/RankingEventEntryModalScene.h"
#include "game/screens/rateus/RateUsScene.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/ReportWords.h"
#include "game/services/news/INewsService.h"
#include "game/services/onboarding/IOnboardingService.h"
#include "game/services/ranking/IRankingService.h"
#include "game/services/rateus/IRateUsService.h"
#include "game/widgets/topbar/TopBarController.h"

namespace Kwex::Valdor {

Task<> HomePrompts::ShowAll()
{
    if (!IsAllowed() || GetService<IOnboardingService>()->ShouldStartFirstMatch())
        co_return;
    const ObjectRef<OnboardingController> tutorials = GetPersistentObject<OnboardingController>();
    co_await tutorials->TryStartNicknameOnboarding();
    if (!IsAllowed()
        || co_await tutorials->TryStartHomeLumoRoadOnboarding(GetPersistentObject<TopBarController>()->LumoRoadBarController))
        co_return;
    bool wasShown = co_await TryShowRateUsModal();
    if (IsAllowed())
        wasShown |= co_await TryShowRankingResult();
    if (IsAllowed())
        wasShown |= co_await TryShowRankingEvent();
    if (IsAllowed() && !wasShown)
        co_await TryShowImportantNews();
}

Task<bool> HomePrompts::TryShowRateUsModal()
{
    const auto match = Home->TryGetSceneDataResult<MatchResultSceneDataResult>();
    if (!match || !match->PlayerMatchResult || !GetService<IRateUsService>()->ShouldShow(*match->PlayerMatchResult))
        co_return false;
    co_return co_await Show(MakeRef<RateUsSceneData>(), Backdrop::None);
}

/// An event that is still running counts as shown, and so keeps the news away.
Task<bool> HomePrompts::TryShowRankingResult()
{
    const Ref<IRankingService> ranking = GetService<IRankingService>();
    Ref<PlayerRanking> standing = ranking->PlayerRanking();
    if (!standing->IsJoined)
        co_return false;
    if (ranking->IsRankingFinished()) {
        co_await GetManager<SceneManager>()->WhenIdle();
        if (!IsAllowed())
            co_return false;
        const auto refresh = [ranking] { return ranking->RankingGet(); };
        const auto response = co_await AsyncResponseCaller::Call(refresh);
        if (response.Fail())
            co_return false;
        standing = response.Data;
    }
    if (standing->Completed())
        co_await Show(MakeRef<RankingEventEndModalSceneData>(), Backdrop::None);
    co_return true;
}

Task<bool> HomePrompts::TryShowRankingEvent()
{
    if (!GetService<IRankingService>()->CanShowRankingEvent()
        || !GetService<IAccountService>()->PlayerLocal()->Feature->IsRankingUnlocked())
        co_return false;
    co_await OpenRankingModal();
    co_return true;
}

Task<> HomePrompts::OpenRankingModal()
{
    if (!GetService<IRankingService>()->PlayerRanking()->IsJoined) {
        const ObjectRef<SceneManager> navigation = GetManager<SceneManager>();
        co_await navigation->WhenIdle();
        if (!IsAllowed())
            co_return;
        const Ref<RankingEventEntryModalScene> entry
            = co_await navigation->PushOverlay(MakeRef<RankingEventEntryModalSceneData>(), /*withVisibleOverlay=*/false);
        const auto result = co_await entry->WaitForExit(); // the modal's own: another overlay may lie between it and home
        if (!result || !result->IsJoined)
            co_return;
    }
    Show(MakeRef<RankingSceneData>(), Backdrop::Dimmed).Forget();
}

Task<> HomePrompts::TryShowImportantNews()
{
    if (GetService<INewsService>()->ShouldShowImportantNews())
        Show(MakeRef<NewsSceneData>(NewsSourceElement::AutomaticallyOpened), Backdrop::Dimmed).Forget();
    return CompletedTask();
}

Task<bool> HomePrompts::Show(Ref<ISceneData> overlay, Backdrop backdrop)
{
    const ObjectRef<SceneManager> navigation = GetManager<SceneManager>();
    co_await navigation->WhenIdle();
    if (!IsAllowed())
        co_return false;
    co_await navigation->ShowOverlay(overlay, backdrop == Backdrop::Dimmed);
    co_return true;
}

} // namespace Kwex::Valdor

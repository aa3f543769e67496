/*
 * Leads the parts of the result card: currencies, medals, daily bar, ad offer and home button.
 * Init fills them and connects their events, so that medals feed the counters without knowing
 * them. The show then comes in three calls in a fixed order: Show, PlayUfoAnimations and
 * ShowAfterUfos, with the caller leaving time between the last two for the icons to fly.
 * ShowImmediately stands in for all three and opens no prizes.
 */
#include "game/screens/matchresult/ResultAreaController.h"

#include "engine/tasks/Tasks.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorSequencer.h"
#include "game/domain/match/MatchResult.h"
#include "game/domain/match/PlayerMatchResult.h"
#include "game/domain/rewards/GameContent.h"
#include "game/screens/matchresult/BackToHomeButtonController.h"
#include "game/screens/matchresult/MatchResultCurrenciesController.h"
#include "game/screens/matchresult/MedalAreaController.h"
#include "game/screens/matchresult/RecordTagController.h"
#include "game/screens/matchresult/WatchAdController.h"
#include "game/screens/rewards/RevealGrant.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/TextController.h"
#include "game/widgets/medals/DailyMedalBarController.h"
#include "game/widgets/ranking/RankingEventTheme.h"

namespace Kwex::Valdor {

// A rest before prizes or the ad offer come up, taken when at least one medal was shown.
static constexpr TimeSpan RestAfterMedals = TimeSpan::FromMilliseconds(1500);

void ResultAreaController::Describe(TypeBuilder<ResultAreaController>& type)
{
    type.Name("Kwex.Valdor.Controller.ResultAreaController");
    type.Base<Component>();
    type.Required("BackToHomeButtonController", &ResultAreaController::BackToHomeButtonController);
    type.Required("CurrenciesController", &ResultAreaController::CurrenciesController);
    type.Required("WatchAdController", &ResultAreaController::WatchAdController);
    type.Required("MedalAreaController", &ResultAreaController::MedalAreaController);
    type.Required("DailyMedalBarController", &ResultAreaController::DailyMedalBarController);
    type.Member("ResultAreaRecordTags", &ResultAreaController::ResultAreaRecordTags);
    type.Required("LayoutChanger", &ResultAreaController::LayoutChanger);
    type.Required("RoundText", &ResultAreaController::RoundText);
    type.Required("KinomatorSequencer", &ResultAreaController::KinomatorSequencer);
}
LIST_TYPE(ResultAreaController);

void ResultAreaController::Init(const MatchResult& matchResult, const RankingEventTheme& theme)
{
    GrantedProducts prizes;
    prizes.CloudDropContents = matchResult.GetDailyMedalPrize();
    // Wrapped now and kept until the icons have flown, when TryOpenCloudDrops reveals it.
    DailyMedalPrizes = MakeRef<GameContent>(std::move(prizes));

    BackToHomeButtonController->Init();
    LayoutChanger->ChangeTo(NameOf(matchResult.GetLayout()));
    MedalAreaController->Init(matchResult, theme);
    SetTitle(matchResult.IsWinner(), matchResult.RoundNumberEliminated());
    CurrenciesController->Init(matchResult, theme);
    DailyMedalBarController->Init(matchResult.ShowDailyMedalReceived());
    // Follows the bar's own Init, because the ad controller is handed the bar.
    WatchAdController->Init(*DailyMedalBarController);
    ConnectParts();
    // The tags tell of the first round alone. Without a result for it they are left as they are.
    if (const Ref<EndRoundResult> round = matchResult.GetRoundResult(0))
        for (const auto& tag : ResultAreaRecordTags)
            tag->Init(*round);
}

void ResultAreaController::ConnectParts()
{
    MedalAreaController->OnCollectedRankingPoints.Subscribe(
        *CurrenciesController, &MatchResultCurrenciesController::RankingPointsReceived);
    // The handlers return nothing to wait on, so the bar's animations run on their own and the
    // icons don't wait for them.
    MedalAreaController->OnCollectedDailyMedalBar.Subscribe(
        *this, [this] { DailyMedalBarController->PlayMilestonesAnimation().Forget(); });
    WatchAdController->OnWatchedAds.Subscribe(*this, [this] { DailyMedalBarController->AnimateAfterWatchAd().Forget(); });
    WatchAdController->OnCloudDropBonusReceived.Subscribe(*this, [this] { DailyMedalBarController->TryHideCloudDrops(); });
}

void ResultAreaController::SetTitle(bool isWinner, int roundNumberEliminated)
{
    // Ordered by round, first to third; a new text must be added in its place.
    static constexpr std::array ByRound{TextKey::reward_screen_classified_first_round,
        TextKey::reward_screen_classified_second_round, TextKey::reward_screen_classified_third_round};
    if (isWinner)
        RoundText->SetTextKey(TextKey::reward_screen_1st_place);
    else if (roundNumberEliminated >= 1 && roundNumberEliminated <= std::ssize(ByRound))
        RoundText->SetTextKey(ByRound[roundNumberEliminated - 1]);
    else
        RoundText->SetTextKey(TextKey::reward_screen_title);
}

Task<> ResultAreaController::Show()
{
    // Before the intro, so that the card comes in with an empty ranking counter and the full total
    // isn't seen first.
    CurrenciesController->Show();
    co_await KinomatorSequencer->PlayAndWait(KinomationPreset::Intro);
    co_await MedalAreaController->Show();
    // After the medals have arrived, and for layouts that use them; the bar must stand before
    // icons fly to it.
    if (MedalAreaController->UseMedals())
        DailyMedalBarController->Show();
}

Task<> ResultAreaController::PlayUfoAnimations()
{
    // Reads the milestone at the call, after Show has run, and passes it on so the medals can tell
    // whether progress is left.
    return MedalAreaController->TryAnimationPoints(DailyMedalBarController->ShownMilestone());
}

Task<> ResultAreaController::ShowAfterUfos()
{
    if (MedalAreaController->HasMedals())
        co_await Delay(RestAfterMedals, Lifetime());
    co_await TryOpenCloudDrops();
    // Without medals or without an offer the way home opens here. With an offer it stays closed
    // while the extra milestones play, and MatchResultController opens it once this task is over.
    if (!MedalAreaController->UseMedals() || !WatchAdController->CanShowAdOffer())
        co_return ShowWayHome();
    WatchAdController->Show();
    co_await DailyMedalBarController->PlayExtraMilestonesAnimation();
}

Task<> ResultAreaController::TryOpenCloudDrops()
{
    // Nothing to open: the bar keeps what it shows and isn't updated.
    if (!DailyMedalPrizes->HasContainer())
        co_return;
    // Waits until the reveal is over; the bar then lets go of the opened drops, moves to its
    // milestone and may show the remaining time.
    co_await RevealGrant(DailyMedalPrizes, ProductReceivedOrigin::Unknown);
    DailyMedalBarController->TryHideCloudDrops();
    DailyMedalBarController->UpdateMilestone();
    DailyMedalBarController->TryShowRemainingTime();
}

Task<> ResultAreaController::ShowImmediately()
{
    // The medals, the bar and the ad part follow once the card is in. The currencies aren't
    // touched, so the ranking counter keeps the total from Init.
    co_await KinomatorSequencer->PlayAndWait(KinomationPreset::IntroNegative);
    MedalAreaController->ShowMedalsImmediately();
    DailyMedalBarController->ShowImmediately();
    WatchAdController->ShowImmediately();
}

// Called from ShowAfterUfos and again from the end of MatchResultController's show, so the button
// must bear being shown twice.
void ResultAreaController::ShowWayHome()
{
    BackToHomeButtonController->ShowImmediately();
}

} // namespace Kwex::Valdor

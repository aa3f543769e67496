/*
 * Builds a medal for each round and runs them as a row, first their arrival and then the icons
 * they send. Init decides whether the match uses medals; if not, the list stays empty and the
 * later calls have nothing to loop over. Arrivals of icons come back through callbacks, which turn
 * into the two events the result area listens to.
 */
#include "game/screens/matchresult/MedalAreaController.h"

#include "framework/application/Lookups.h"
#include "game/domain/match/MatchResult.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerParts.h"
#include "game/screens/matchresult/MedalResultController.h"
#include "game/screens/matchresult/MedalTooltipController.h"
#include "game/services/account/IAccountService.h"

#include <algorithm>

namespace Kwex::Valdor {

// Asked of each medal that sends to the daily bar. It is an amount of icons, not of progress.
static constexpr int DailyMedalIcons = 10;

void MedalAreaController::Describe(TypeBuilder<MedalAreaController>& type)
{
    type.Name("Kwex.Valdor.Controller.MedalAreaController");
    type.Base<Component>();
    type.Required("MedalTooltipController", &MedalAreaController::MedalTooltipController);
    type.Required("MedalPrefab", &MedalAreaController::MedalPrefab);
    type.Required("MedalHolder", &MedalAreaController::MedalHolder);
    type.Member("TimeBetweenMedals", &MedalAreaController::TimeBetweenMedals);
}
LIST_TYPE(MedalAreaController);

void MedalAreaController::Init(const MatchResult& matchResult, const RankingEventTheme& theme)
{
    IsUsed = matchResult.GetLayout() == MatchResultLayout::Rounds;
    HasRankingPointsCurrency = matchResult.ShowRankingPointCurrency();
    // IsUsed stands in the loop's condition, so other layouts create no medals at all.
    for (int round = 0; IsUsed && round < matchResult.TotalRounds(); round++) {
        const auto medal = Instantiate(MedalPrefab, MedalHolder.Get()).Find<MedalResultController>();
        medal->Init(matchResult, round, theme);
        medal->OnShowTooltip.Subscribe(*MedalTooltipController, &Valdor::MedalTooltipController::Show);
        Medals.push_back(medal);
    }
}

bool MedalAreaController::HasMedals() const
{
    // False until Show has run: the immediate way doesn't mark medals as shown.
    return std::ranges::any_of(Medals, [](const auto& medal) { return medal->HasMedal(); });
}

Task<> MedalAreaController::Show()
{
    std::vector<Task<>> arrivals;
    for (const auto& medal : Medals) {
        // Pauses before each medal but the first, and doesn't wait for the previous one to finish.
        // With a pause of 0.5 seconds, three medals start at 0, 0.5 and 1 second; WhenAll then
        // waits for the slowest.
        if (medal != Medals.front())
            co_await Pause();
        arrivals.push_back(medal->Show());
    }
    co_await WhenAll(std::move(arrivals));
}

void MedalAreaController::ShowMedalsImmediately()
{
    for (const auto& medal : Medals)
        medal->ShowMedalImmediately();
}

Task<> MedalAreaController::TryAnimationPoints(int currentMilestone)
{
    const Ref<PlayerDailyMedalProgress> progress = GetService<IAccountService>()->PlayerLocal()->DailyMedalProgress;
    for (const auto& medal : Medals) {
        if (medal != Medals.front())
            co_await Pause();
        // The medal's worth is copied into the callback, so the counter gets the full worth when
        // the first icon lands.
        if (HasRankingPointsCurrency)
            medal->PlayRankingPointsAnimation([this, points = medal->RankingPoints()] { OnCollectedRankingPoints(points); });
        // Without progress data, or with the milestones completed, no icons leave for the daily
        // bar; ranking points fly regardless.
        if (progress && !progress->AllMilestonesCompleted(currentMilestone))
            medal->PlayDailyMedalPointsAnimation(DailyMedalIcons, [this] { CollectDailyMedal(); });
    }
}

void MedalAreaController::CollectDailyMedal()
{
    // exchange returns the old flag while setting it: the first arrival finds false and raises the
    // event, later ones from other medals find true and do nothing.
    if (!std::exchange(IsInvokeCollectedDailyMedal, true))
        OnCollectedDailyMedalBar();
}

} // namespace Kwex::Valdor

#include "game/services/rateus/RateUsService.h"

#include "framework/logging/Log.h"
#include "framework/phone/review/ReviewManager.h"
#include "framework/settings/Settings.h"
#include "framework/storage/DatabaseManager.h"
#include "game/domain/config/Config.h"
#include "game/domain/player/PlayerStats.h"
#include "game/domain/settings/RateUs.h"
#include "game/services/ApplicationService.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/config/IConfigService.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

static std::string RateUsLine(std::string_view name, int value)
{
    return fmt::format("{}: \"{}\".\n", name, value);
}

static std::string RateUsLine(std::string_view name, bool value)
{
    return fmt::format("{}: \"{}\".\n", name, value ? "True" : "False");
}

void RateUsService::LoadOrCreate()
{
    Prompts = DatabaseManager->Load<RateUs>();
    if (!Prompts)
        Prompts = MakeRef<RateUs>();
}

bool RateUsService::ShouldShow(const PlayerMatchResult& playerMatchResult) const
{
    const RateUsConfig config = GetService<IConfigService>()->Config()->Global.RateUs;
    const Ref<PlayerStats> stats = Stats();
    const bool shouldShow = Prompts->ShouldShow(config, *stats, playerMatchResult);

    std::string report = "[RATE US]\n";
    report += RateUsLine("RateUs.ShouldShow", shouldShow);
    report += RateUsLine("RateUs.AcceptedOrDeniedToRate", Prompts->AcceptedOrDeniedToRate);
    report += RateUsLine("RateUs.TimesShowed", Prompts->TimesShowed);
    report += RateUsLine("RateUs.MatchesCompletedOnLastShow", Prompts->MatchesCompletedOnLastShow) + '\n';
    report += RateUsLine("Config.Enabled", config.Enabled);
    report += RateUsLine("Config.RatingMatchesCompleted", config.RatingMatchesCompleted);
    report += RateUsLine("Config.RatingDaysPlayed", config.RatingDaysPlayed);
    report += RateUsLine("Config.RatingMatchesInterval", config.RatingMatchesInterval) + '\n';
    report += RateUsLine("PlayerMatchResult.RoundResults.Count", static_cast<int>(playerMatchResult.RoundResults.size()));
    report += RateUsLine("PlayerMatchResult.TotalRounds", playerMatchResult.TotalRounds) + '\n';
    report += RateUsLine("PlayerStats.TotalMatches", stats->TotalMatches);
    report += RateUsLine("PlayerStats.TotalDaysPlayed", stats->TotalDaysPlayed);
    Tamber::Log::I(this, report);
    return shouldShow;
}

void RateUsService::OnShow()
{
    Prompts->OnShow(*Stats());
    DatabaseManager->StoreLater(Prompts);
    GetService<IValdorAnalyticsService>()->NavModalRateUsOpened();
}

void RateUsService::OnAcceptedOrDeniedToRate(bool accepted)
{
    Prompts->OnAcceptedOrDeniedToRate();
    DatabaseManager->StoreLater(Prompts);
    if (accepted)
        OpenReview();
    GetService<IValdorAnalyticsService>()->RateUsAnswered(accepted);
}

void RateUsService::OpenReview() const
{
    if (const auto review = GetPluginManager<Tamber::IReviewManager>(); review->Supported())
        review->ShowDialog().Forget();
    else
        GetService<IApplicationService>()->OpenUrl(TamberSettings->StoreUrl);
}

Ref<PlayerStats> RateUsService::Stats() const
{
    return GetService<IAccountService>()->PlayerLocal()->Stats;
}

} // namespace Kwex::Valdor

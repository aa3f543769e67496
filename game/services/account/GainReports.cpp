#include "game/services/account/GainReports.h"

#include "game/domain/abilities/PlayerAbilities.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/wire/player/PlayerInfoNotification.h"

namespace Kwex::Valdor {

namespace {

void ReportCurrencies(IValdorAnalyticsService& analytics, const PlayerParts& player, const PlayerParts& push,
    const Wire::PlayerInfoNotification& message)
{
    using enum CurrencyReceivedType;
    const auto report = [&](CurrencyReceivedType type, int amount, const std::string& origin) {
        if (amount > 0)
            analytics.CurrencyReceived(type, amount, origin);
    };
    if (push.Level)
        report(LumoPoints, player.Level->CalculateReceivedLumoPoints(*push.Level), message.Level->LastSourceReward);

    // The bank's source tells that something was paid out, and so stands for the cards too.
    if (!push.Bank || message.Bank->LastSourceReward.empty())
        return;
    report(Coins, push.Bank->Coins - player.Bank->Coins, message.Bank->LastSourceReward);
    report(Gems, push.Bank->Gems - player.Bank->Gems, message.Bank->LastSourceReward);
    if (push.Abilities && player.Abilities)
        report(Cards, player.Abilities->CalculateReceivedCards(*push.Abilities), message.Abilities->LastSourceReward);
}

} // namespace

void ReportGains(IValdorAnalyticsService& analytics, const PlayerParts& player, const PlayerInfoNotification& push,
    const Wire::PlayerInfoNotification& message)
{
    if (!player.Level)
        return;
    if (player.Bank)
        ReportCurrencies(analytics, player, push, message);
    if (push.Level && player.Level->CurrentLevel != 0 && player.Level->CurrentLevel != push.Level->CurrentLevel)
        analytics.PlayerLevelUp(push);
}

} // namespace Kwex::Valdor

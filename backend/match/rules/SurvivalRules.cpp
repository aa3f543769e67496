#include "backend/match/rules/SurvivalRules.h"

namespace Kwex::Backend {

void SurvivalRules::Tick(TimeSpan playTime)
{
    // Only a player's own client says that they fell, so pulling the cable would be the safest way to play.
    for (RoundPlayer& player : Round.Players()) {
        const TimeSpan silence = std::min(Round.Now() - player.MovedAt, playTime);
        if (player.IsRunning() && !player.Who.IsBot && silence >= Round.Setup.Settings.SilentSurvivor && !IsOver(playTime))
            Round.Eliminate(player);
    }
    if (IsOver(playTime))
        Round.Finish();
}

void SurvivalRules::Finish()
{
    FillPlaces(true, 1);
}

std::optional<int> SurvivalRules::ResultOf(const RoundPlayer&) const
{
    return static_cast<int>(Round.PlayTime().TotalMilliseconds());
}

bool SurvivalRules::IsOver(TimeSpan)
{
    return Round.CountRunning() <= Round.FreePlaces() || Round.FreePlaces() == 0;
}

} // namespace Kwex::Backend

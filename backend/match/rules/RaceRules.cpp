#include "backend/match/rules/RaceRules.h"

namespace Kwex::Backend {

RaceRules::RaceRules(Backend::Round& round) : Rules(round), EndsAt(round.Setup.Limit)
{
    Round.SetCountdown(EndsAt, EndsAt);
}

void RaceRules::Tick(TimeSpan playTime)
{
    const TimeSpan cut = Round.Setup.Settings.RaceCut;
    if (EndsAt - playTime > cut && AreAllHumansDecided()) {
        EndsAt = playTime + cut;
        Round.SetCountdown(cut, Round.Setup.Limit);
    }
    if (Round.FreePlaces() == 0 || Round.CountRunning() == 0 || playTime >= EndsAt)
        Round.Finish();
}

void RaceRules::Finish()
{
    IsFinishing = true;
    FillPlaces(false, std::nullopt);
}

void RaceRules::OnCommand(RoundPlayer& player, const GameCommand& command)
{
    if (command.Code == CommandCode::Qualify && Round.IsOngoing())
        Round.Qualify(player);
}

std::optional<int> RaceRules::ResultOf(const RoundPlayer& player) const
{
    const bool hasArrived = player.IsQualified() && !IsFinishing && Round.IsOngoing();
    return hasArrived ? std::optional(static_cast<int>(Round.PlayTime().TotalMilliseconds())) : std::nullopt;
}

// Not among bots alone: those who watch them would never see one arrive.
bool RaceRules::AreAllHumansDecided() const
{
    bool anyPlays = false;
    for (const RoundPlayer& player : Round.Players()) {
        if (player.Who.IsBot || player.OnlyWatches)
            continue;
        if (player.IsRunning())
            return false;
        anyPlays = true;
    }
    return anyPlays;
}

} // namespace Kwex::Backend

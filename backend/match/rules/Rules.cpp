#include "backend/match/rules/Rules.h"

#include <ranges>
#include <tuple>

namespace Kwex::Backend {

constexpr int HighestScoreRecord = 255;

void Rules::Finish()
{
    const std::vector<RoundPlayer*> ranking = Ranking();
    for (RoundPlayer* const player : ranking) {
        if (Round.FreePlaces() > 0)
            Round.Qualify(*player);
    }
    for (RoundPlayer* const player : std::views::reverse(ranking))
        Round.Eliminate(*player);
}

std::optional<int> Rules::ResultOf(const RoundPlayer& player) const
{
    return std::clamp(player.Points, 0, HighestScoreRecord);
}

std::vector<RoundPlayer*> Rules::Ranking() const
{
    std::vector<RoundPlayer*> ranking;
    ranking.reserve(Round.Players().size());
    for (RoundPlayer& player : Round.Players()) {
        if (!player.OnlyWatches)
            ranking.push_back(&player);
    }
    Orbis::SortBy(
        ranking, [](const RoundPlayer* player) { return std::tuple(player->HasLeft, -player->Points, player->ScoredAs); });
    return ranking;
}

void Rules::FillPlaces(bool withHumans, std::optional<int> sharedPlace)
{
    std::vector<RoundPlayer*> running = Round.Running();
    Orbis::SortBy(running, [](const RoundPlayer* player) { return std::pair(player->Who.IsBot, player->Who.Dumbness); });
    for (RoundPlayer* const player : running) {
        if (player->Who.IsBot ? Round.FreePlaces() > 0 : withHumans)
            Round.Qualify(*player, sharedPlace);
    }
    for (RoundPlayer* const player : std::views::reverse(running))
        Round.Eliminate(*player);
}

} // namespace Kwex::Backend

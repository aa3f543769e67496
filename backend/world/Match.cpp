#include "backend/world/Match.h"

#include "backend/world/Grant.h"
#include "backend/world/Wire.h"

namespace Kwex::Backend {

namespace {

std::string MedalFor(const MedalPlaces& places, int place)
{
    if (place <= places.Gold)
        return "Gold";
    if (place <= places.Silver)
        return "Silver";
    return place <= places.Bronze ? "Bronze" : "None";
}

/// Gives the kind of record that the result sets.
template <class Better>
const char* Enter(Records& records, const std::string& game, int result, Better better)
{
    const auto beats = [&](std::map<std::string, int>& best) {
        const bool isRecord = !best.contains(game) || better(result, best[game]);
        if (isRecord)
            best[game] = result;
        return isRecord;
    };
    const bool weekly = beats(records.Weekly);
    if (beats(records.AllTime))
        return "All";
    return weekly ? "Weekly" : "NoRecord";
}

json::object BookRecord(const World& world, Statistics& stats, const std::string& game, int place)
{
    json::object record{{"recordScore", nullptr}, {"recordTime", nullptr}};
    if (Contains(world.Content.Playlist.TimedGames, game)) {
        const int time = 45'000 + place * 1750;
        record["recordTime"] = {{"recordType", Enter(stats.Times, game, time, std::less())}, {"time", time}};
    } else {
        const int score = 120 / place;
        record["recordScore"] = {{"recordType", Enter(stats.Scores, game, score, std::greater())}, {"score", score}};
    }
    return record;
}

void BookMatch(Statistics& stats, DateTime today, int rounds, bool reachedFinal, bool won)
{
    ++stats.Matches;
    stats.Rounds += rounds;
    stats.FinalRounds += reachedFinal;
    stats.Wins += won;
    stats.WinStreak = won ? stats.WinStreak + 1 : 0;
    stats.BestWinStreak = std::max(stats.BestWinStreak, stats.WinStreak);
    stats.DaysPlayed += std::exchange(stats.LastDayPlayed, today) != today;
}

// The road's last level never ends: it fills and pays again and again.
void GiveXp(const std::vector<RoadLevel>& road, Player& player, int xp)
{
    const int last = static_cast<int>(road.size());
    player.Level = std::clamp(player.Level, 1, last);
    for (player.Xp += xp; player.Xp >= road[player.Level - 1].Xp; player.Level = std::min(player.Level + 1, last)) {
        player.Xp -= road[player.Level - 1].Xp;
        player.PendingRewards.push_back(player.Level);
    }
}

json::object RoundResult(World& world, const Player& player, const Mode& mode, int roundNumber, int place)
{
    std::vector<const Player*> field;
    for (const Player& rival : world.Players()) {
        if (rival.Simulated)
            field.push_back(&rival);
    }
    field.insert(field.begin() + std::min<std::ptrdiff_t>(place - 1, std::ssize(field)), &player);
    json::array qualified;
    json::array eliminated;
    for (int index = 0; index < std::ssize(field); ++index) {
        const Player& each = *field[index];
        const bool passes = (&each == &player ? place : index + 1) <= mode.Rounds[roundNumber - 1].Qualify;
        (passes ? qualified : eliminated)
            .push_back(json::object{
                {"playerId", each.Id.ToString()},
                {"playerName", each.Name},
                {"power", Wire::Power(world.Economy, each)},
                {"skinId", each.Skin},
                {"skinColorId", each.Colour},
            });
    }
    const bool isFinal = roundNumber == std::ssize(mode.Rounds);
    return {{"sessionId", roundNumber}, {"isFinal", isFinal}, {"qualified", qualified}, {"eliminated", eliminated}};
}

} // namespace

SettledMatch SettleMatch(World& world, Player& player, const Mode& mode, int place)
{
    world.CatchUp(player);
    const Economy& economy = world.Economy;
    json::array rounds;
    int medals = 0;
    int points = 0;
    bool won = true;
    for (std::size_t index = 0; won && index < mode.Rounds.size(); ++index) {
        const Round& round = mode.Rounds[index];
        const std::string& game = round.Games.at(player.Stats.Matches % round.Games.size());
        const std::string medal = mode.Medals ? MedalFor(world.Content.Playlist.Medals[index], place) : "None";
        if (medal != "None") {
            ++medals;
            ++player.Stats.Medals[medal];
            points += economy.Ranking.MedalPoints.at(medal);
        }
        won = place <= round.Qualify;
        rounds.push_back(json::object{
            {"roundNumber", index + 1},
            {"roundResult", won ? "Qualified" : "Eliminated"},
            {"sessionType", game},
            {"medalReward", {{"medalType", medal}, {"label", "#" + std::to_string(place)}}},
            {"gameRecordResult", BookRecord(world, player.Stats, game, place)},
        });
    }

    const int played = static_cast<int>(rounds.size());
    const int coins = won ? mode.CoinsForWinner : mode.Rounds[played - 1].CoinsIfEliminated;
    const int xp = played * economy.XpPerRound + (won ? economy.XpForWinning : 0);
    const int stars = player.RankingWeek == WeekOf(world.Now()) ? points : 0;
    BookMatch(player.Stats, player.Today, played, played == std::ssize(mode.Rounds), won);
    GiveXp(economy.Road, player, xp);
    player.RankingPoints += stars;
    player.MayTakeBonusProgress = true;
    Grant grant(world, player, "match");
    grant.Add({.Coins = coins}).OfferMultiplying(Placement::MultiplyMatch);
    const int milestones = grant.AdvanceMedalBar(medals);

    json::object result{
        {"roundResults", rounds},
        {"reward", {{"coins", coins}, {"stars", stars}}},
        {"totalRounds", mode.Rounds.size()},
        {"winner", won},
        {"levelResult", json::object{{"xpEarned", xp}}},
        {"playerProgressResult", {{"medalReceived", milestones}, {"cloudDrops", Wire::InLowerCamelCase(grant.CloudDrops())}}},
    };
    return {RoundResult(world, player, mode, played, place), std::move(result)};
}

} // namespace Kwex::Backend

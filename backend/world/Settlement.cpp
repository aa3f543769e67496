#include "backend/world/Settlement.h"

#include "backend/world/Grant.h"
#include "backend/world/Wire.h"

namespace Kwex::Backend {

namespace {

const char* NameOf(RecordKind kind)
{
    if (kind == RecordKind::AllTime)
        return "All";
    return kind == RecordKind::Weekly ? "Weekly" : "NoRecord";
}

// The kind is the one that the player was shown with the verdict, even if the week has turned since.
json::value BookRecord(Statistics& stats, const RoundOutcome& round)
{
    if (!round.Result)
        return nullptr;
    const bool isTime = round.Game->IsTimed();
    EnterRecord(isTime ? stats.Times : stats.Scores, *round.Game, *round.Result);
    json::object record{{"recordScore", nullptr}, {"recordTime", nullptr}};
    record[isTime ? "recordTime" : "recordScore"]
        = {{"recordType", NameOf(round.Record)}, {isTime ? "time" : "score", *round.Result}};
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

// The road's last level never ends: it stays full until its reward is collected.
void GiveXp(const std::vector<RoadLevel>& road, Player& player, int xp)
{
    const int last = static_cast<int>(road.size());
    player.Level = std::clamp(player.Level, 1, last);
    for (player.Xp += xp; player.Level < last && player.Xp >= road[player.Level - 1].Xp; ++player.Level) {
        player.Xp -= road[player.Level - 1].Xp;
        player.PendingRewards.push_back(player.Level);
    }
    if (player.Level == last && player.Xp >= road.back().Xp) {
        player.Xp = road.back().Xp;
        if (!Contains(player.PendingRewards, last))
            player.PendingRewards.push_back(last);
    }
}

} // namespace

RecordKind EnterRecord(Records& records, const MiniGame& game, int result)
{
    const auto beats = [&](std::map<std::string, int>& bests) {
        int& best = bests.try_emplace(game.Name, result).first->second; // a first result beats nobody's
        const bool isBetter = game.Kind == GameKind::Race ? result < best : result > best;
        if (isBetter)
            best = result;
        return isBetter;
    };
    const bool weekly = beats(records.Weekly);
    if (beats(records.AllTime))
        return RecordKind::AllTime;
    return weekly ? RecordKind::Weekly : RecordKind::NoRecord;
}

Records BestsOf(const Statistics& stats, const Playlist& playlist)
{
    Records bests;
    for (const MiniGame& game : playlist.Games) {
        const Records& kept = game.IsTimed() ? stats.Times : stats.Scores;
        for (const auto period : {&Records::AllTime, &Records::Weekly}) {
            if (const auto best = (kept.*period).find(game.Name); best != (kept.*period).end())
                (bests.*period).insert(*best);
        }
    }
    return bests;
}

json::object DescribeRoundResult(int roundNumber, bool isFinal, const std::vector<RankedPlayer>& players)
{
    json::array qualified;
    json::array eliminated;
    for (const RankedPlayer& player : players) {
        (player.Qualified ? qualified : eliminated)
            .push_back(json::object{
                {"playerId", player.Id.ToString()},
                {"playerName", player.Name},
                {"power", player.Power},
                {"skinId", player.Skin},
                {"skinColorId", player.Colour},
            });
    }
    return {{"sessionId", roundNumber}, {"isFinal", isFinal}, {"qualified", qualified}, {"eliminated", eliminated}};
}

json::object SettleMatch(World& world, Player& player, const Mode& mode, const MatchOutcome& outcome)
{
    world.CatchUp(player);
    const Economy& economy = world.Economy;
    json::array rounds;
    int decided = 0;
    int medals = 0;
    int points = 0;
    for (const RoundOutcome& round : outcome.Rounds) {
        const std::string medal = boost::describe::enum_to_string(round.Medal, "");
        decided += !round.IsAbandoned;
        if (round.Medal != MedalKind::None) {
            ++medals;
            ++player.Stats.Medals[medal];
            points += economy.Ranking.MedalPoints.at(medal);
        }
        rounds.push_back(json::object{
            {"roundNumber", rounds.size() + 1},
            {"roundResult", round.Qualified ? "Qualified" : "Eliminated"},
            {"sessionType", round.Game->Name},
            {"medalReward", {{"medalType", medal}, {"label", round.MedalLabel()}}},
            {"gameRecordResult", BookRecord(player.Stats, round)},
        });
    }

    const int consolation = decided == 0 ? 0 : mode.Rounds.at(decided - 1).CoinsIfEliminated;
    const int coins = outcome.Won ? mode.CoinsForWinner : consolation;
    const int xp = decided * economy.XpPerRound + (outcome.Won ? economy.XpForWinning : 0);
    const int stars = player.RankingWeek == WeekOf(world.Now()) ? points : 0;
    BookMatch(player.Stats, player.Today, static_cast<int>(rounds.size()), outcome.ReachedFinal, outcome.Won);
    GiveXp(economy.Road, player, xp);
    player.RankingPoints += stars;
    player.MayTakeBonusProgress = true;
    Grant grant(world, player, "match");
    grant.Add({.Coins = coins}).OfferMultiplying(Placement::MultiplyMatch);
    const int milestones = grant.AdvanceMedalBar(medals);

    return {
        {"roundResults", rounds},
        {"reward", {{"coins", coins}, {"stars", stars}}},
        {"totalRounds", mode.Rounds.size()},
        {"winner", outcome.Won},
        {"levelResult", json::object{{"xpEarned", xp}}},
        {"playerProgressResult", {{"medalReceived", milestones}, {"cloudDrops", Wire::InLowerCamelCase(grant.CloudDrops())}}},
    };
}

} // namespace Kwex::Backend

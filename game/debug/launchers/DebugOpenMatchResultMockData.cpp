/*
 * Turns a few settings into the domain objects of a finished match: the player's own result and
 * the match mode. MedalList steers most of it: its first None marks the round where the player
 * went out, the entries before it are the medals of the rounds passed, and the number of medals
 * tells how far the daily bar moved. Both creating methods leave the settings alone and build new
 * objects at each call.
 */
#include "game/debug/launchers/DebugOpenMatchResultMockData.h"

#include "game/domain/DateTimeProvider.h"
#include "game/domain/rewards/CloudDrop.h"

#include <algorithm>

namespace Kwex::Valdor {

static constexpr int MockRankingPoints = 40;

static const char* GetMedalCriteria(MedalType medalType)
{
    switch (medalType) {
    case MedalType::Bronze:
        return "Classificado";
    case MedalType::Silver:
        return "Top 2";
    case MedalType::Gold:
        return "Top 1";
    // MedalType::None lands here, as rounds without a medal also ask for a text.
    default:
        return "";
    }
}

// The number is the round as counted from 1. The session type is the same for all mock rounds.
static Ref<EndRoundResult> MockRoundEntry(int number, RoundResultType verdict, MedalType medal)
{
    const auto entry = MakeRef<EndRoundResult>();
    entry->RoundNumber = number;
    entry->RoundResult = verdict;
    entry->SessionType = SessionType::Trv;
    entry->MedalReward = MedalReward{medal, GetMedalCriteria(medal)};
    return entry;
}

static Ref<CloudDropContent> MockMilestoneCloud()
{
    const auto bonus = MakeRef<CloudDropBonus>(false, 75, MakeRef<CloudDropReward>(2, AbilityName::Banana, 0, 0), Guid());
    return MakeRef<CloudDropContent>(
        MakeRef<CloudDropItem>(CloudDropRarity::Epic), MakeRef<CloudDropReward>(1, AbilityName::Acceleration, 0, 0), bonus);
}

void DebugOpenMatchResultMockData::Describe(TypeBuilder<DebugOpenMatchResultMockData>& type)
{
    type.Name("Kwex.Valdor.Controller.Debug.Scenes.MatchResult.MockData.DebugOpenMatchResultMockData");
    type.Required("TotalRounds", &DebugOpenMatchResultMockData::TotalRounds);
    type.Member("MedalList", &DebugOpenMatchResultMockData::MedalList);
    type.Member("RewardCoins", &DebugOpenMatchResultMockData::RewardCoins);
    type.Member("RewardLumoPoints", &DebugOpenMatchResultMockData::RewardLumoPoints);
    type.Member("IsDefault", &DebugOpenMatchResultMockData::IsDefault);
    type.Member("UseRanking", &DebugOpenMatchResultMockData::UseRanking);
    type.Member("Theme", &DebugOpenMatchResultMockData::Theme);
    type.Member("IsTutorial", &DebugOpenMatchResultMockData::IsTutorial);
    type.Member("UseMedal", &DebugOpenMatchResultMockData::UseMedal);
}

Ref<PlayerMatchResult> DebugOpenMatchResultMockData::CreateMatchResult(const DailyMedalBarConfig& medalBar, int milestone) const
{
    const auto result = MakeRef<PlayerMatchResult>();
    // No None in the list means a win, and so does an empty list.
    const auto elimination = std::ranges::find(MedalList, MedalType::None);
    result->Winner = elimination == MedalList.end();
    // A win passes all rounds; otherwise the index of the first None is the number passed.
    // {Bronze, Silver, None} gives 2, with the player out in round 3.
    const int passed = result->Winner ? TotalRounds : static_cast<int>(elimination - MedalList.begin());
    // Guards MedalList[round] below. Just a win can fail here, as an elimination's index lies
    // within the list: 4 rounds with 3 medals throw. An empty list is let through and gives rounds
    // without medals.
    if (!MedalList.empty() && passed > std::ssize(MedalList))
        throw ArgumentError("MedalList needs a medal for each round that was passed.");
    for (int round = 0; round < passed; round++)
        result->RoundResults.push_back(
            MockRoundEntry(round + 1, RoundResultType::Qualified, MedalList.empty() ? MedalType::None : MedalList[round]));
    // The lost round comes last and is numbered after those passed.
    if (!result->Winner)
        result->RoundResults.push_back(MockRoundEntry(passed + 1, RoundResultType::Eliminated, MedalType::None));

    result->TotalRounds = TotalRounds;
    result->Reward = {.Coins = RewardCoins, .RankingPoints = UseRanking ? MockRankingPoints : 0};
    result->LevelResult.XpEarned = RewardLumoPoints;

    // Everything but None counts, so {Bronze, Silver, None} makes 2.
    const int medals = static_cast<int>(std::ssize(MedalList) - std::ranges::count(MedalList, MedalType::None));
    result->PlayerProgressResult.MedalReceived = medals;
    // Walks the items of the bar that these medals reached, up to but not including milestone:
    // with milestone 5 and 2 medals, items 3 and 4. The list is assigned and not added to, so
    // several drops on the way still give one cloud.
    for (int reached = milestone - medals; reached < milestone; reached++)
        if (medalBar.GetDailyMedalItem(reached).HasCloudDrop)
            result->PlayerProgressResult.CloudDrops = {MockMilestoneCloud()};
    return result;
}

Ref<MatchModeConfig> DebugOpenMatchResultMockData::CreateMatchMode() const
{
    const auto mode = MakeRef<MatchModeConfig>();
    mode->MatchMode = "MatchModeGenerico";
    mode->MatchModeTitle = "MatchModeTitle";
    // One setting drives both flags.
    mode->Default = mode->Permanent = IsDefault;
    mode->Tutorial = IsTutorial;
    mode->MinMatchPlayers = 1;
    mode->MaxMatchPlayers = 12;
    // The mode starts at the moment of the call and runs for two days, so it is current when the
    // result opens.
    mode->Start = DateTimeProvider::UtcNow();
    mode->End = mode->Start + TimeSpan::FromDays(2);
    mode->InfoHint = "Hint";
    mode->UseRanking = UseRanking;
    mode->CardColor = MatchModeCardColorType::Blue;
    mode->UseMedal = UseMedal;
    return mode;
}

} // namespace Kwex::Valdor

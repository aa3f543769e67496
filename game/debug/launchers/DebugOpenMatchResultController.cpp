/*
 * Makes up a finished match and sends the match flow straight to its result. A tap first pushes
 * mock player parts, for the daily medals and the road, then builds the player's own result, then
 * readies the debug ranking service. These are packed into scene data and handed to the
 * MatchFlowController. TargetMilestone goes into both the medal progress and the result, which
 * keeps the two in agreement.
 */
#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "game/debug/DebugButton.h"
#include "game/debug/launchers/DebugOpenMatchResultMockData.h"
#include "game/debug/launchers/MockPlayerUpdates.h"
#include "game/domain/config/Config.h"
#include "game/domain/match/MatchResult.h"
#include "game/domain/player/PlayerParts.h"
#include "game/domain/road/PlayerProgress.h"
#include "game/domain/road/TrackLevels.h"
#include "game/flow/MatchFlowController.h"
#include "game/screens/matchresult/MatchResultSceneData.h"
#include "game/services/config/IConfigService.h"
#include "game/services/debug/DebugRankingService.h"
#include "game/services/road/ILumoRoadService.h"

#include <fmt/format.h>

#include <algorithm>

namespace Kwex::Valdor {

namespace {

/// Where the player stands on the road before the match, and after it.
struct DebugLumoRoadMockData {
    static void Describe(TypeBuilder<DebugLumoRoadMockData>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.MatchResult.MockData.DebugLumoRoadMockData");
        type.Required("LastLevel", &DebugLumoRoadMockData::LastLevel);
        type.Required("CurrentLevel", &DebugLumoRoadMockData::CurrentLevel);
        type.Member("LastPercent", &DebugLumoRoadMockData::LastPercent);
        type.Member("LastUnlockedReward", &DebugLumoRoadMockData::LastUnlockedReward);
        type.Member("CurrentPercent", &DebugLumoRoadMockData::CurrentPercent);
        type.Member("CurrentUnlockedReward", &DebugLumoRoadMockData::CurrentUnlockedReward);
    }

    // The order counts: the earlier standing is pushed first and the later one second, so the
    // player is left at CurrentLevel.
    void Init() const
    {
        ChangeLumoRoadProgress(LastLevel, LastPercent, LastUnlockedReward);
        ChangeLumoRoadProgress(CurrentLevel, CurrentPercent, CurrentUnlockedReward);
    }

    static void ChangeLumoRoadProgress(int level, float progress, bool hasUnlockedReward)
    {
        const Ref<ITrackLevels> track = GetService<ILumoRoadService>()->TrackLevels();
        // Levels count from 1, so the default 0 is refused as well. A wrong level is logged and
        // nothing is pushed for it, but the caller carries on.
        if (level < 1 || level > std::ssize(track->Levels))
            return Log::E(ArgumentError(fmt::format("Level de lumo road incorreto {} max {}", level, track->Levels.size())));
        // The list starts at index 0: level 3 reads Levels[2].
        const int total = track->Levels[level - 1]->XpToLevelUp;
        // The clamp keeps experience between 0 and the total, and the cast drops the fraction.
        // With a total of 250, a progress of 0.33 gives 82 and one of 1.5 gives 250.
        const int experience = static_cast<int>(static_cast<float>(total) * std::clamp(progress, 0.f, 1.f));
        // Sets just the Level part. An unlocked reward is told by a list holding 1, its absence by
        // an empty list.
        PushMockParts({.Level
            = MakeRef<PlayerProgress>(level, experience, total, hasUnlockedReward ? std::vector{1} : std::vector<int>())});
    }

    int LastLevel = 0;
    // A fraction from 0 to 1 in spite of its name: half a level is 0.5, and 50 would be clamped to
    // a full one.
    float LastPercent = 0;
    bool LastUnlockedReward = false;
    int CurrentLevel = 0;
    float CurrentPercent = 0;
    bool CurrentUnlockedReward = false;
};

class DebugOpenMatchResultController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenMatchResultController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.MatchResult.DebugOpenMatchResultController");
        type.Base<DebugButton>();
        type.Required("LumoRoadData", &DebugOpenMatchResultController::LumoRoadData);
        type.Required("MatchResultData", &DebugOpenMatchResultController::MatchResultData);
        type.Required("TargetMilestone", &DebugOpenMatchResultController::TargetMilestone);
    }

private:
    Task<> OnClickButton() override
    {
        const Ref<DailyMedalBarConfig> medalBar = GetService<IConfigService>()->Config()->DailyMedalBar;
        PushMockParts({.DailyMedalProgress = MakeRef<PlayerDailyMedalProgress>(TargetMilestone, medalBar)});
        LumoRoadData.Init();
        // Throws if the medal list doesn't fit the rounds. The parts pushed above stay changed
        // then, and the result isn't opened.
        const Ref<PlayerMatchResult> own = MatchResultData.CreateMatchResult(*medalBar, TargetMilestone);

        const Ref<IDebugRankingService> ranking = GetService<IDebugRankingService>();
        // The theme goes in before the join and before PlayerRanking is read below.
        ranking->SetTheme(MatchResultData.Theme);
        // Awaited, since the ranking is read right after. Without UseRanking the join is skipped,
        // and the service's ranking is passed on as it stands.
        if (MatchResultData.UseRanking)
            co_await ranking->RankingJoin();
        const auto result = MakeRef<MatchResult>(ranking->PlayerRanking(), own, MatchResultData.CreateMatchMode());
        GetPersistentObject<MatchFlowController>()->DebugSetMatchResultState(MakeRef<MatchResultSceneData>(result, ranking));
    }

    DebugLumoRoadMockData LumoRoadData;
    DebugOpenMatchResultMockData MatchResultData;
    int TargetMilestone = 0;
};
LIST_TYPE(DebugOpenMatchResultController);

} // namespace

} // namespace Kwex::Valdor

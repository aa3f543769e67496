/*
 * Shows the stages from the roulette to the match result by putting the match flow straight into a
 * state, without the stages before it. The rounds for qualification and podium are made up by
 * SampleRound, while the result samples play a match first and show what the match service then
 * holds. Those share ShowResultOfPlace and differ in the place, the player or the mode.
 */
#include "framework/application/Lookups.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/domain/player/Player.h"
#include "game/flow/MatchFlowController.h"
#include "game/screens/matchpodium/MatchPodiumSceneData.h"
#include "game/screens/matchresult/MatchResultSceneData.h"
#include "game/screens/matchroulette/MatchRouletteSceneData.h"
#include "game/screens/qualification/QualificationSceneData.h"
#include "game/services/account/IAccountService.h"
#include "game/services/match/IMatchService.h"
#include "game/services/modes/IMatchModeService.h"
#include "game/services/ranking/IRankingService.h"
#include "game/services/road/ILumoRoadService.h"
#include "tests/scenes/samples/ScreenSample.h"
#include "tests/support/SampleRound.h"

namespace Kwex::Valdor {

SCREEN_SAMPLE(MatchRoulette)
{
    co_return GetPersistentObject<MatchFlowController>()->DebugSetMatchRouletteState(
        MakeRef<MatchRouletteSceneData>(SessionType::Cpr));
}

SCREEN_SAMPLE(Loading)
{
    sample->Switch("round Pia Cpr");
    // Nothing is awaited here, so the body is no coroutine and returns a finished task.
    return CompletedTask();
}

SCREEN_SAMPLE(Qualification)
{
    const Ref<RoundResult> round = SampleRound(10, 6);
    // Gives the first eliminated entry the local player's id, so the player is among those who are
    // out. The list must not be empty.
    round->Eliminated.front()->PlayerId = GetService<IAccountService>()->PlayerLocal()->Id;
    co_return GetPersistentObject<MatchFlowController>()->DebugSetQualificationState(MakeRef<QualificationSceneData>(round));
}

SCREEN_SAMPLE(MatchPodium)
{
    co_return GetPersistentObject<MatchFlowController>()->DebugSetMatchPodiumState(
        MakeRef<MatchPodiumSceneData>(SampleRound(4, 4)));
}

SCREEN_SAMPLE(MatchPodiumOfOne)
{
    GetPersistentObject<MatchFlowController>()->DebugSetMatchPodiumState(MakeRef<MatchPodiumSceneData>(SampleRound(1, 4)));
    // Setting the state only starts the change; the sample ends once the podium has been reached.
    co_await Until([] { return UnattendedPlayer::HasReached("MatchPodium"); });
}

// The order matters: the ranking is joined before the match, and the result is read after it, so
// that it belongs to the match just played. The task ends when the result screen has been reached.
static Task<> ShowResultOfPlace(Ref<ScreenSample> sample, int place)
{
    (void)co_await GetService<IRankingService>()->RankingJoin();
    co_await sample->PlayMatch(place);
    GetPersistentObject<MatchFlowController>()->DebugSetMatchResultState(
        MakeRef<MatchResultSceneData>(GetService<IMatchService>()->GetMatchResult(), GetService<IRankingService>()));
    co_await Until([] { return UnattendedPlayer::HasReached("MatchResult"); });
}

SCREEN_SAMPLE(MatchResult)
{
    return ShowResultOfPlace(sample, 1);
}

SCREEN_SAMPLE(MatchResultWithAFullBar)
{
    // The player's level is set to the number of levels on the track, so it follows the config.
    // With 20 levels the text becomes {"Level": 20, "Xp": 290}, as fmt turns each doubled brace
    // into one.
    const auto levels = std::ssize(GetService<ILumoRoadService>()->TrackLevels()->Levels);
    co_await sample->SetPlayer(fmt::format(R"({{"Level": {}, "Xp": 290}})", levels));
    co_await ShowResultOfPlace(sample, 1);
}

SCREEN_SAMPLE(MatchResultOut)
{
    return ShowResultOfPlace(sample, 8);
}

SCREEN_SAMPLE(MatchResultWithoutMedals)
{
    const Ref<IMatchService> matches = GetService<IMatchService>();
    for (const Ref<MatchModeConfig>& mode : GetService<IMatchModeService>()->GetValidMatchModes())
        if (!mode->UseMedal)
            matches->SetMatchMode(*mode);
    // The chosen mode comes back through the party update. Playing before that could still use the
    // earlier mode, which may give medals.
    co_await Until([matches] { return !matches->LastPartyUpdate()->MatchModeConfig->UseMedal; });
    co_await ShowResultOfPlace(sample, 1);
}

} // namespace Kwex::Valdor

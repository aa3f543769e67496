#include "game/flow/states/ResultStates.h"

#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "game/domain/match/PlayerMatchResult.h"
#include "game/domain/match/RoundResult.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/flow/FlowScreens.h"
#include "game/flow/MatchStateMachine.h"
#include "game/flow/states/WaitingStates.h"
#include "game/screens/matchpodium/MatchPodiumSceneData.h"
#include "game/screens/matchresult/MatchResultSceneData.h"
#include "game/screens/qualification/QualificationSceneData.h"
#include "game/services/match/IMatchService.h"
#include "game/services/ranking/IRankingService.h"

namespace Kwex::Valdor {

/// The server sends the player's result while the podium plays.
static constexpr TimeSpan TimeForTheResult = TimeSpan::FromSeconds(3);

void QualificationState::Init()
{
    Show(MakeRef<QualificationSceneData>(Outcome));
}

void QualificationState::OnEndedAnimation()
{
    StateMachine.Replace<WaitingReceivePartyUpdateState>(LastRound);
}

void QualificationState::OnClickExitMatch()
{
    StateMachine.Replace<WaitingExitMatchState>(LastRound);
}

void MatchPodiumState::Init()
{
    Show(MakeRef<MatchPodiumSceneData>(Outcome));
}

void MatchPodiumState::OnEndedAnimation()
{
    StateMachine.Replace<MatchResultState>(LastRound);
}

void MatchPodiumState::PassOver()
{
    OnSceneAppeared();
    EndInTime().Forget();
}

Task<> MatchPodiumState::EndInTime()
{
    co_await Delay(TimeForTheResult, Lifetime());
    if (!HasEnded())
        OnEndedAnimation();
}

MatchResultState::MatchResultState(MatchStateMachine& stateMachine, Ref<PartyUpdate> lastRound)
    : BaseShowState(stateMachine, AwaitsScreen::Yes)
{
    Outcome->RoundResult = Matches()->LastRoundResult();
    Outcome->PlayerMatchResult = Matches()->PlayerMatchResult();
    Outcome->PartyUpdateInitializedGame = std::move(lastRound);
}

void MatchResultState::Init()
{
    StateMachine.Finish(*Outcome->PartyUpdateInitializedGame);
    if (Outcome->PlayerMatchResult)
        return Show(MakeRef<MatchResultSceneData>(Matches()->GetMatchResult(), GetService<IRankingService>()));
    Screens().ShowHome();
    StateMachine.Pop();
}

void MatchResultState::OnEndedAnimation()
{
    Screens().ShowHome(MakeRef<MatchResultSceneDataResult>(Outcome->PlayerMatchResult));
    StateMachine.Pop();
}

} // namespace Kwex::Valdor

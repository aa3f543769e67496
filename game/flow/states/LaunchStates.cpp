#include "game/flow/states/LaunchStates.h"

#include "framework/application/Lookups.h"
#include "framework/settings/DeveloperTools.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/flow/FlowScreens.h"
#include "game/flow/MatchStateMachine.h"
#include "game/flow/states/DebugStates.h"
#include "game/flow/states/MatchStates.h"
#include "game/flow/states/OnboardingStates.h"
#include "game/flow/states/ResultStates.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/match/IMatchService.h"
#include "game/services/onboarding/IOnboardingService.h"

namespace Kwex::Valdor {

void IdleFlowState::OnPartyUpdate(const Ref<PartyUpdate>& partyUpdate)
{
    if (partyUpdate->State == PartyState::Forming)
        StateMachine.ForgetFinished();
}

void LaunchingState::OnPartyUpdate(const Ref<PartyUpdate>& partyUpdate)
{
    LastPartyUpdate = partyUpdate;
    if (!GetService<IOnboardingService>()->HasToPlayMiniGamesOnboarding())
        FollowParty();
    else if (DeveloperTools::AreOn())
        StateMachine.Push<DebugShowingModalSkipMiniGamesState>();
    else
        StateMachine.Replace<PlayingOnboardingState>();
}

void LaunchingState::GotBackOnTop(const Ref<BaseStateResult>& result)
{
    const auto answer = result.As<ShowingModalSkipGamesResult>();
    if (answer && answer->Skip)
        FollowParty();
    else if (answer)
        StateMachine.Replace<PlayingOnboardingState>();
}

void LaunchingState::FollowParty()
{
    switch (LastPartyUpdate->State) {
    case PartyState::InGame:
        Analytics()->GameplayRejoined(*LastPartyUpdate);
        [[fallthrough]];
    case PartyState::FindingMatch:
        return StateMachine.Replace<InFlowState>(LastPartyUpdate);
    case PartyState::Forming:
        if (Matches()->PlayerMatchResult()) // the match ended as the game started anew
            return StateMachine.Replace<MatchResultState>(LastPartyUpdate);
        return StateMachine.Replace<ReplacingHomeSceneStackState>();
    default:
        ThrowUnexpected(*LastPartyUpdate);
    }
}

void ReplacingHomeSceneStackState::Init()
{
    Screens().ShowHomeAfterLaunch();
    StateMachine.Pop();
}

} // namespace Kwex::Valdor

#include "game/flow/states/DebugStates.h"

#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/flow/FlowScreens.h"
#include "game/flow/MatchStateMachine.h"
#include "game/flow/states/LaunchStates.h"
#include "game/flow/states/OnboardingStates.h"
#include "game/match/scene/BaseSinglePlayerGameScene.h"
#include "game/screens/debug/DebugSkipMiniGamesScene.h"
#include "game/screens/onboarding/OnboardingSceneData.h"

namespace Kwex::Valdor {

void DebugShowState::Init()
{
    Screens().Push(Shown);
}

void DebugShowState::OnEndedAnimation()
{
    StateMachine.Pop();
    Screens().Pop(Answer);
}

DebugMatchResultOnboardingState::DebugMatchResultOnboardingState(MatchStateMachine& stateMachine)
    : DebugShowState(stateMachine, MakeRef<MatchResultOnboardingSceneData>(PlayingOnboardingState::MiniGameSessionList()))
{
    OnSceneAppeared();
}

DebugLoadingOnboardingGameState::DebugLoadingOnboardingGameState(MatchStateMachine& stateMachine,
    const Ref<BaseSinglePlayerGameSceneData>& game, OnboardingFlowType flowType, std::vector<SessionType> sequenceSessions)
    : DebugShowState(
          stateMachine, MakeRef<LoadingOnboardingSceneData>(flowType, game->SessionType(), std::move(sequenceSessions))),
      Game(game)
{
}

void DebugLoadingOnboardingGameState::OnEndedAnimation()
{
    StateMachine.Replace<DebugInOnboardingGameState>(Game);
}

void DebugInOnboardingGameState::Init()
{
    Screens().Replace(Game);
}

void DebugInOnboardingGameState::OnEndedGame()
{
    StateMachine.Pop();
    Screens().Pop();
}

Task<> DebugShowingModalSkipMiniGamesState::Ask()
{
    const auto modal = co_await GetManager<SceneManager>()->PushOverlayWhenIdle(MakeRef<DebugSkipMiniGamesSceneData>(), false);
    const Ref<DebugSkipMiniGamesSceneResult> result = co_await modal->WaitForExit();
    if (HasEnded())
        co_return;
    Answer = MakeRef<ShowingModalSkipGamesResult>(result->Skip);
    StateMachine.Pop();
}

} // namespace Kwex::Valdor

#include "game/flow/states/OnboardingStates.h"

#include "framework/application/Lookups.h"
#include "game/flow/FlowScreens.h"
#include "game/flow/MatchStateMachine.h"
#include "game/flow/states/LaunchStates.h"
#include "game/match/scene/BaseSinglePlayerGameScene.h"
#include "game/modes/letterfloor/tutorial/WlfMiniSceneData.h"
#include "game/modes/patterntiles/tutorial/PtrMiniSceneData.h"
#include "game/modes/triviadoors/tutorial/TrvMiniSceneData.h"
#include "game/screens/onboarding/OnboardingSceneData.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/onboarding/IOnboardingService.h"

namespace Kwex::Valdor {

/// In the order of their flows.
static std::vector<Ref<BaseSinglePlayerGameSceneData>> MiniGames()
{
    return {MakeRef<WlfMiniSceneData>(/*finalGame=*/false), MakeRef<TrvMiniSceneData>(false), MakeRef<PtrMiniSceneData>(true)};
}

static OnboardingFlowType DueMiniGame(const IOnboardingService& onboarding)
{
    if (onboarding.ShouldStartFirstMiniGame())
        return OnboardingFlowType::FirstMiniGame;
    if (onboarding.ShouldStartSecondMiniGame())
        return OnboardingFlowType::SecondMiniGame;
    if (onboarding.ShouldStartThirdMiniGame())
        return OnboardingFlowType::ThirdMiniGame;
    throw InvalidOperationError("Started mini game onboardings, but there's none to start");
}

std::vector<SessionType> PlayingOnboardingState::MiniGameSessionList()
{
    std::vector<SessionType> sessions;
    for (const auto& game : MiniGames())
        sessions.push_back(game->SessionType());
    return sessions;
}

void PlayingOnboardingState::StartNextMiniGame()
{
    PlayingFlowType = DueMiniGame(*GetService<IOnboardingService>());
    StateMachine.Push<LoadingOnboardingGameState>(MiniGames().at(static_cast<std::size_t>(PlayingFlowType) - 1), PlayingFlowType);
}

void PlayingOnboardingState::GotBackOnTop(const Ref<BaseStateResult>&)
{
    CompleteMiniGame();
    if (GetService<IOnboardingService>()->HasToPlayMiniGamesOnboarding())
        StartNextMiniGame();
    else
        StateMachine.Replace<MatchResultOnboardingState>();
}

void PlayingOnboardingState::CompleteMiniGame() const
{
    const Ref<IOnboardingService> onboarding = GetService<IOnboardingService>();
    switch (PlayingFlowType) {
    case OnboardingFlowType::FirstMiniGame:
        return onboarding->CompleteOnboarding<FirstMiniGameOnboarding>();
    case OnboardingFlowType::SecondMiniGame:
        return onboarding->CompleteOnboarding<SecondMiniGameOnboarding>();
    case OnboardingFlowType::ThirdMiniGame:
        return onboarding->CompleteOnboarding<ThirdMiniGameOnboarding>();
    default:
        throw InvalidOperationError("There are more onboardings than flows.");
    }
}

void LoadingOnboardingGameState::Init()
{
    Screens().Push(
        MakeRef<LoadingOnboardingSceneData>(FlowType, Game->SessionType(), PlayingOnboardingState::MiniGameSessionList()));
    Analytics()->OnboardingLoadingBegin(Game->SessionType());
}

void LoadingOnboardingGameState::OnEndedAnimation()
{
    StateMachine.Replace<InOnboardingGameState>(Game, Elapsed());
}

void InOnboardingGameState::Init()
{
    Analytics()->OnboardingRoundOpen(Game->SessionType(), LoadingTime);
    Screens().Replace(Game);
}

void InOnboardingGameState::OnEndedGame()
{
    Analytics()->OnboardingRoundComplete(Game->SessionType(), Elapsed());
    StateMachine.Pop();
}

void MatchResultOnboardingState::Init()
{
    Screens().Replace(MakeRef<MatchResultOnboardingSceneData>(PlayingOnboardingState::MiniGameSessionList()));
}

void MatchResultOnboardingState::OnEndedAnimation()
{
    StateMachine.Replace<ReplacingHomeSceneStackState>();
}

} // namespace Kwex::Valdor

#pragma once
#include "game/domain/match/SessionType.h"
#include "game/domain/onboarding/Onboardings.h"
#include "game/flow/MatchStateMachine.h"
#include "game/flow/states/BaseFlowState.h"

#include <vector>

namespace Kwex::Valdor {

class BaseSinglePlayerGameSceneData;
class BaseStateResult;

/// A new player's three games alone, one after another. Each lies above this state, and pops when it is won.
class PlayingOnboardingState final : public BaseFlowState {
public:
    explicit PlayingOnboardingState(MatchStateMachine& stateMachine) : BaseFlowState(stateMachine, AwaitsScreen::Yes) {}

    static std::vector<SessionType> MiniGameSessionList();

    void Init() override { StartNextMiniGame(); }
    void GotBackOnTop(const Ref<BaseStateResult>& result) override;

private:
    void StartNextMiniGame();
    void CompleteMiniGame() const;

    OnboardingFlowType PlayingFlowType = OnboardingFlowType::Unknown;
};

class LoadingOnboardingGameState final : public BaseFlowState {
public:
    LoadingOnboardingGameState(
        MatchStateMachine& stateMachine, Ref<BaseSinglePlayerGameSceneData> game, OnboardingFlowType flowType)
        : BaseFlowState(stateMachine, AwaitsScreen::Yes), Game(std::move(game)), FlowType(flowType)
    {
    }

    void Init() override;
    void OnEndedAnimation() override;

private:
    Ref<BaseSinglePlayerGameSceneData> Game;
    OnboardingFlowType FlowType;
};

class InOnboardingGameState final : public BaseFlowState {
public:
    InOnboardingGameState(MatchStateMachine& stateMachine, Ref<BaseSinglePlayerGameSceneData> game, TimeSpan loadingTime)
        : BaseFlowState(stateMachine, AwaitsScreen::Yes), Game(std::move(game)), LoadingTime(loadingTime)
    {
    }

    void Init() override;
    void OnEndedGame() override;

private:
    Ref<BaseSinglePlayerGameSceneData> Game;
    TimeSpan LoadingTime;
};

class MatchResultOnboardingState final : public BaseFlowState {
public:
    explicit MatchResultOnboardingState(MatchStateMachine& stateMachine) : BaseFlowState(stateMachine, AwaitsScreen::No) {}

    void Init() override;
    void OnEndedAnimation() override;
};

} // namespace Kwex::Valdor

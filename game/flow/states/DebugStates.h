#pragma once
#include "framework/scenes/SceneData.h"
#include "game/domain/match/SessionType.h"
#include "game/domain/onboarding/Onboardings.h"
#include "game/flow/MatchStateMachine.h"
#include "game/flow/states/BaseFlowState.h"

#include <vector>

namespace Kwex::Valdor {

class BaseSinglePlayerGameSceneData;

/// Shows one screen above whatever is there, and takes it away when its show has ended.
class DebugShowState : public BaseFlowState {
public:
    DebugShowState(MatchStateMachine& stateMachine, Ref<ISceneData> sceneData, Ref<ISceneDataResult> answer = nullptr)
        : BaseFlowState(stateMachine, AwaitsScreen::Yes), Shown(std::move(sceneData)), Answer(std::move(answer))
    {
    }

    void Init() override;
    void OnEndedAnimation() override;

private:
    Ref<ISceneData> Shown;
    Ref<ISceneDataResult> Answer; // for the screen below
};

class DebugQualificationState final : public DebugShowState {
public:
    using DebugShowState::DebugShowState;

    void OnClickExitMatch() override { OnEndedAnimation(); }
};

class DebugMatchResultOnboardingState final : public DebugShowState {
public:
    explicit DebugMatchResultOnboardingState(MatchStateMachine& stateMachine);
};

class DebugLoadingOnboardingGameState final : public DebugShowState {
public:
    DebugLoadingOnboardingGameState(MatchStateMachine& stateMachine, const Ref<BaseSinglePlayerGameSceneData>& game,
        OnboardingFlowType flowType, std::vector<SessionType> sequenceSessions);

    void OnEndedAnimation() override;

private:
    Ref<ISceneData> Game;
};

class DebugInOnboardingGameState final : public BaseFlowState {
public:
    DebugInOnboardingGameState(MatchStateMachine& stateMachine, Ref<ISceneData> game)
        : BaseFlowState(stateMachine, AwaitsScreen::Yes), Game(std::move(game))
    {
    }

    void Init() override;
    void OnEndedGame() override;

private:
    Ref<ISceneData> Game;
};

/// Asks a developer whether the tutorial that is due is to be played, and hands the answer to the state below.
class DebugShowingModalSkipMiniGamesState final : public BaseFlowState {
public:
    explicit DebugShowingModalSkipMiniGamesState(MatchStateMachine& stateMachine) : BaseFlowState(stateMachine, AwaitsScreen::No)
    {
    }

    void Init() override { Ask().Forget(); }
    Ref<BaseStateResult> Clear() override { return Answer; }

private:
    Task<> Ask();

    Ref<BaseStateResult> Answer;
};

} // namespace Kwex::Valdor

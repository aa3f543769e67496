#pragma once
#include "framework/scenes/SceneData.h"
#include "game/flow/MatchStateMachine.h"
#include "game/flow/states/BaseFlowState.h"
#include "game/flow/states/BaseShowState.h"
#include "game/flow/states/MatchStates.h"
#include "game/session/IGameSession.h"
#include "game/session/systems/AnalyticsSystem.h"

#include <optional>

namespace Kwex::Valdor {

class BaseStateResult;
class PartyUpdate;

/// The roulette turns only where the server had a choice.
class RouletteOrLoadingState final : public BaseFlowState {
public:
    RouletteOrLoadingState(MatchStateMachine& stateMachine, Ref<PartyUpdate> partyUpdate)
        : BaseFlowState(stateMachine, AwaitsScreen::Yes), Party(std::move(partyUpdate))
    {
    }

    void Init() override;

private:
    Ref<PartyUpdate> Party;
};

class MatchRouletteState final : public BaseShowState {
public:
    MatchRouletteState(MatchStateMachine& stateMachine, Ref<PartyUpdate> partyUpdate)
        : BaseShowState(stateMachine, AwaitsScreen::Yes), Party(std::move(partyUpdate))
    {
    }

    void Init() override;
    void OnEndedAnimation() override;

private:
    Ref<PartyUpdate> Party;
};

/// Makes the round's session and shows the loading screen, until the mode's scene reports that it is there.
class LoadingGameState final : public BaseFlowState {
public:
    /// Throws unless the party is InGame.
    LoadingGameState(MatchStateMachine& stateMachine, Ref<PartyUpdate> partyUpdate, MatchEntry entry);

    void Init() override;
    void OnLoadEnded() override;
    void OnAbortedConnection(const Ref<IGameSession>& gameSession) override;
    void OnScreenFailed(const Ref<ISceneData>& sceneData) override;

private:
    void GiveUp();

    Ref<PartyUpdate> Party;
    MatchEntry Entry;
    Ref<IGameSession> Session;
};

class InGameState final : public BaseFlowState, public IAnalyticsSystemListener {
public:
    InGameState(
        MatchStateMachine& stateMachine, TimeSpan loadingTime, Ref<PartyUpdate> partyUpdate, Ref<IGameSession> gameSession)
        : BaseFlowState(stateMachine, AwaitsScreen::No), LoadingTime(loadingTime), Party(std::move(partyUpdate)),
          Session(std::move(gameSession))
    {
    }

    void Init() override;
    Ref<BaseStateResult> Clear() override;
    void OnRoundOpen() override;
    void OnPartyUpdate(const Ref<PartyUpdate>& partyUpdate) override;
    void OnClosedConnection(const Ref<IGameSession>& gameSession) override;
    void OnAbortedConnection(const Ref<IGameSession>& gameSession) override;
    void OnScreenFailed(const Ref<ISceneData>& sceneData) override;
    void OnClickExitMatch() override;

private:
    bool IsOfThisRound(const IGameSession& gameSession) const;
    TimeSpan GameTime() const { return Opened ? Elapsed() - *Opened : TimeSpan(); }

    TimeSpan LoadingTime;
    Ref<PartyUpdate> Party; // the update that began the round
    Ref<IGameSession> Session;
    std::optional<TimeSpan> Opened;
};

} // namespace Kwex::Valdor

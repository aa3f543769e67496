#pragma once
#include "game/domain/match/SessionType.h"
#include "game/domain/onboarding/Onboardings.h"
#include "game/match/BaseMatchFlowController.h"
#include "game/screens/onboarding/OnboardingSceneData.h"
#include "game/widgets/debug/DebugListeners.h"

#include <functional>

namespace Kwex::Valdor {

class BaseSinglePlayerGameSceneData;
class IGameSession;
class ISceneListener;
struct MatchPodiumSceneData;
struct MatchResultSceneData;
struct MatchRouletteSceneData;
class MatchStateMachine;
class PartyUpdate;
struct QualificationSceneData;
class TextController;

/// The one way into the match flow, for home, the screens between rounds and the rounds. README.md beside it has the map.
class MatchFlowController final : public BaseMatchFlowController, public IScreenDebugListener {
public:
    static void Describe(TypeBuilder<MatchFlowController>& type);

    /// Once, after the boot. All else needs it.
    void Init();

    /// For a party that has left Forming. Does nothing while a flow runs: home hears of an update more than once.
    void StartFlow(const Ref<PartyUpdate>& partyUpdate);
    bool IsIdle() const;

    /// Whether the update still leads into the match that the player has come home from.
    bool HasFinished(const PartyUpdate& partyUpdate) const;

    void OnLoadEnded() override;
    void OnEndedGame() override;
    void OnClosedConnection(Ref<IGameSession> gameSession) override;
    void OnAbortedConnection(Ref<IGameSession> gameSession) override;
    void OnClickExitMatch() override;

    /// A screen between rounds has played its show.
    void OnEndedAnimation();
    void OnSynchronousPartyUpdate(const Ref<PartyUpdate>& partyUpdate);

    /// Null before Init.
    const Ref<MatchStateMachine>& StateMachine() const { return Machine; }

    // For the developers' tools: each shows one screen above whatever is there, and takes it away when it is done.
    void DebugSetMatchResultState(const Ref<MatchResultSceneData>& sceneData);
    void DebugSetMatchPodiumState(const Ref<MatchPodiumSceneData>& sceneData);
    void DebugSetQualificationState(const Ref<QualificationSceneData>& sceneData);
    void DebugSetMatchRouletteState(const Ref<MatchRouletteSceneData>& sceneData);
    void DebugSetMatchResultGameState();
    void DebugSetLoadingOnboardingGameState(const Ref<BaseSinglePlayerGameSceneData>& sceneData, OnboardingFlowType flowType,
        std::vector<SessionType> sequenceSessions);

    void OnScreenDebugUpdated(bool isEnabled) override;
    void RegisterDebugStateMachineListener();

    /// Set by the start-up.
    std::function<void(Ref<ISceneListener>)> RegisterSceneListener;

private:
    void OnQuit() override;
    void OnDestroyed() override;

    ObjectRef<TextController> DebugCurrentStateText;
    Ref<MatchStateMachine> Machine;
};

} // namespace Kwex::Valdor

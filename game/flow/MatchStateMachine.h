#pragma once
#include "engine/objects/Event.h"
#include "engine/tasks/Semaphore.h"
#include "framework/scenes/SceneData.h"
#include "framework/services/IBaseApplicationService.h"
#include "game/flow/FlowScreens.h"
#include "game/flow/states/BaseFlowState.h"
#include "game/services/match/IMatchUpdateListener.h"
#include "game/widgets/ISceneListener.h"

#include <functional>
#include <optional>
#include <vector>

namespace Kwex::Valdor {

class BaseStateResult;
class PartyUpdate;
class RoundResult;

/// The stack of the flow's states. It has no flow logic of its own: it changes the stack when a state asks, and hands each
/// event to the state on top, one at a time in the order they came, once that state's screen has appeared.
///
/// After every transition the match service replays what it last heard, so no state misses what came before its time.
class MatchStateMachine final : public Shared, public IMatchUpdateListener, public ISceneListener, public IPauseListener {
public:
    using States = std::vector<Ref<BaseFlowState>>; // the last is the top
    using Delivery = std::function<void(BaseFlowState&)>;

    MatchStateMachine();

    /// Apart from the constructor, as the first state may act at once.
    void Start();

    /// No event is delivered any more.
    void TakeDown() { IsTakenDown = true; }

    /// For when the application goes: the states' time-outs end too.
    void Shutdown();

    template <std::derived_from<BaseFlowState> State, class... Arguments>
    void Push(Arguments&&... arguments)
    {
        Push(MakeRef<State>(*this, std::forward<Arguments>(arguments)...));
    }
    template <std::derived_from<BaseFlowState> State, class... Arguments>
    void Replace(Arguments&&... arguments)
    {
        Replace(MakeRef<State>(*this, std::forward<Arguments>(arguments)...));
    }
    void Push(Ref<BaseFlowState> state);
    void Replace(Ref<BaseFlowState> state);
    void Pop();

    /// Changes what lies below the top state, after the delivery that is under way. No state is initialised or cleared.
    Task<> ReplaceStack(States states);

    const States& Stack() const { return Entered; }
    const Ref<BaseFlowState>& Top() const { return Entered.back(); }
    FlowScreens& Screens() const { return *ScreenChanges; }

    /// The player has left the match that this round belongs to, or has seen how it ended. Until the network brings the news, the
    /// party's updates may still lead there.
    void Finish(const PartyUpdate& round);
    bool HasFinished(const PartyUpdate& round) const;
    void ForgetFinished() { FinishedMatch.reset(); }

    /// Every listener hears of the present state at once.
    void AddChangeStateListener(const Object& owner, std::function<void(BaseFlowState&)> listener);

    /// Ends when the event has been handled, and fails with what the state threw.
    Task<> Dispatch(std::string eventName, Delivery deliver);

    void OnPartyUpdated(const Ref<PartyUpdate>& partyUpdate) override;
    void OnRoundResult(const Ref<RoundResult>& roundResult) override;
    void OnSceneAppeared() override;
    void OnSceneDisappeared() override {}
    Task<> DidPause() override { return Dispatch("DidPause", &BaseFlowState::OnApplicationPause); }
    Task<> DidResume() override { return Dispatch("DidResume", &BaseFlowState::OnApplicationResume); }

private:
    void Transition(const std::function<void()>& change);
    void Enter(const Ref<BaseFlowState>& state);
    Ref<BaseStateResult> Leave();
    void Announce(BaseFlowState& state);
    void OnScreenFailed(const Ref<ISceneData>& sceneData);
    Task<> WaitSceneAppear(Ref<BaseFlowState> state);

    States Entered;
    Ref<FlowScreens> ScreenChanges;
    Semaphore Turn;
    Event<BaseFlowState&> OnChangeState;
    Subscription ScreenFailures;
    std::optional<Guid> FinishedMatch;
    bool IsTakenDown = false;
};

} // namespace Kwex::Valdor

#include "game/flow/MatchStateMachine.h"

#include "engine/base/Finally.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/match/RoundResult.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/flow/FlowScreens.h"
#include "game/flow/states/LaunchStates.h"
#include "game/services/ApplicationService.h"
#include "game/services/match/IMatchService.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

namespace Kwex::Valdor {

static constexpr TimeSpan ScenePoll = TimeSpan::FromMilliseconds(100);
static constexpr int MostScenePolls = 30;

MatchStateMachine::MatchStateMachine() : ScreenChanges(MakeRef<FlowScreens>()) {}

void MatchStateMachine::Start()
{
    GetService<IApplicationService>()->RegisterPauseListener(Ref(this));
    ScreenFailures
        = GetManager<SceneManager>()->MainSceneFailed.Subscribe(std::bind_front(&MatchStateMachine::OnScreenFailed, this));
    Push<IdleFlowState>();
    Push<LaunchingState>();
}

void MatchStateMachine::Shutdown()
{
    TakeDown();
    ScreenFailures.End();
    for (const Ref<BaseFlowState>& state : Entered)
        state->End();
}

void MatchStateMachine::Push(Ref<BaseFlowState> state)
{
    Transition([&] { Enter(state); });
}

void MatchStateMachine::Replace(Ref<BaseFlowState> state)
{
    Transition([&] {
        Leave();
        Enter(state);
    });
}

void MatchStateMachine::Pop()
{
    Transition([&] {
        const Ref<BaseStateResult> result = Leave();
        const Ref<BaseFlowState> state = Top();
        state->ResetSceneDidAppear();
        Announce(*state);
        Log::I(this, fmt::format(R"(Executing "GotBackOnTop" on "{}".)", state->Name()));
        state->GotBackOnTop(result);
    });
}

/// It listens again also where a state has thrown: deaf, it would never get out of there.
void MatchStateMachine::Transition(const std::function<void()>& change)
{
    const Ref<IMatchService> matches = GetService<IMatchService>();
    matches->RemoveListener(Ref(this));
    const Finally listenAgain([&] { matches->RegisterListener(Ref(this)); });
    change();
}

void MatchStateMachine::Enter(const Ref<BaseFlowState>& state)
{
    Entered.push_back(state);
    Announce(*state);
    Log::I(this, fmt::format(R"(Initializing "{}".)", state->Name()));
    state->Init();
}

Ref<BaseStateResult> MatchStateMachine::Leave()
{
    if (Entered.size() < 2)
        throw InvalidOperationError("The state at the bottom of the match flow stays.");
    const Ref<BaseFlowState> state = Top();
    state->End();
    Ref<BaseStateResult> result = state->Clear();
    Entered.pop_back();
    return result;
}

void MatchStateMachine::Announce(BaseFlowState& state)
{
    Log::I(this, fmt::format(R"(Changed state to: "{}".)", state.Name()));
    OnChangeState(state);
}

void MatchStateMachine::Finish(const PartyUpdate& round)
{
    if (round.ConnectionInfo)
        FinishedMatch = round.ConnectionInfo->MatchId;
}

bool MatchStateMachine::HasFinished(const PartyUpdate& round) const
{
    return round.ConnectionInfo && round.ConnectionInfo->MatchId == FinishedMatch;
}

void MatchStateMachine::AddChangeStateListener(const Object& owner, std::function<void(BaseFlowState&)> listener)
{
    OnChangeState.Subscribe(owner, std::move(listener));
    Announce(*Top());
}

Task<> MatchStateMachine::ReplaceStack(States states)
{
    co_await Turn.Enter();
    const Semaphore::Inside turn(Turn);
    if (states.back() != Top()) // an event ahead of it has moved the flow on
        co_return;
    Entered = states;
    std::vector<std::string> names;
    for (auto state = states.rbegin(); state != states.rend(); ++state)
        names.push_back((*state)->Name());
    Log::I(this, fmt::format(R"(Stack changed to "{}".)", fmt::join(names, ", ")));
}

Task<> MatchStateMachine::Dispatch(std::string eventName, Delivery deliver)
{
    Log::I(this, fmt::format(R"(Executing "{}" on "{}".)", eventName, Top()->Name()));
    if (IsTakenDown)
        co_return;
    co_await Turn.Enter();
    const Semaphore::Inside turn(Turn);
    const Ref<BaseFlowState> state = Top();
    co_await WaitSceneAppear(state);
    if (!IsTakenDown && !state->HasEnded())
        deliver(*state);
}

Task<> MatchStateMachine::WaitSceneAppear(Ref<BaseFlowState> state)
{
    for (int polls = 0; !state->SceneDidAppear() && !IsTakenDown; polls++) {
        if (polls == MostScenePolls) {
            Log::I(this, "Reached max attempts to wait scene appear to dispatch action.");
            break;
        }
        co_await Delay(ScenePoll);
    }
}

void MatchStateMachine::OnPartyUpdated(const Ref<PartyUpdate>& partyUpdate)
{
    Dispatch("OnPartyUpdated", [partyUpdate](BaseFlowState& state) { state.OnPartyUpdate(partyUpdate); }).Forget();
}

void MatchStateMachine::OnRoundResult(const Ref<RoundResult>& roundResult)
{
    Dispatch("OnRoundResult", [roundResult](BaseFlowState& state) { state.OnRoundResult(roundResult); }).Forget();
}

void MatchStateMachine::OnSceneAppeared()
{
    Log::I(this, fmt::format(R"(Executing "OnSceneAppeared" on "{}".)", Top()->Name()));
    Top()->OnSceneAppeared();
}

void MatchStateMachine::OnScreenFailed(const Ref<ISceneData>& sceneData)
{
    Top()->OnSceneAppeared(); // there is nothing to wait for any more
    Dispatch("OnScreenFailed", [sceneData](BaseFlowState& state) { state.OnScreenFailed(sceneData); }).Forget();
}

} // namespace Kwex::Valdor

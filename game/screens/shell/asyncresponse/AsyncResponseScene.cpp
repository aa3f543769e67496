/*
 * Runs a service call on behalf of the opener, shows a loading indicator while it is slow, and
 * offers a retry when it fails. DidAppear drives CallUntilSettled, which repeats CallService for
 * as long as WantsRetry answers yes. The outcome goes into SceneResult before the overlay closes:
 * a failed response still counts as a response, and Failure is set where something was thrown.
 */
#include "game/screens/shell/asyncresponse/AsyncResponseScene.h"

#include "engine/base/Finally.h"
#include "engine/tasks/Tasks.h"
#include "framework/scenes/SceneManager.h"
#include "framework/scenes/loading/LoadingManager.h"
#include "game/screens/shell/networkerror/NetworkErrorScene.h"

namespace Kwex::Valdor {

AsyncResponseSceneData::AsyncResponseSceneData(std::function<Task<CallbackResponse>()> serviceCall, AsyncResponseOptions options)
    : ServiceCall(std::move(serviceCall)), Options(options)
{
    // The member is tested, as the parameter has already been moved from.
    if (!ServiceCall)
        throw ArgumentError("serviceCall is missing.");
}

void AsyncResponseScene::Describe(TypeBuilder<AsyncResponseScene>& type)
{
    type.Name("Kwex.Valdor.Engine.AsyncResponse.AsyncResponseScene");
    type.Base<BaseScene>();
}
LIST_TYPE(AsyncResponseScene);

Task<> AsyncResponseScene::DidAppear()
{
    const ObjectRef<SceneManager> navigation = GetManager<SceneManager>();
    SceneResult = MakeRef<AsyncResponseSceneResult>();
    try {
        SceneResult->Response = co_await CallUntilSettled();
    } catch (...) { // for the caller, once the screen can be used again
        // Closing has to wait until after this block, since C++ allows no co_await in a handler.
        SceneResult->Failure = std::current_exception();
    }
    if (IsAlive())
        co_await navigation->CloseOverlay(Ref(this));
}

Task<CallbackResponse> AsyncResponseScene::CallUntilSettled()
{
    while (true) {
        const CallbackResponse response = co_await CallService();
        if (response.Ok || response.IsHandledCentrally || !SceneData()->Options.ShowErrorModal || !IsAlive())
            co_return response;
        if (!co_await WantsRetry(response))
            co_return response;
    }
}

Task<CallbackResponse> AsyncResponseScene::CallService()
{
    const Task<CallbackResponse> call = SceneData()->ServiceCall();
    // A call of 200 ms returns with no indicator, one of 800 ms shows it for about the last 300.
    // Dismissal ends the delay early, which the IsAlive check below turns into a cancellation.
    co_await WhenAny(call, Delay(MaxDelayNoLoading, Lifetime()));
    if (call.IsDone())
        co_return call.Result();
    if (!IsAlive())
        throw CancelledError();

    const Ref<LoadingKey> key = GetManager<LoadingManager>()->Show();
    // Runs on each way out, also when Result throws.
    const Finally hide([key] { key->Hide(); });
    const TaskSource<> end = NewSource(); // the indicator must not outstay an overlay that is dismissed
    co_await WhenAny(call, end.Task());
    if (!call.IsDone())
        throw CancelledError();
    co_return call.Result();
}

Task<bool> AsyncResponseScene::WantsRetry(CallbackResponse failed)
{
    const AsyncResponseOptions options = SceneData()->Options;
    const auto data = MakeRef<NetworkErrorSceneData>(options.CanClose, options.HasContactUs, failed.SupportCode);
    const Ref<NetworkErrorScene> error = co_await GetManager<SceneManager>()->PushOverlayWhenIdle(data);
    co_return co_await error->WaitOption() == NetworkErrorModalOption::Retry;
}

} // namespace Kwex::Valdor

#pragma once
#include "engine/base/TimeSpan.h"
#include "framework/scenes/BaseOverlayScene.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"

namespace Kwex::Valdor {

class AsyncResponseScene;

struct AsyncResponseSceneData final : IOverlaySceneData<AsyncResponseScene> {
    AsyncResponseSceneData(std::function<Task<CallbackResponse>()> serviceCall, AsyncResponseOptions options);
    std::string SceneName() const override { return "AsyncResponse"; }

    std::function<Task<CallbackResponse>()> ServiceCall;
    AsyncResponseOptions Options;
};

struct AsyncResponseSceneResult final : ISceneDataResult {
    CallbackResponse Response;
    std::exception_ptr Failure; // what the call threw in place of a response
};

/// The unseen overlay of AsyncResponseCaller. All happens in DidAppear, as earlier hooks run inside the transition and could
/// open no error. So it has closed before its push ends, and the screen below gets OnOverlayExit before OnOverlayEnter.
class AsyncResponseScene final : public BaseOverlayScene<AsyncResponseSceneData, AsyncResponseSceneResult> {
public:
    /// A call that is faster than this shows no loading indicator, which would only flash.
    static constexpr TimeSpan MaxDelayNoLoading = TimeSpan::FromMilliseconds(500);

    static void Describe(TypeBuilder<AsyncResponseScene>& type);

private:
    Task<> DidAppear() override;
    Task<CallbackResponse> CallUntilSettled();
    Task<CallbackResponse> CallService();
    Task<bool> WantsRetry(CallbackResponse failed);
};

} // namespace Kwex::Valdor

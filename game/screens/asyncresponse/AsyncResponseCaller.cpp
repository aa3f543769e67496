/*
 * Runs a service call behind an overlay and waits until that overlay exits, handing over the call
 * and its options in the scene data.
 */
#include "game/screens/asyncresponse/AsyncResponseCaller.h"

#include "framework/scenes/SceneManager.h"
#include "game/application/Application.h"
#include "game/screens/asyncresponse/AsyncResponseScene.h"

namespace Kwex::Valdor {

Task<> AsyncResponseCaller::CallBehindOverlay(ServiceCall serviceCall, AsyncResponseOptions options)
{
    const auto data = MakeRef<AsyncResponseSceneData>(std::move(serviceCall), options);
    const Ref<AsyncResponseScene> overlay = co_await Application::GetManager<SceneManager>()->PushOverlay(data, false);
    const Ref<AsyncResponseSceneResult> result = co_await overlay->WaitForExit();
    // The failure travels in the result and is thrown again here, so callers can catch it as if
    // they had awaited the call themselves.
    if (result->Failure)
        std::rethrow_exception(result->Failure);
}

} // namespace Kwex::Valdor

/*
 * Pushes an overlay that is given the call, and waits for its exit.
 */
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"

#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/shell/asyncresponse/AsyncResponseScene.h"

namespace Kwex::Valdor {

Task<> AsyncResponseCaller::CallBehindOverlay(ServiceCall serviceCall, AsyncResponseOptions options)
{
    const auto data = MakeRef<AsyncResponseSceneData>(std::move(serviceCall), options);
    const Ref<AsyncResponseScene> overlay = co_await GetManager<SceneManager>()->PushOverlay(data, false);
    const Ref<AsyncResponseSceneResult> result = co_await overlay->WaitForExit();
    // Only an exception counts here; a response that isn't ok goes back through Call. Throwing
    // also keeps Call from reading a response that never came.
    if (result->Failure)
        std::rethrow_exception(result->Failure);
}

} // namespace Kwex::Valdor

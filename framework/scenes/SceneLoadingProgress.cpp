/*
 * Reports a scene load to a loading screen and carries the screen's permission to activate back to
 * the load. The permission may be given before there is a load, as it is kept here until
 * SetAsyncOperation passes it on.
 */
#include "framework/scenes/SceneLoadingProgress.h"

#include "engine/tasks/Scheduler.h"

namespace Kwex::Tamber {

SceneLoadingProgress::SceneLoadingProgress(
    bool activateSceneOnComplete, const Object& owner, std::function<void(SceneLoadingProgress&)> onUpdate)
    : MayActivate(activateSceneOnComplete)
{
    if (onUpdate)
        Updated.Subscribe(owner, std::move(onUpdate));
}

float SceneLoadingProgress::CurrentProgress() const
{
    // Measured against ReadyProgress, so half of that reads as 0.5. Without a load it is 0.
    return AsyncOperation ? std::min(AsyncOperation->Progress() / SceneLoad::ReadyProgress, 1.f) : 0;
}

void SceneLoadingProgress::SetActivateSceneOnComplete(bool mayActivate)
{
    MayActivate = mayActivate;
    if (AsyncOperation)
        AsyncOperation->AllowActivation = mayActivate;
}

void SceneLoadingProgress::SetAsyncOperation(Ref<SceneLoad> operation)
{
    AsyncOperation = std::move(operation);
    SetActivateSceneOnComplete(MayActivate);
}

void SceneLoadingProgress::OnReportProgress()
{
    // Listeners run from the scheduler's queue, not inside the report; the captured Ref keeps this
    // object alive until then.
    Scheduler::Current().Queue.Post([self = Ref(this)] { self->Updated(*self); });
}

} // namespace Kwex::Tamber

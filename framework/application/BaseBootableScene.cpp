/*
 * Starts the boot phases through the application, with the scene itself as listener, and turns the
 * outcome of a step into a progress share for the subclass. Successful steps after Launch raise a
 * counter, which is set against the current size of the two later phases.
 */
#include "framework/application/BaseBootableScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/application/BaseApplication.h"
#include "framework/logging/Log.h"

namespace Kwex::Tamber {

void BaseBootableScene::Describe(TypeBuilder<BaseBootableScene>& type)
{
    type.Name("Kwex.Tamber.Engine.BaseBootableScene");
    type.Base<BaseScene>();
}

Task<> BaseBootableScene::StartBootLaunch()
{
    Log::I(this, "Starting launch boot");
    return GetApplication().StartBoot(BootState::Launch, Ref(this));
}

Task<> BaseBootableScene::StartBootPreConsent()
{
    Log::I(this, "Starting pre consent boot");
    return GetApplication().StartBoot(BootState::PreConsent, Ref(this));
}

Task<> BaseBootableScene::StartBootPosConsent()
{
    Log::I(this, "Starting pos consent boot");
    return GetApplication().StartBoot(BootState::PosConsent, Ref(this));
}

Task<> BaseBootableScene::OnBootableStarted(Ref<BootObject>, BootState)
{
    return CompletedTask();
}

Task<> BaseBootableScene::OnBootableCompleted(Ref<BootObject> bootObject, BootState bootState, bool success)
{
    if (success && bootState == BootState::Unknown)
        throw ArgumentError("The boot has only the phases Launch, PreConsent and PosConsent.");
    // A failed attempt leaves the count as it was, so a step that fails twice and then succeeds
    // adds one.
    if (success && bootState != BootState::Launch)
        BootedAfterLaunch++;
    const BaseApplication& application = GetApplication();
    const int steps = application.BootablesSize(BootState::PreConsent) + application.BootablesSize(BootState::PosConsent);
    // With 4 PreConsent and 6 PosConsent steps, 3 successes give 0.3. Without steps it stays 0
    // rather than dividing by zero.
    const float progress = steps == 0 ? 0 : static_cast<float>(BootedAfterLaunch) / static_cast<float>(steps);
    return OnBootableLoadCompleted(std::move(bootObject), bootState, success, progress);
}

} // namespace Kwex::Tamber

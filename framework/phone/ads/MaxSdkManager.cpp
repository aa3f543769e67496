/*
 * Sets up the mediation for a player and gives a task that ends once the mediation reports that it
 * is initialized. TakeDown undoes a Setup, and the static methods go straight to the port.
 */
#include "framework/phone/ads/MaxSdkManager.h"

#include "engine/tasks/Tasks.h"
#include "framework/phone/ports/AdMediation.h"

namespace Kwex::Tamber {

Task<> MaxSdkManager::Setup(Guid playerId, const std::vector<WaterfallMaxSegment>& segments)
{
    const Ref<IAdMediation> mediation = GetPort<IAdMediation>();
    // Set before the early return, so that TakeDown also dismisses a mediation that was ready
    // already.
    IsSetUp = true;
    mediation->SetUserId(playerId.ToString());
    if (mediation->IsInitialized())
        return CompletedTask();

    const TaskSource<> ready;
    // Subscribed before Initialize is called, so an event raised during that call isn't missed.
    Readiness = mediation->Initialized.Subscribe([ready] { ready.TrySet(); });
    MediationSetup setup{.ExtraParameters = {{"pisw", "true"}}};
    for (const WaterfallMaxSegment& segment : segments)
        setup.Segments[segment.Key] = {segment.Value};
    mediation->Initialize(setup);
    return ready.Task();
}

void MaxSdkManager::TakeDown()
{
    Readiness.End();
    if (std::exchange(IsSetUp, false))
        GetPort<IAdMediation>()->Dismiss();
}

void MaxSdkManager::SetMuted(bool muted)
{
    GetPort<IAdMediation>()->SetMuted(muted);
}

void MaxSdkManager::SetAdvertiserTrackingEnabled(bool enabled)
{
    GetPort<IAdMediation>()->SetAdvertiserTrackingEnabled(enabled);
}

void MaxSdkManager::ShowDebugScene()
{
    GetPort<IAdMediation>()->ShowDebugger();
}

} // namespace Kwex::Tamber

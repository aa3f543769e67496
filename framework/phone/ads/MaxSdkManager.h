#pragma once
#include "engine/objects/Event.h"
#include "engine/tasks/Task.h"
#include "framework/phone/ads/PlayerWaterfall.h"

namespace Kwex::Tamber {

/// Starts the mediation for a player.
class MaxSdkManager final {
public:
    /// Ends when the mediation is ready, which may be never. One that is ready already, as after a reset, only gets the id.
    Task<> Setup(Guid playerId, const std::vector<WaterfallMaxSegment>& segments);
    void TakeDown();

    static void SetMuted(bool muted);
    static void SetAdvertiserTrackingEnabled(bool enabled);
    static void ShowDebugScene();

private:
    Subscription Readiness;
    bool IsSetUp = false;
};

} // namespace Kwex::Tamber

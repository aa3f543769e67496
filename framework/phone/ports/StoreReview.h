#pragma once
#include "engine/tasks/Task.h"
#include "framework/phone/ports/Ports.h"

namespace Kwex::Tamber {

/// The store's dialog for rating the game.
class IStoreReview {
public:
    using Simulated = class SimulatedStoreReview;

    virtual ~IStoreReview() = default;

    /// False where the store has no flow to give.
    virtual Task<bool> RequestReviewFlow() = 0;

    /// Ends when the dialog is done, or wasn't shown.
    virtual Task<> LaunchReviewFlow() = 0;
};

class SimulatedStoreReview final : public SimulatedPort, public IStoreReview {
public:
    Task<bool> RequestReviewFlow() override;
    Task<> LaunchReviewFlow() override;

    /// A card with five stars. Otherwise the flow ends at once.
    bool IsOnScreen = Simulator::HasPlayer();
    bool RefusesFlow = false;
};

} // namespace Kwex::Tamber

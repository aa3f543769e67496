#pragma once
#include "engine/tasks/Task.h"
#include "framework/services/IService.h"

namespace Kwex::Tamber {

/// The store's own dialog for rating the game.
class IReviewManager : public IPluginManager {
public:
    /// Ends when the flow has. Nobody learns whether the player saw the dialog.
    virtual Task<> ShowDialog() = 0;
};

class ReviewManager final : public Shared, public IReviewManager {
public:
    bool Supported() const override { return true; }
    Task<> ShowDialog() override;
};

} // namespace Kwex::Tamber

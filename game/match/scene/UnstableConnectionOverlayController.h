#pragma once
#include "engine/objects/Component.h"
#include "framework/scenes/loading/LoadingManager.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Covers the round while its connection is being made, or made again.
class UnstableConnectionOverlayController final : public Component, public ILoadingObj {
public:
    static void Describe(TypeBuilder<UnstableConnectionOverlayController>& type);

    void Show() override;
    void Hide() override;
};

} // namespace Kwex::Valdor

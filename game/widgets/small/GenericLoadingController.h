#pragma once
#include "framework/scenes/loading/LoadingManager.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// What a part of a screen shows while its data is on the way.
class GenericLoadingController final : public Component, public Tamber::ILoadingObj {
public:
    static void Describe(TypeBuilder<GenericLoadingController>& type);

    void Show() override;
    void Hide() override;
};

} // namespace Kwex::Valdor

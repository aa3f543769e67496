#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// On a button: caps the frame rate, until the quality is next set.
class TargetFPSButton final : public Component {
public:
    static void Describe(TypeBuilder<TargetFPSButton>& type);

    void OnClick();

private:
    void OnStarted() override;

    int TargetFPS = 30;
};

} // namespace Kwex::Valdor

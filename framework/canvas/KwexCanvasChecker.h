#pragma once
#include "engine/objects/Component.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// Complains, when it starts, where the canvas on its object is not set up as the scene manager needs it.
class KwexCanvasChecker final : public Component {
public:
    static void Describe(TypeBuilder<KwexCanvasChecker>& type);

    /// Mends the canvas, but not its scaler.
    void AutoFix();

private:
    void OnStarted() override;
};

} // namespace Kwex::Tamber

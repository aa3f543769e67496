#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/quality/GlobalQualitySettings.h"

namespace Kwex::Valdor {

/// Writes the smoothed frame rate into the quality settings.
class FpsDetector final : public Component {
public:
    static void Describe(TypeBuilder<FpsDetector>& type);

private:
    void OnUpdate() override;

    AssetRef<Valdor::GlobalQualitySettings> GlobalQualitySettings;
    float FrameRate = 0;
};

} // namespace Kwex::Valdor

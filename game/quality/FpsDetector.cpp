#include "engine/assets/AssetRef.h"
#include "engine/host/Engine.h"
#include "engine/objects/Component.h"
#include "game/quality/GlobalQualitySettings.h"

namespace Kwex::Valdor {

namespace {

/// Writes the smoothed frame rate into the quality settings.
class FpsDetector final : public Component {
public:
    static void Describe(TypeBuilder<FpsDetector>& type)
    {
        type.Name("Kwex.Valdor.Quality.FpsDetector");
        type.Base<Component>();
        type.Required("GlobalQualitySettings", &FpsDetector::GlobalQualitySettings);
    }

private:
    void OnUpdate() override
    {
        const float seconds = Clock::Current().FrameSeconds();
        if (seconds <= 0) // the game stands still, and one division would spoil the value for good
            return;
        FrameRate += (1 / seconds - FrameRate) * std::min(seconds * 5, 1.f);
        GlobalQualitySettings->CurrentFps = FrameRate;
    }

    AssetRef<Valdor::GlobalQualitySettings> GlobalQualitySettings;
    float FrameRate = 0;
};

LIST_TYPE(FpsDetector);

} // namespace

} // namespace Kwex::Valdor

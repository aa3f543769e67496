#include "game/quality/FpsDetector.h"

#include "engine/host/Engine.h"

namespace Kwex::Valdor {

void FpsDetector::Describe(TypeBuilder<FpsDetector>& type)
{
    type.Name("Kwex.Valdor.Quality.FpsDetector");
    type.Base<Component>();
    type.Required("GlobalQualitySettings", &FpsDetector::GlobalQualitySettings);
}
LIST_TYPE(FpsDetector);

void FpsDetector::OnUpdate()
{
    const float seconds = Clock::Current().FrameSeconds();
    if (seconds <= 0) // the game stands still, and one division would spoil the value for good
        return;
    FrameRate += (1 / seconds - FrameRate) * std::min(seconds * 5, 1.f);
    GlobalQualitySettings->CurrentFps = FrameRate;
}

} // namespace Kwex::Valdor

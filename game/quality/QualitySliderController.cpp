#include "game/quality/QualitySliderController.h"

#include "engine/widgets/Slider.h"

namespace Kwex::Valdor {

void QualitySliderController::Describe(TypeBuilder<QualitySliderController>& type)
{
    type.Name("Kwex.Valdor.Quality.QualitySliderController");
    type.Base<Component>();
    type.Required("Slider", &QualitySliderController::Slider);
    type.Required("GlobalQualitySettings", &QualitySliderController::GlobalQualitySettings);
}
LIST_TYPE(QualitySliderController);

void QualitySliderController::OnEnabled()
{
    ShowStoredLevel();
    Slider->ValueChanged.Subscribe(*this, &QualitySliderController::Choose);
}

void QualitySliderController::OnDisabled()
{
    if (Slider)
        Slider->ValueChanged.Unsubscribe(*this);
}

void QualitySliderController::Choose(float value)
{
    GlobalQualitySettings->SetGlobalQuality(static_cast<GlobalQuality>(static_cast<int>(value)));
    ShowStoredLevel();
}

void QualitySliderController::ShowStoredLevel()
{
    Slider->SetValueWithoutNotify(static_cast<float>(GlobalQualitySettings->GetGlobalQuality()));
}

} // namespace Kwex::Valdor

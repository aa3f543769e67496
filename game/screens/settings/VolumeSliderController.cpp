/*
 * Ties a slider, a number and two buttons to one volume. Letting go of the slider or pressing a
 * button goes through Commit, which tells the callback and then redraws. Init has to come first,
 * as it sets that callback; it draws the starting value without calling back.
 */
#include "game/screens/settings/VolumeSliderController.h"

#include "engine/widgets/Slider.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

#include <cmath>

namespace Kwex::Valdor {

void VolumeSliderController::Describe(TypeBuilder<VolumeSliderController>& type)
{
    type.Name("Kwex.Valdor.Controller.VolumeSliderController");
    type.Base<Component>();
    type.Required("Slider", &VolumeSliderController::Slider);
    type.Required("VolumeTextValue", &VolumeSliderController::VolumeTextValue);
    type.Required("ButtonMuted", &VolumeSliderController::ButtonMuted);
    type.Required("ButtonUnmuted", &VolumeSliderController::ButtonUnmuted);
}
LIST_TYPE(VolumeSliderController);

void VolumeSliderController::Init(float value, std::function<void(float)> onChange)
{
    OnChange = std::move(onChange);
    Slider->Released.Subscribe(*this, &VolumeSliderController::OnPointerUp);
    // This button shows while the volume is zero, and brings full volume, not the level from
    // before muting.
    ButtonMuted->SetClick([this] { Commit(1); });
    ButtonUnmuted->SetClick([this] { Commit(0); });
    UpdateSlider(value);
}

void VolumeSliderController::OnPointerUp()
{
    Commit(Slider->Value());
}

void VolumeSliderController::Commit(float value)
{
    OnChange(value);
    UpdateSlider(value);
}

void VolumeSliderController::UpdateSlider(float value)
{
    Slider->SetValue(value);
    // Shown in whole percent: 0.256 becomes 26. A value of 0.004 reads 0, yet still counts as
    // unmuted below.
    VolumeTextValue->SetText(std::to_string(std::lrint(value * 100)));
    ButtonUnmuted->SetActive(value > 0);
    ButtonMuted->SetActive(value <= 0);
}

} // namespace Kwex::Valdor

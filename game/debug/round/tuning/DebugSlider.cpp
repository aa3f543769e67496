/*
 * Keeps a slider and an input field showing one number and hands an edit of either to a single
 * callback. Init wires both to OnValueChanged, which first writes the value back to both widgets
 * and then calls the callback, while UpdateValues alone only changes what is shown. Init has to
 * come before the first edit, since the callback is empty until then.
 */
#include "game/debug/round/tuning/DebugSlider.h"

#include "engine/widgets/Slider.h"
#include "game/debug/round/tuning/DebugInputField.h"

#include <fmt/format.h>

#include <cmath>

namespace Kwex::Valdor {

void DebugSlider::Describe(TypeBuilder<DebugSlider>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugSlider");
    type.Base<Component>();
    type.Required("Slider", &DebugSlider::Slider);
    type.Required("CurrentValueInputField", &DebugSlider::CurrentValueInputField);
}
LIST_TYPE(DebugSlider);

void DebugSlider::Init(std::string_view label, float initialValue, std::function<void(float)> onValueChangedAction)
{
    constexpr float StepsInOne = 10; // so that a drag gives numbers that can be read and typed again
    OnValueChangedAction = std::move(onValueChangedAction);
    CurrentValueInputField->InitNumber(label, initialValue, [this](float value) { OnValueChanged(value); });
    // Only drags are rounded: 3.14159 becomes round(31.4159) / 10 = 3.1, while a number from the
    // field is passed on as it is.
    Slider->ValueChanged.Subscribe(*this, [this](float value) { OnValueChanged(std::round(value * StepsInOne) / StepsInOne); });
    UpdateValues(initialValue);
}

void DebugSlider::UpdateValues(float value)
{
    // A notifying write would come back through ValueChanged into OnValueChanged. The field below
    // gets the value itself, not the slider's, so a number beyond the slider's ends stays
    // readable.
    Slider->SetValueWithoutNotify(value);
    CurrentValueInputField->UpdateValue(fmt::to_string(value));
}

void DebugSlider::OnValueChanged(float value)
{
    UpdateValues(value);
    OnValueChangedAction(value);
}

void DebugSlider::EnableOrDisableOverlay(bool enableDebug)
{
    CurrentValueInputField->EnableOrDisableOverlay(enableDebug);
}

} // namespace Kwex::Valdor

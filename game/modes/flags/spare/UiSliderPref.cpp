#include "game/modes/flags/spare/UiSliderPref.h"

#include "engine/assets/StoredSettings.h"
#include "engine/base/Text.h"
#include "engine/text/Label.h"
#include "engine/widgets/Slider.h"

namespace Kwex::Valdor {

void UiSliderPref::Describe(TypeBuilder<UiSliderPref>& type)
{
    type.Name("Kwex.Valdor.View.UiCtf.UiSliderPref");
    type.Base<Component>();
    type.Required("PrefKey", &UiSliderPref::PrefKey);
    type.Required("Slider", &UiSliderPref::Slider);
    type.Required("ValueDisplay", &UiSliderPref::ValueDisplay);
    type.Member("ValueDisplayFormat", &UiSliderPref::ValueDisplayFormat);
}
LIST_TYPE(UiSliderPref);

void UiSliderPref::Load()
{
    if (StoredSettings::Current().Has(PrefKey))
        OverrideValue(StoredSettings::Current().GetFloat(PrefKey));
}

void UiSliderPref::OverrideValue(float value)
{
    value = std::clamp(value, Slider->Minimum(), Slider->Maximum());
    const int decimals = ParseNumber<int>(std::string_view(ValueDisplayFormat).substr(1)).value_or(2);
    ValueDisplay->SetText(fmt::format("{:.{}f}", value, decimals));
    StoredSettings::Current().SetFloat(PrefKey, value);
}

void UiSliderPref::OnStarted()
{
    Slider->ValueChanged.Subscribe(*this, &UiSliderPref::OverrideValue);
    Load();
}

} // namespace Kwex::Valdor

/*
 * Wraps a text field with a caption and an overlay that locks it. Init connects the end of an edit
 * to the caller's function, and InitNumber puts number parsing in between. A value set from code
 * can take the same path as typed text.
 */
#include "game/debug/round/tuning/DebugInputField.h"

#include "engine/base/Text.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/Label.h"
#include "engine/widgets/TextField.h"

#include <fmt/format.h>

#include <cmath>

namespace Kwex::Valdor {

void DebugInputField::Describe(TypeBuilder<DebugInputField>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugInputField");
    type.Base<Component>();
    type.Required("Label", &DebugInputField::Label);
    type.Required("InputField", &DebugInputField::InputField);
    type.Required("Overlay", &DebugInputField::Overlay);
}
LIST_TYPE(DebugInputField);

std::optional<float> DebugInputField::ReadNumber(std::string_view text)
{
    const std::optional<float> number = ParseNumber<float>(Trim(text));
    // Infinity and NaN are turned away as well, so an edit function gets only finite values.
    return number && std::isfinite(*number) ? number : std::nullopt;
}

void DebugInputField::Init(std::string_view label, std::string_view value, std::function<void(const std::string&)> endEditAction)
{
    Label->SetText(label);
    InputField->SetText(value);
    InputField->EditEnded.Subscribe(*this, std::move(endEditAction));
}

void DebugInputField::InitNumber(std::string_view label, float value, std::function<void(float)> endEditAction)
{
    Init(label, fmt::to_string(value), [action = std::move(endEditAction)](const std::string& text) {
        // Other text stays visible in the field but changes nothing.
        if (const std::optional<float> number = ReadNumber(text))
            action(*number);
    });
}

void DebugInputField::UpdateValue(float value)
{
    const std::string text = fmt::to_string(value);
    InputField->SetText(text);
    // Raised by hand so that the function given to Init runs; the panels' resets depend on this.
    InputField->EditEnded(text);
}

void DebugInputField::UpdateValue(std::string_view newValue)
{
    InputField->SetText(newValue);
}

void DebugInputField::EnableOrDisableOverlay(bool enableDebug)
{
    // The flag means that editing is allowed, so the overlay shows when it is false.
    Overlay->SetActive(!enableDebug);
    InputField->SetInteractable(enableDebug); // Tab would get past the overlay
}

} // namespace Kwex::Valdor

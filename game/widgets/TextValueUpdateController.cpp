/*
 * Shows a whole number and counts it up in even steps. Value is what the label shows now, NewValue
 * where the count is heading; AddValue builds on the second, so that quick additions do not get
 * lost.
 */
#include "game/widgets/TextValueUpdateController.h"

#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void TextValueUpdateController::Describe(TypeBuilder<TextValueUpdateController>& type)
{
    type.Name("Kwex.Valdor.Controller.TextValueUpdateController");
    type.Base<Component>();
    type.Required("TextController", &TextValueUpdateController::TextController);
    type.Member("MaxDuration", &TextValueUpdateController::MaxDuration);
    type.Member("ValueChangeUpdateDuration", &TextValueUpdateController::ValueChangeUpdateDuration);
}
LIST_TYPE(TextValueUpdateController);

void TextValueUpdateController::SetupInitiaValue(int value)
{
    // A count still running would write over the value set here.
    Count.Kill();
    NewValue = value;
    Show(value);
}

void TextValueUpdateController::UpdateValue(int newValue)
{
    // From 10 to 30 takes 20 * 0.05 = 1 second; 50 more would take 2.5 and is held to 2. An equal
    // or lower value gives zero or less and is shown at once.
    const float seconds = std::min(ValueChangeUpdateDuration * static_cast<float>(newValue - Value), MaxDuration);
    if (seconds <= 0)
        return SetupInitiaValue(newValue);
    NewValue = newValue;
    Count.Kill();
    Count
        = Tween::To(*this, [this] { return Value; }, [this](int value) { Show(value); }, newValue, seconds).SetEase(Ease::Linear);
}

void TextValueUpdateController::Show(int value)
{
    // Kept at every step, so that a new count starts from the number on view.
    Value = value;
    TextController->SetText(fmt::to_string(value));
}

} // namespace Kwex::Valdor

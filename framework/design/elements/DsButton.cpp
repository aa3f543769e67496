/*
 * Joins a button's own state changes with the design system's presets.
 */
#include "framework/design/elements/DsButton.h"

namespace Kwex::Tamber {

void DsButton::Describe(TypeBuilder<DsButton>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsButton");
    type.Base<Button>();
    type.Base<DsControl>();
}
LIST_TYPE(DsButton);

void DsButton::DoStateTransition(SelectionState state, bool instant)
{
    PrepareConfigs();
    Button::DoStateTransition(state, instant);
    // Comes after the button's own transition, so the preset is applied last; `instant` isn't
    // passed on.
    UpdateByPreset(state);
}

} // namespace Kwex::Tamber

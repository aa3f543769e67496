/*
 * Joins the engine's toggle to the presets: a change of state or value runs the toggle's own
 * handling first, and ShowPreset then chooses the look from both value and state.
 */
#include "framework/design/elements/DsToggle.h"

namespace Kwex::Tamber {

void DsToggle::Describe(TypeBuilder<DsToggle>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsToggle");
    type.Base<Toggle>();
    type.Base<DsControl>();
}
LIST_TYPE(DsToggle);

void DsToggle::DoStateTransition(SelectionState state, bool instant)
{
    PrepareConfigs();
    Toggle::DoStateTransition(state, instant);
    ShowPreset(state);
}

void DsToggle::ShowValue()
{
    Toggle::ShowValue();
    ShowPreset(CurrentState());
}

void DsToggle::ShowPreset(SelectionState state)
{
    // On beats any state. When off, Selected becomes Normal, while other states keep their own
    // preset.
    if (IsOn())
        UpdateByPreset(SelectionState::Selected);
    else
        UpdateByPreset(state == SelectionState::Selected ? SelectionState::Normal : state);
}

} // namespace Kwex::Tamber

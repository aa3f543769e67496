/*
 * Brings pointer clicks and submits together in Click(), which calls the authored listeners before
 * those of Clicked. Both ways ask IsInteractable() first.
 */
#include "engine/widgets/Button.h"

#include "engine/base/TypeBuilder.h"

namespace Orbis {

void Button::Describe(TypeBuilder<Button>& type)
{
    type.Name("Orbis.Button");
    type.Base<Selectable>();
    type.Member("OnClick", &Button::OnClick);
    type.Member("Costs", &Button::Costs);
}
LIST_TYPE(Button);

void Button::OnPointerDown(PointerEvent& event)
{
    // Only a button that costs refuses a hammered press, and the base class then doesn't hear of
    // it.
    if (Costs && event.IsHammering)
        event.MayClick = false;
    else
        Selectable::OnPointerDown(event);
}

void Button::OnPointerClick(PointerEvent&)
{
    if (IsInteractable())
        Click();
}

void Button::OnSubmit()
{
    if (!IsInteractable())
        return;
    Flash();
    Click();
}

void Button::Click()
{
    CallListeners(OnClick);
    Clicked();
}

} // namespace Orbis

#include "engine/widgets/Button.h"

#include "engine/base/TypeBuilder.h"

namespace Orbis {

void Button::Describe(TypeBuilder<Button>& type)
{
    type.Name("Orbis.Button");
    type.Base<Selectable>();
    type.Member("OnClick", &Button::OnClick);
}
LIST_TYPE(Button);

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

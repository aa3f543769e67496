#include "engine/input/OnScreenButton.h"

namespace Orbis {

void OnScreenButton::Describe(TypeBuilder<OnScreenButton>& type)
{
    type.Name("Orbis.OnScreenButton");
    type.Base<OnScreenControl>();
}
LIST_TYPE(OnScreenButton);

void OnScreenButton::OnPointerDown(PointerEvent& event)
{
    Fingers.push_back(event.Id);
    SendValue({1, 0});
}

void OnScreenButton::OnPointerUp(PointerEvent& event)
{
    std::erase(Fingers, event.Id);
    if (Fingers.empty())
        SendValue({0, 0});
}

void OnScreenButton::OnDisabled()
{
    Fingers.clear();
    OnScreenControl::OnDisabled();
}

} // namespace Orbis

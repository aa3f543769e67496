/*
 * Sorts wheel and finger input into scrolling, which the base view does, and zooming, which is
 * only announced through Zoomed. Fingers holds each pointer's last position from OnPrepareDrag
 * until OnPointerUp, and while exactly two are down, drags go to Pinch.
 */
#include "framework/web/PageView.h"

#include "engine/host/Engine.h"
#include "engine/input/Input.h"

#include <cmath>

namespace Kwex::Tamber {

static constexpr float FactorOfNotch = 1.2f;

void PageView::Describe(TypeBuilder<PageView>& type)
{
    type.Name("Kwex.Tamber.Plugins.WebView.PageView");
    type.Base<ScrollView>();
}
LIST_TYPE(PageView);

void PageView::OnWheel(Vector2 notches)
{
    const Input& input = Engine::Get<Input>();
    if (input.IsDown(Control::Ctrl))
        Zoomed(std::pow(FactorOfNotch, notches.y), input.PointerPosition(), {0, 0});
    else
        ScrollView::OnWheel(notches);
}

void PageView::OnPrepareDrag(PointerEvent& event)
{
    Fingers[event.Id] = event.Position;
    ScrollView::OnPrepareDrag(event);
}

void PageView::OnDrag(PointerEvent& event)
{
    if (Fingers.size() == 2)
        return Pinch(event);
    // After a pinch the base view begins a new drag from here, so the content doesn't jump by what
    // the finger moved meanwhile.
    if (std::exchange(HasPinched, false))
        OnBeginDrag(event);
    ScrollView::OnDrag(event);
}

void PageView::Pinch(const PointerEvent& event)
{
    const Vector2 other = Fingers.begin()->first == event.Id ? Fingers.rbegin()->second : Fingers.begin()->second;
    const Vector2 before = std::exchange(Fingers[event.Id], event.Position);
    HasPinched = true;
    const float distance = std::max(glm::distance(before, other), 1.f);
    // One finger moves per event, so the midpoint moves half as far: from x 100 to 80, with the
    // other at 200, gives factor 1.2 around 150, shifted by -10.
    Zoomed(glm::distance(event.Position, other) / distance, (before + other) / 2.f, (event.Position - before) / 2.f);
}

void PageView::OnPointerUp(PointerEvent& event)
{
    Fingers.erase(event.Id);
    HasPinched = HasPinched && !Fingers.empty();
}

} // namespace Kwex::Tamber

/*
 * Turns presses, drags and navigation steps into a number within a range, and shows it by moving
 * anchors. A pointer's position becomes a share of the track in `ShareAt`, and `OnDrag` makes a
 * value of that share; `SetValueWithoutNotify` then clamps it and places the fill and the handle.
 * The pointer that presses first becomes the `Holder`, and others can't move the value until it
 * lifts or the slider is disabled.
 */
#include "engine/widgets/Slider.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Rectangle.h"
#include "engine/widgets/ScrollView.h"

#include <algorithm>

namespace Orbis {

void Slider::Describe(TypeBuilder<Slider>& type)
{
    type.Name("Orbis.Slider");
    type.Base<Selectable>();
    type.Member("Minimum", &Slider::Lowest);
    type.Member("Maximum", &Slider::Highest);
    type.Member("WholeNumbers", &Slider::WholeNumbers);
    type.Member("Value", &Slider::Current);
    type.Member("Fill", &Slider::Fill);
    type.Member("Handle", &Slider::Handle);
    type.Member("OnRelease", &Slider::OnRelease);
}
LIST_TYPE(Slider);

void Slider::SetValue(float value)
{
    const float before = Current;
    SetValueWithoutNotify(value);
    if (Current != before)
        ValueChanged(Current);
}

void Slider::SetValueWithoutNotify(float value)
{
    // NaN leaves the value as it was. With whole numbers from 0 to 10, 3.6 becomes 4 and 12
    // becomes 10.
    if (!std::isnan(value))
        Current = std::max(Lowest, std::min(WholeNumbers ? std::round(value) : value, Highest));
    const float share = InverseLerp(Lowest, Highest, Current);
    if (Fill)
        Fill->SetAnchors({0, Fill->AnchorMin().y}, {share, Fill->AnchorMax().y});
    if (Handle)
        Handle->SetAnchors({share, Handle->AnchorMin().y}, {share, Handle->AnchorMax().y});
}

void Slider::SetRange(float minimum, float maximum)
{
    Lowest = minimum;
    Highest = maximum;
    // Needed even where the value still fits, since its share changes: 5 lies at 0.5 of 0 to 10,
    // but at 0.25 of 0 to 20.
    SetValue(Current);
}

void Slider::SetWholeNumbers(bool areWhole)
{
    WholeNumbers = areWhole;
    SetValue(Current);
}

std::optional<float> Slider::ShareAt(Vector2 screenPoint) const
{
    const ObjectRef<Rectangle> moved = Handle ? Handle : Fill;
    const Rectangle* track = moved ? moved->Above() : Rectangle::Of(Owner());
    const std::optional<Vector2> point = track ? track->ScreenToLocal(screenPoint) : std::nullopt;
    if (!point || track->Size().x <= 0)
        return std::nullopt;
    // Not clamped: past the ends it is below 0 or above 1, and `SetValue` brings the result back
    // into the range.
    return (point->x - track->Area().Left) / track->Size().x;
}

void Slider::OnPointerDown(PointerEvent& event)
{
    Selectable::OnPointerDown(event);
    const std::optional<float> share = ShareAt(event.Position);
    if (Holder || !share || !IsInteractable())
        return;
    Holder = event.Id;
    // Taking hold of the handle doesn't move it; a press beside it does.
    const bool isOnHandle = Handle && Handle->ContainsScreenPoint(event.Position);
    // Pressed at 0.53 with the handle at 0.5, the grip is 0.03. `OnDrag` takes it off again, so
    // the handle doesn't jump to the pointer.
    Grip = isOnHandle ? *share - InverseLerp(Lowest, Highest, Current) : 0;
    if (!isOnHandle && event.Id == MouseId)
        OnDrag(event);
}

void Slider::OnPrepareDrag(PointerEvent& event)
{
    if (event.Id == MouseId)
        event.UsesDragThreshold = false;
    else if (const ObjectRef<ScrollView> page = ScrollView::Around(Owner()))
        page->OnPrepareDrag(event); // the finger stops it here too
}

bool Slider::WantsDrag(const PointerEvent& event) const
{
    const Vector2 way = glm::abs(event.Position - event.PressPosition);
    return event.Id == MouseId || way.x > way.y;
}

void Slider::OnDrag(PointerEvent& event)
{
    const std::optional<float> share = ShareAt(event.Position);
    if (Holder == event.Id && share && IsInteractable())
        SetValue(std::lerp(Lowest, Highest, *share - Grip));
}

void Slider::OnPointerUp(PointerEvent& event)
{
    Selectable::OnPointerUp(event);
    if (Holder != event.Id)
        return;
    const bool isStillFinger = event.Id != MouseId && !event.IsDragging;
    if (isStillFinger && event.MayClick)
        OnDrag(event);
    // Only now, because `OnDrag` ignores a pointer that isn't the holder.
    Holder.reset();
    if (!isStillFinger || event.MayClick) // otherwise it scrolls the page, or has only stopped it
        NotifyRelease();
}

bool Slider::OnMove(Vector2 direction)
{
    if (direction.x == 0 || !IsInteractable())
        return false;
    // Without whole numbers a step is a tenth of the range: 5 where that is 0 to 50.
    SetValue(Current + direction.x * (WholeNumbers ? 1 : (Highest - Lowest) / 10));
    NotifyRelease();
    return true;
}

void Slider::NotifyRelease()
{
    CallListeners(OnRelease);
    Released();
}

void Slider::OnEnabled()
{
    Selectable::OnEnabled();
    // `Describe` binds the bare fields, so a value that came through them is clamped and drawn
    // here first.
    SetValueWithoutNotify(Current);
}

void Slider::OnDisabled()
{
    Selectable::OnDisabled();
    Holder.reset();
}

} // namespace Orbis

/*
 * Turns a pointer on the track into a value from 0 to 1, and a value into the handle's anchors.
 * Presses and drags go through ValueAt to SetValue, which places the handle before it notifies;
 * SetSize changes the handle's length without notifying. The handle's parent is the track.
 */
#include "engine/widgets/ScrollBar.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Rectangle.h"

#include <algorithm>

namespace Orbis {

void ScrollBar::Describe(TypeBuilder<ScrollBar>& type)
{
    type.Name("Orbis.ScrollBar");
    type.Base<Selectable>();
    type.Member("IsVertical", &ScrollBar::IsVertical);
    type.Member("Value", &ScrollBar::Current);
    type.Member("Size", &ScrollBar::InView);
    type.Member("Handle", &ScrollBar::Handle);
}
LIST_TYPE(ScrollBar);

void ScrollBar::SetValue(float value)
{
    value = std::clamp(value, 0.f, 1.f);
    // A NaN passes through the clamp unchanged, and is dropped here so that the last good value
    // stays.
    if (std::isnan(value) || value == Current)
        return;
    Current = value;
    PlaceHandle();
    ValueChanged(value);
}

void ScrollBar::SetSize(float share)
{
    share = std::clamp(share, 0.f, 1.f);
    if (std::exchange(InView, share) != share)
        PlaceHandle();
}

/// Long enough to take hold of, however long the list is.
float ScrollBar::HandleShare() const
{
    return std::max(InView, 0.12f);
}

std::optional<float> ScrollBar::ValueAt(Vector2 screenPoint) const
{
    const Rectangle* track = Handle ? Handle->Above() : nullptr;
    const std::optional<Vector2> point = track ? track->ScreenToLocal(screenPoint) : std::nullopt;
    if (!point || InView >= 1)
        return std::nullopt;
    const Vector2 share = (*point - track->Area().Corner()) / track->Size();
    // The handle's middle can't reach the track's ends. With a handle share of 0.2, a point at 0.9
    // of the track gives (0.9 - 0.1) / 0.8 = 1. Points further out give more than 1, which
    // SetValue clamps.
    return (share[IsVertical] - HandleShare() / 2) / (1 - HandleShare());
}

void ScrollBar::OnPointerDown(PointerEvent& event)
{
    Selectable::OnPointerDown(event);
    const std::optional<float> value = ValueAt(event.Position);
    // The factor turns a difference in value back into a share of the track, to compare it with
    // half the handle.
    const bool isOnHandle = value && std::abs(*value - Current) * (1 - HandleShare()) <= HandleShare() / 2;
    // Keeps the handle from jumping under the pointer. A press beside it has no grip, and OnDrag
    // centres the handle there at once.
    Grip = isOnHandle ? *value - Current : 0;
    if (!isOnHandle)
        OnDrag(event);
}

void ScrollBar::OnDrag(PointerEvent& event)
{
    if (const std::optional<float> value = ValueAt(event.Position); value && IsInteractable())
        SetValue(*value - Grip);
}

void ScrollBar::OnEnabled()
{
    Selectable::OnEnabled();
    PlaceHandle();
}

void ScrollBar::PlaceHandle()
{
    if (!Handle)
        return;
    Vector2 low = Handle->AnchorMin();
    Vector2 high = Handle->AnchorMax();
    low[IsVertical] = Current * (1 - HandleShare());
    high[IsVertical] = low[IsVertical] + HandleShare();
    Handle->SetAnchors(low, high);
    Handle->Owner().SetActive(InView < 1);
}

} // namespace Orbis

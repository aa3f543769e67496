/*
 * Keeps a rectangle clear of the screen's edges outside the safe area. The insets are measured in
 * pixels, weighted by the influences, zeroed on the side that a one-sided option ignores and
 * divided by the canvas's scale. ForceUpdate then applies them to each axis. The full options set
 * the margins outright, so repeating them changes nothing, while the one-sided options add to the
 * rectangle's present state at each call.
 */
#include "framework/canvas/SafeArea.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Rectangle.h"
#include "engine/host/Engine.h"
#include "engine/platform/Screen.h"

namespace Kwex::Tamber {

using Behaviour = SafeArea::BehaviourOptions;

static Vector2 Along(int axis, float length)
{
    return axis == Horizontal ? Vector2(length, 0) : Vector2(0, length);
}

static Vector2 With(Vector2 vector, int axis, float value)
{
    vector[axis] = value;
    return vector;
}

static void SetMargins(Rectangle& rectangle, int axis, float low, float high)
{
    rectangle.SetOffsetMin(With(rectangle.OffsetMin(), axis, low));
    // The upper offset counts outwards from the anchor, so a margin of 30 is stored as -30.
    rectangle.SetOffsetMax(With(rectangle.OffsetMax(), axis, -high));
}

/// A positive inset comes from the left or bottom, a negative one from the other side.
static void MakeRoom(Rectangle& rectangle, int axis, Behaviour behaviour, float inset)
{
    // The sign carries over into the shift. For ScaleDown, 40 raises the low edge by 40, and -40
    // lowers the high edge by 40; Move shifts the whole rectangle by the same amount. ScaleUp
    // ignores the side and grows the size by 40 in both cases.
    const Vector2 shift = Along(axis, inset);
    if (behaviour == Behaviour::ScaleDown && inset > 0)
        rectangle.SetOffsetMin(rectangle.OffsetMin() + shift);
    else if (behaviour == Behaviour::ScaleDown)
        rectangle.SetOffsetMax(rectangle.OffsetMax() + shift);
    else if (behaviour == Behaviour::Move)
        rectangle.SetAnchoredPosition(rectangle.AnchoredPosition() + shift);
    else if (behaviour == Behaviour::ScaleUp)
        rectangle.SetSize(axis, rectangle.Size()[axis] + std::abs(inset));
}

void Describe(TypeBuilder<SafeArea::VerticalOptions>& type)
{
    type.Name("Kwex.Tamber.Orbis.Util.SafeArea.VerticalOptions");
    type.Value<SafeArea::VerticalOptions::FullHeight>();
    type.Value<SafeArea::VerticalOptions::TopOnly>();
    type.Value<SafeArea::VerticalOptions::BottomOnly>();
    type.Value<SafeArea::VerticalOptions::None>();
}

void Describe(TypeBuilder<SafeArea::HorizontalOptions>& type)
{
    type.Name("Kwex.Tamber.Orbis.Util.SafeArea.HorizontalOptions");
    type.Value<SafeArea::HorizontalOptions::FullWidth>();
    type.Value<SafeArea::HorizontalOptions::LeftOnly>();
    type.Value<SafeArea::HorizontalOptions::RightOnly>();
    type.Value<SafeArea::HorizontalOptions::None>();
}

void Describe(TypeBuilder<Behaviour>& type)
{
    type.Name("Kwex.Tamber.Orbis.Util.SafeArea.BehaviourOptions");
    type.Value<Behaviour::ScaleDown>();
    type.Value<Behaviour::Move>();
    type.Value<Behaviour::ScaleUp>();
}

void SafeArea::Describe(TypeBuilder<SafeArea>& type)
{
    type.Name("Kwex.Tamber.Orbis.Util.SafeArea");
    type.Base<Component>();
    type.Member("VerticalOption", &SafeArea::VerticalOption);
    type.Member("VerticalBehaviour", &SafeArea::VerticalBehaviour);
    type.Member("VerticalInfluence", &SafeArea::VerticalInfluence);
    type.Member("HorizontalOption", &SafeArea::HorizontalOption);
    type.Member("HorizontalBehaviour", &SafeArea::HorizontalBehaviour);
    type.Member("HorizontalInfluence", &SafeArea::HorizontalInfluence);
}
LIST_TYPE(SafeArea);

void SafeArea::ForceUpdate()
{
    Rectangle& rectangle = Rectangle::Require(Owner());
    const Insets insets = InUnits();

    // A one-sided option has a zero inset on its other side, so the difference is that one inset
    // with a sign: 44 on the left gives 44, and 44 on the right gives -44. The behaviour plays no
    // part in the full option.
    if (HorizontalOption == HorizontalOptions::FullWidth)
        SetMargins(rectangle, Horizontal, insets.Low.x, insets.High.x);
    else if (HorizontalOption == HorizontalOptions::LeftOnly || HorizontalOption == HorizontalOptions::RightOnly)
        MakeRoom(rectangle, Horizontal, HorizontalBehaviour, insets.Low.x - insets.High.x);
    else if (HorizontalOption != HorizontalOptions::None)
        throw ArgumentError("The horizontal option of a SafeArea is none of the four.");

    // The horizontal axis has been changed by now, and stays so if this one throws.
    if (VerticalOption == VerticalOptions::FullHeight)
        SetMargins(rectangle, Vertical, insets.Low.y, insets.High.y);
    else if (VerticalOption == VerticalOptions::TopOnly || VerticalOption == VerticalOptions::BottomOnly)
        MakeRoom(rectangle, Vertical, VerticalBehaviour, insets.Low.y - insets.High.y);
    else if (VerticalOption != VerticalOptions::None)
        throw ArgumentError("The vertical option of a SafeArea is none of the four.");
}

void SafeArea::Config(VerticalOptions verticalOption, BehaviourOptions verticalBehaviour, float verticalInfluence,
    HorizontalOptions horizontalOption, BehaviourOptions horizontalBehaviour, float horizontalInfluence, bool update)
{
    VerticalOption = verticalOption;
    VerticalBehaviour = verticalBehaviour;
    HorizontalOption = horizontalOption;
    HorizontalBehaviour = horizontalBehaviour;
    // An influence outside 0 to 1 is ignored and the present one stays: after 0.5, passing 1.5
    // leaves 0.5. The other arguments are still taken over.
    if (verticalInfluence >= 0 && verticalInfluence <= 1)
        VerticalInfluence = verticalInfluence;
    if (horizontalInfluence >= 0 && horizontalInfluence <= 1)
        HorizontalInfluence = horizontalInfluence;
    // Without it the new options take effect only at the next ForceUpdate.
    if (update)
        ForceUpdate();
}

void SafeArea::FixRectTransform(bool verticalFull, bool horizontalFull)
{
    Rectangle& rectangle = Rectangle::Require(Owner());
    for (const int axis : {Horizontal, Vertical}) {
        if (!(axis == Horizontal ? horizontalFull : verticalFull))
            continue;
        rectangle.SetPivot(With(rectangle.Pivot(), axis, 0));
        // Anchors first, since offsets are measured from them: at 0 and 1, zero margins fill the
        // parent. The full options in ForceUpdate set offsets alone, so they are distances from
        // the parent's edges only with anchors like these.
        rectangle.SetAnchors(With(rectangle.AnchorMin(), axis, 0), With(rectangle.AnchorMax(), axis, 1));
        SetMargins(rectangle, axis, 0, 0);
    }
}

Rect SafeArea::GetDistanceRaw() const
{
    const Insets insets = InPixels();
    // The Rect carries four distances, not an area, in the order bottom, top, left, right.
    return {insets.Low.y, insets.High.y, insets.Low.x, insets.High.x};
}

Rect SafeArea::GetDistanceWithRatio() const
{
    const Insets insets = InUnits();
    // The order here is bottom, left, top, right, unlike GetDistanceRaw, so the same field does
    // not mean the same side in both.
    return {insets.Low.y, insets.Low.x, insets.High.y, insets.High.x};
}

/// Zero on the side that a one-sided option leaves alone.
SafeArea::Insets SafeArea::InPixels() const
{
    const Screen& screen = Engine::Get<Screen>();
    const Vector2 influence{HorizontalInfluence, VerticalInfluence};
    // The comparisons become factors of 0 or 1: RightOnly makes the left inset 0. None keeps both
    // sides, so the distances can still be asked for where ForceUpdate leaves the axis alone.
    const Vector2 low{HorizontalOption != HorizontalOptions::RightOnly, VerticalOption != VerticalOptions::TopOnly};
    const Vector2 high{HorizontalOption != HorizontalOptions::LeftOnly, VerticalOption != VerticalOptions::BottomOnly};
    const Rect safe = screen.SafeArea();
    // On a screen 2000 high with a safe area from 60 to 1900 and an influence of 0.5, FullHeight
    // gives 30 at the bottom and 50 at the top.
    return {safe.Corner() * influence * low, (screen.Size() - Vector2(safe.Right, safe.Top)) * influence * high};
}

SafeArea::Insets SafeArea::InUnits() const
{
    const ObjectRef<Canvas> canvas = Owner().FindAbove<Canvas>();
    // Without a canvas above, pixels count as units. At a scale factor of 2, insets of 30 and 50
    // pixels become 15 and 25 units.
    const float factor = canvas ? canvas->ScaleFactor() : 1;
    const Insets pixels = InPixels();
    return {pixels.Low / factor, pixels.High / factor};
}

} // namespace Kwex::Tamber

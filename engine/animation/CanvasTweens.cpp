/*
 * Starts tweens that move, resize, fade, colour, fill and scroll the parts of a canvas. Most
 * functions only pair a getter with its setter and hand both to TweenProperty, which binds them to
 * the component and makes that component the owner. Alpha of a graphic and scrolling have no such
 * matching pair, so they build their own functions and call Tween::To directly. The functions hold
 * plain references to the component, so they rely on the tween ending with its owner.
 */
#include "engine/animation/CanvasTweens.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Rectangle.h"
#include "engine/widgets/ScrollView.h"

namespace Orbis {

Tween TweenAnchoredPosition(Rectangle& rectangle, Vector2 end, float seconds)
{
    return TweenProperty(rectangle, &Rectangle::AnchoredPosition, &Rectangle::SetAnchoredPosition, end, seconds);
}

// Goes through the 3D position, unlike the overload above, so that Axis::Z is accepted too:
// TweenAxis throws for an axis that the vector doesn't have. At each step it reads the whole
// vector, replaces one number and writes it back.
Tween TweenAnchoredPosition(Rectangle& rectangle, Axis axis, float end, float seconds)
{
    return TweenProperty(rectangle, &Rectangle::AnchoredPosition3D, &Rectangle::SetAnchoredPosition3D, axis, end, seconds);
}

Tween TweenSizeDelta(Rectangle& rectangle, Vector2 end, float seconds)
{
    return TweenProperty(rectangle, &Rectangle::SizeDelta, &Rectangle::SetSizeDelta, end, seconds);
}

Tween TweenAnchorMin(Rectangle& rectangle, Vector2 end, float seconds)
{
    return TweenProperty(rectangle, &Rectangle::AnchorMin, &Rectangle::SetAnchorMin, end, seconds);
}

Tween TweenAnchorMax(Rectangle& rectangle, Vector2 end, float seconds)
{
    return TweenProperty(rectangle, &Rectangle::AnchorMax, &Rectangle::SetAnchorMax, end, seconds);
}

Tween TweenOffsetMin(Rectangle& rectangle, Vector2 end, float seconds)
{
    return TweenProperty(rectangle, &Rectangle::OffsetMin, &Rectangle::SetOffsetMin, end, seconds);
}

Tween TweenOffsetMax(Rectangle& rectangle, Vector2 end, float seconds)
{
    return TweenProperty(rectangle, &Rectangle::OffsetMax, &Rectangle::SetOffsetMax, end, seconds);
}

Tween TweenPivot(Rectangle& rectangle, Vector2 end, float seconds)
{
    return TweenProperty(rectangle, &Rectangle::Pivot, &Rectangle::SetPivot, end, seconds);
}

Tween TweenAlpha(CanvasGroup& group, float end, float seconds)
{
    return TweenProperty(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, end, seconds);
}

Tween TweenAlpha(Graphic& graphic, float end, float seconds)
{
    // The getter picks the alpha out of the colour, while the setter takes the alpha alone, so a
    // colour tween's red, green and blue are not written from here.
    const auto get = [&graphic] { return graphic.GetColour().A; };
    return Tween::To(graphic, get, std::bind_front(&Graphic::SetAlpha, &graphic), end, seconds);
}

Tween TweenColour(Graphic& graphic, Colour end, float seconds)
{
    return TweenProperty(graphic, &Graphic::GetColour, &Graphic::SetColour, end, seconds);
}

Tween TweenFill(Image& image, float end, float seconds)
{
    return TweenProperty(image, &Image::FillAmount, &Image::SetFillAmount, end, seconds);
}

Tween TweenScroll(ScrollView& view, Axis axis, float end, float seconds)
{
    // Refused before anything is built: X and Y become the indices 0 and 1 below, and Z would
    // become 2.
    if (axis == Axis::Z)
        throw ArgumentError("A scroll view has no z axis to tween.");
    const int index = static_cast<int>(axis);
    const auto set = [&view, index](float position) { view.SetPosition(index, position); };
    return Tween::To(view, [&view, index] { return view.Position()[index]; }, set, end, seconds);
}

} // namespace Orbis

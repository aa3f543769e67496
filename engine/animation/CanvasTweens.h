#pragma once

#include "engine/animation/ObjectTweens.h"

// Tweens of what stands on a canvas. Each ends with its component.
namespace Orbis {

class CanvasGroup;
class Graphic;
class Image;
class Rectangle;
class ScrollView;

Tween TweenAnchoredPosition(Rectangle& rectangle, Vector2 end, float seconds);
Tween TweenAnchoredPosition(Rectangle& rectangle, Axis axis, float end, float seconds);
Tween TweenSizeDelta(Rectangle& rectangle, Vector2 end, float seconds);
Tween TweenAnchorMin(Rectangle& rectangle, Vector2 end, float seconds);
Tween TweenAnchorMax(Rectangle& rectangle, Vector2 end, float seconds);
Tween TweenOffsetMin(Rectangle& rectangle, Vector2 end, float seconds);
Tween TweenOffsetMax(Rectangle& rectangle, Vector2 end, float seconds);
Tween TweenPivot(Rectangle& rectangle, Vector2 end, float seconds);

/// Images and labels are graphics.
Tween TweenAlpha(CanvasGroup& group, float end, float seconds);
Tween TweenAlpha(Graphic& graphic, float end, float seconds);
Tween TweenColour(Graphic& graphic, Colour end, float seconds);
Tween TweenFill(Image& image, float end, float seconds);

/// The position from 0 to 1, where 0 is left and bottom.
Tween TweenScroll(ScrollView& view, Axis axis, float end, float seconds);

} // namespace Orbis

/*
 * Sizes a rectangle to a fixed ratio of width to height. Arrange either derives one side from the
 * other or fits the rectangle inside or around its parent, which also resets its anchors and
 * position.
 */
#include "engine/canvas/AspectFitter.h"

#include "engine/canvas/Rectangle.h"

namespace Orbis {

void Describe(TypeBuilder<AspectMode>& type)
{
    type.Name("Orbis.AspectMode");
    type.Value<AspectMode::None>();
    type.Value<AspectMode::WidthControlsHeight>();
    type.Value<AspectMode::HeightControlsWidth>();
    type.Value<AspectMode::FitInParent>();
    type.Value<AspectMode::EnvelopeParent>();
}

void AspectFitter::Describe(TypeBuilder<AspectFitter>& type)
{
    type.Name("Orbis.AspectFitter");
    type.Base<CanvasPart>();
    type.Member("AspectMode", &AspectFitter::Rule);
    type.Member("AspectRatio", &AspectFitter::Ratio);
}
LIST_TYPE(AspectFitter);

void AspectFitter::Arrange(int)
{
    Rectangle& place = Place();
    // The clamp keeps a ratio of 0 or less from dividing by zero or turning a size negative.
    const float ratio = std::clamp(Ratio, 0.001f, 1000.f);
    if (Rule == AspectMode::WidthControlsHeight)
        return place.SetSize(Vertical, place.Size().x / ratio);
    if (Rule == AspectMode::HeightControlsWidth)
        return place.SetSize(Horizontal, place.Size().y * ratio);
    // The two remaining modes measure the parent, so without one the rectangle is left as it is.
    if (Rule == AspectMode::None || !place.Above())
        return;
    // Stretched over the parent, it hears of every change of the parent's size as one of its own.
    const Vector2 room = place.Above()->Size();
    // The first comparison asks whether the full width fits in height; enveloping wants the
    // opposite side. In a room of 200 by 100 with a ratio of 1 it doesn't fit, so fitting gives
    // 100 by 100 and enveloping 200 by 200.
    const bool followsWidth = (room.x / ratio <= room.y) == (Rule == AspectMode::FitInParent);
    place.SetAnchors(Vector2(0), Vector2(1));
    place.SetAnchoredPosition(Vector2(0));
    place.SetSize(followsWidth ? Vector2{room.x, room.x / ratio} : Vector2{room.y * ratio, room.y});
}

} // namespace Orbis

/*
 * Turns authored text into layout values: one, two or four numbers become the four sides of an
 * Edges, and the alignments are registered value by value.
 */
#include "engine/canvas/LayoutValues.h"

#include "engine/base/Authored.h"
#include "engine/base/Type.h"

namespace Orbis {

static Edges ReadEdges(const Authored& text)
{
    const std::vector<float> room = text.Numbers();
    // [4, 10] gives 4 above and below and 10 at either side. With four numbers the order runs
    // clockwise from the top, so the left side is room[3], and any other count must end at Fail.
    if (room.size() == 1)
        return Edges::All(room[0]);
    if (room.size() == 2)
        return {.Left = room[1], .Right = room[1], .Top = room[0], .Bottom = room[0]};
    if (room.size() != 4)
        text.Fail("a number, [vertical, horizontal] or [top, right, bottom, left]");
    return {.Left = room[3], .Right = room[1], .Top = room[0], .Bottom = room[2]};
}

void Edges::Describe(TypeBuilder<Edges>& type)
{
    type.Name("Orbis.Edges");
    type.Member("Left", &Edges::Left);
    type.Member("Right", &Edges::Right);
    type.Member("Top", &Edges::Top);
    type.Member("Bottom", &Edges::Bottom);
    type.ShortForm(&ReadEdges);
}

void Describe(TypeBuilder<Alignment>& type)
{
    type.Name("Orbis.Alignment");
    type.Value<Alignment::UpperLeft>();
    type.Value<Alignment::UpperCenter>();
    type.Value<Alignment::UpperRight>();
    type.Value<Alignment::MiddleLeft>();
    type.Value<Alignment::MiddleCenter>();
    type.Value<Alignment::MiddleRight>();
    type.Value<Alignment::LowerLeft>();
    type.Value<Alignment::LowerCenter>();
    type.Value<Alignment::LowerRight>();
}

} // namespace Orbis

#include "engine/canvas/LayoutValues.h"

#include "engine/base/Authored.h"
#include "engine/base/Type.h"

namespace Orbis {

static Edges ReadEdges(const Authored& text)
{
    const std::vector<float> room = text.Numbers();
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
    type.Value("UpperLeft", Alignment::UpperLeft);
    type.Value("UpperCenter", Alignment::UpperCenter);
    type.Value("UpperRight", Alignment::UpperRight);
    type.Value("MiddleLeft", Alignment::MiddleLeft);
    type.Value("MiddleCenter", Alignment::MiddleCenter);
    type.Value("MiddleRight", Alignment::MiddleRight);
    type.Value("LowerLeft", Alignment::LowerLeft);
    type.Value("LowerCenter", Alignment::LowerCenter);
    type.Value("LowerRight", Alignment::LowerRight);
}

} // namespace Orbis

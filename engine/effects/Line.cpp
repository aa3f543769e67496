/*
 * Redraws a ribbon through its points each frame, using them as they are in the world or carrying
 * them through the object's matrix.
 */
#include "engine/effects/Line.h"

#include "engine/base/TypeBuilder.h"
#include "engine/objects/SceneObject.h"

namespace Orbis {

void Line::Advance(float)
{
    Draw(Points, IsInWorld ? Matrix(1) : Owner().LocalToWorld(), 1);
}

void Line::Describe(TypeBuilder<Line>& type)
{
    type.Name("Orbis.Line");
    type.Base<Ribbon>();
    type.Member("Points", &Line::Points);
    type.Member("IsInWorld", &Line::IsInWorld);
}
LIST_TYPE(Line);

} // namespace Orbis

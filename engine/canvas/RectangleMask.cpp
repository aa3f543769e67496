/*
 * Narrows the opening that Mask supplies by a padding that files can set; a new padding marks the
 * mask as changed.
 */
#include "engine/canvas/RectangleMask.h"

namespace Orbis {

void RectangleMask::Describe(TypeBuilder<RectangleMask>& type)
{
    type.Name("Orbis.RectangleMask");
    type.Base<Mask>();
    type.Member("Padding", &RectangleMask::Inset);
}
LIST_TYPE(RectangleMask);

void RectangleMask::SetPadding(const Edges& padding)
{
    Inset = padding;
    MarkMask();
}

Rect RectangleMask::Opening() const
{
    return Inset.Inside(Mask::Opening());
}

} // namespace Orbis

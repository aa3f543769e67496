#pragma once
#include "engine/canvas/Mask.h"

namespace Orbis {

/// Cuts to its rectangle. It stays upright: of a turned rectangle it takes the bounds, where a ShapeMask would follow.
class RectangleMask final : public Mask {
public:
    static void Describe(TypeBuilder<RectangleMask>& type);

    /// Narrows the opening; negative values widen it, as the shadows in a list need.
    const Edges& Padding() const { return Inset; }
    void SetPadding(const Edges& padding);

    Rect Opening() const override;

private:
    Edges Inset;
};

} // namespace Orbis

#pragma once
#include "engine/canvas/Mask.h"

namespace Orbis {

/// Cuts to the shape of its object's first graphic: a box, a sprite, even letters. An upright box with equal corners gives
/// a smooth edge at no cost; any other shape has a hard edge and takes two more draws.
class ShapeMask final : public Mask {
public:
    static void Describe(TypeBuilder<ShapeMask>& type);

    bool ShowsShape() const override { return ShowsGraphic; }
    void SetShowGraphic(bool shows);

    Graphic* Shape() const override { return FirstGraphic(); }
    /// Touches follow a box's round corners, and the rectangle of any other shape.
    bool LetsThrough(Vector2 point) const override;

private:
    bool ShowsGraphic = true;
};

} // namespace Orbis

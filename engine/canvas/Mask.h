#pragma once
#include "engine/canvas/CanvasPart.h"

namespace Orbis {

class Graphic;

/// Cuts the maskable graphics below its object, and the touches that would meet them.
class Mask : public CanvasPart {
public:
    static void Describe(TypeBuilder<Mask>& type);

    /// What is left open, in the rectangle's own space.
    virtual Rect Opening() const;
    virtual bool LetsThrough(Vector2 point) const { return Opening().Contains(point); }

    /// The graphic whose shape cuts further, or null.
    virtual Graphic* Shape() const { return nullptr; }
    virtual bool ShowsShape() const { return true; }

protected:
    void OnMembersChanged() override;
    void OnEnabled() override;
    void OnDisabled() override;

    void MarkMask();
    Graphic* FirstGraphic() const;
};

} // namespace Orbis

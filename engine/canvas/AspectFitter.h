#pragma once
#include "engine/canvas/CanvasPart.h"

namespace Orbis {

enum class AspectMode { None, WidthControlsHeight, HeightControlsWidth, FitInParent, EnvelopeParent };
void Describe(TypeBuilder<AspectMode>& type);

/// Keeps its rectangle in a shape. The two modes that look at the parent also write the anchors and the position.
class AspectFitter final : public CanvasPart {
public:
    static void Describe(TypeBuilder<AspectFitter>& type);

    AspectMode Mode() const { return Rule; }
    void SetMode(AspectMode mode) { SetForLayout(Rule, mode); }

    /// Width by height.
    float AspectRatio() const { return Ratio; }
    void SetAspectRatio(float ratio) { SetForLayout(Ratio, ratio); }

protected:
    Arranging Arranges() const override { return Arranging::Itself; }
    void Arrange(int axis) override;

private:
    AspectMode Rule = AspectMode::None;
    float Ratio = 1;
};

} // namespace Orbis

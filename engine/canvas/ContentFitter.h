#pragma once
#include "engine/canvas/CanvasPart.h"

namespace Orbis {

enum class FitMode { Unconstrained, MinSize, PreferredSize };
void Describe(TypeBuilder<FitMode>& type);

/// Gives its rectangle the size that the object's parts ask for; it grows around its pivot. A parent's group that controls
/// the size has the last word.
class ContentFitter final : public CanvasPart {
public:
    static void Describe(TypeBuilder<ContentFitter>& type);

    FitMode HorizontalFit() const { return WidthFit; }
    FitMode VerticalFit() const { return HeightFit; }
    void SetHorizontalFit(FitMode fit) { SetForLayout(WidthFit, fit); }
    void SetVerticalFit(FitMode fit) { SetForLayout(HeightFit, fit); }

protected:
    Arranging Arranges() const override { return Arranging::Itself; }
    void Arrange(int axis) override;

private:
    FitMode WidthFit = FitMode::Unconstrained;
    FitMode HeightFit = FitMode::Unconstrained;
};

} // namespace Orbis

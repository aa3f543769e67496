/*
 * Holds sizes that are set by hand, for layout to read in place of measured ones. Setters store
 * through SetForLayout; Measure hands the numbers out by axis, and LayoutPriority goes with them.
 */
#pragma once
#include "engine/canvas/CanvasPart.h"

namespace Orbis {

/// Says what its object asks of a layout group or fitter, over what a graphic or group there would. A negative value leaves
/// it to them.
class LayoutElement final : public CanvasPart {
public:
    static void Describe(TypeBuilder<LayoutElement>& type);

    // LayoutGroup::Members asks this of the parts of a child; one that says yes leaves the whole
    // child out of the group.
    bool IgnoresLayout() const override { return Ignores; }
    void SetIgnoreLayout(bool ignores) { SetForLayout(Ignores, ignores); }

    // These getters give the stored number, which is negative while nothing is asked.
    float MinWidth() const { return LeastWidth; }
    float MinHeight() const { return LeastHeight; }
    float PreferredWidth() const { return BestWidth; }
    float PreferredHeight() const { return BestHeight; }
    float FlexibleWidth() const { return WidthShare; }
    float FlexibleHeight() const { return HeightShare; }
    void SetMinWidth(float width) { SetForLayout(LeastWidth, width); }
    void SetMinHeight(float height) { SetForLayout(LeastHeight, height); }
    void SetPreferredWidth(float width) { SetForLayout(BestWidth, width); }
    void SetPreferredHeight(float height) { SetForLayout(BestHeight, height); }
    void SetFlexibleWidth(float share) { SetForLayout(WidthShare, share); }
    void SetFlexibleHeight(float share) { SetForLayout(HeightShare, share); }

    int LayoutPriority() const override { return Priority; }
    void SetLayoutPriority(int priority) { SetForLayout(Priority, priority); }

    Sizes Measure(int axis) override;

private:
    bool Ignores = false;
    // Every size starts at -1, so a new element asks for nothing until one is set. Zero would be a
    // real request.
    float LeastWidth = -1;
    float LeastHeight = -1;
    float BestWidth = -1;
    float BestHeight = -1;
    float WidthShare = -1;
    float HeightShare = -1;
    int Priority = 1;
};

} // namespace Orbis

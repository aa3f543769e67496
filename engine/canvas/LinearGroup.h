#pragma once
#include "engine/canvas/LayoutGroup.h"

namespace Orbis {

/// A row or a column. Children get their minimum, then grow together to what they prefer, then the flexible ones share the
/// rest. They begin on whole units, which keeps edges and letters crisp.
class LinearGroup : public LayoutGroup {
public:
    static void Describe(TypeBuilder<LinearGroup>& type);

    /// The axis that the children follow each other on.
    virtual int Direction() const = 0;

    float Spacing() const { return Gap; }
    void SetSpacing(float spacing) { SetForLayout(Gap, spacing); }

    bool IsReversed() const { return Reversed; }
    void SetReversed(bool isReversed) { SetForLayout(Reversed, isReversed); }

    /// Without it, children keep the size they have.
    bool ControlsSize(int axis) const override { return axis == Vertical ? ControlsHeight : ControlsWidth; }
    void SetControlsSize(int axis, bool controls) { SetForLayout(axis == Vertical ? ControlsHeight : ControlsWidth, controls); }

    /// Whether a scaled child takes the room that it is seen to take.
    bool UsesScale(int axis) const { return axis == Vertical ? ScalesHeight : ScalesWidth; }
    void SetUsesScale(int axis, bool uses) { SetForLayout(axis == Vertical ? ScalesHeight : ScalesWidth, uses); }

    /// Treats every child as flexible.
    bool ForcesExpand(int axis) const { return axis == Vertical ? ExpandsHeight : ExpandsWidth; }
    void SetForcesExpand(int axis, bool forces) { SetForLayout(axis == Vertical ? ExpandsHeight : ExpandsWidth, forces); }

    bool ReadsScale() const override { return ScalesWidth || ScalesHeight; }
    Sizes Measure(int axis) override;

protected:
    void Arrange(int axis) override;

private:
    float ScaleOf(const Rectangle& child, int axis) const;
    Sizes Ask(const Rectangle& child, int axis) const;
    Sizes Total(const std::vector<Rectangle*>& members, int axis) const;
    void ArrangeAlong(const std::vector<Rectangle*>& members, int axis) const;
    void ArrangeAcross(const std::vector<Rectangle*>& members, int axis) const;
    void PutInto(Rectangle& child, int axis, float start, float room, float size) const;

    float Gap = 0;
    bool Reversed = false;
    bool ControlsWidth = true;
    bool ControlsHeight = true;
    bool ScalesWidth = false;
    bool ScalesHeight = false;
    bool ExpandsWidth = false;
    bool ExpandsHeight = false;
};

/// From left to right.
class HorizontalGroup final : public LinearGroup {
public:
    static void Describe(TypeBuilder<HorizontalGroup>& type);

    int Direction() const override { return Horizontal; }
};

/// From top to bottom.
class VerticalGroup final : public LinearGroup {
public:
    static void Describe(TypeBuilder<VerticalGroup>& type);

    int Direction() const override { return Vertical; }
};

} // namespace Orbis

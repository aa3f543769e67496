/*
 * Declares the grid group and the enums that steer it. Its setters go through SetForLayout, and
 * the counting of columns and rows is left to the private helpers that Measure and Arrange share.
 */
#pragma once
#include "engine/canvas/LayoutGroup.h"

namespace Orbis {

// The order matters: Arrange takes right from the odd numbers and bottom from 2 and up.
enum class GridCorner { UpperLeft, UpperRight, LowerLeft, LowerRight };
void Describe(TypeBuilder<GridCorner>& type);

enum class GridAxis { Horizontal, Vertical };
void Describe(TypeBuilder<GridAxis>& type);

enum class GridConstraint { Flexible, FixedColumnCount, FixedRowCount };
void Describe(TypeBuilder<GridConstraint>& type);

/// Equal cells in rows and columns.
class GridGroup final : public LayoutGroup {
public:
    static void Describe(TypeBuilder<GridGroup>& type);

    Vector2 CellSize() const { return Cell; }
    void SetCellSize(Vector2 size) { SetForLayout(Cell, size); }
    Vector2 Spacing() const { return Gap; }
    void SetSpacing(Vector2 spacing) { SetForLayout(Gap, spacing); }

    /// Where the first child stands, and the axis on which the next follows.
    GridCorner StartCorner() const { return FirstCorner; }
    void SetStartCorner(GridCorner corner) { SetForLayout(FirstCorner, corner); }
    GridAxis StartAxis() const { return FirstAxis; }
    void SetStartAxis(GridAxis axis) { SetForLayout(FirstAxis, axis); }

    /// Flexible takes as many cells as fit along the start axis.
    GridConstraint Constraint() const { return Limit; }
    void SetConstraint(GridConstraint constraint) { SetForLayout(Limit, constraint); }
    int ConstraintCount() const { return LimitCount; }
    // Kept as given, even zero or less; Measure and Cells raise it to 1 when they use it.
    void SetConstraintCount(int count) { SetForLayout(LimitCount, count); }

    // Arrange writes the cell's size to its children on both axes, whatever they ask for.
    bool ControlsSize(int) const override { return true; }
    // A flexible grid gets its rows from the columns that fit its width. With a fixed count the
    // height depends on the number of children alone.
    bool HeightFollowsWidth() const override { return Limit == GridConstraint::Flexible; }
    Sizes Measure(int axis) override;

protected:
    void Arrange(int axis) override;

private:
    int CellsThatFit(int axis) const;
    Vector2Int Cells(int count, int filledFirst) const;
    float RoomFor(int cells, int axis) const;

    Vector2 Cell{100};
    Vector2 Gap{0};
    GridCorner FirstCorner = GridCorner::UpperLeft;
    GridAxis FirstAxis = GridAxis::Horizontal;
    GridConstraint Limit = GridConstraint::Flexible;
    // Without effect while Limit is Flexible.
    int LimitCount = 2;
};

} // namespace Orbis

/*
 * Lays children out in equal cells. Measure tells the layout what room the grid would like, and
 * Arrange counts the columns and rows in use and puts each child in its cell. Both rest on the
 * same small sums: LinesFor, RoomFor and CellsThatFit. A flexible grid reads its own current size,
 * so its width must be settled before its height is measured.
 */
#include "engine/canvas/GridGroup.h"

#include "engine/canvas/Rectangle.h"

namespace Orbis {

void Describe(TypeBuilder<GridCorner>& type)
{
    type.Name("Orbis.GridCorner");
    type.Value<GridCorner::UpperLeft>();
    type.Value<GridCorner::UpperRight>();
    type.Value<GridCorner::LowerLeft>();
    type.Value<GridCorner::LowerRight>();
}

void Describe(TypeBuilder<GridAxis>& type)
{
    type.Name("Orbis.GridAxis");
    type.Value<GridAxis::Horizontal>();
    type.Value<GridAxis::Vertical>();
}

void Describe(TypeBuilder<GridConstraint>& type)
{
    type.Name("Orbis.GridConstraint");
    type.Value<GridConstraint::Flexible>();
    type.Value<GridConstraint::FixedColumnCount>();
    type.Value<GridConstraint::FixedRowCount>();
}

void GridGroup::Describe(TypeBuilder<GridGroup>& type)
{
    type.Name("Orbis.GridGroup");
    type.Base<LayoutGroup>();
    type.Member("CellSize", &GridGroup::Cell);
    type.Member("Spacing", &GridGroup::Gap);
    type.Member("StartCorner", &GridGroup::FirstCorner);
    type.Member("StartAxis", &GridGroup::FirstAxis);
    type.Member("Constraint", &GridGroup::Limit);
    type.Member("ConstraintCount", &GridGroup::LimitCount);
}
LIST_TYPE(GridGroup);

// Divides and rounds up: 7 cells at 3 a line give (7 + 2) / 3 = 3 lines, and no cells give none.
// The second number must be at least 1.
static int LinesFor(int count, int cellsALine)
{
    return (count + cellsALine - 1) / cellsALine;
}

/// With the padding.
float GridGroup::RoomFor(int cells, int axis) const
{
    // Three cells of 100 with gaps of 10 take 320. The max keeps an empty grid from counting a gap
    // of minus one.
    return Padding().Along(axis) + float(cells) * Cell[axis] + float(std::max(cells - 1, 0)) * Gap[axis];
}

int GridGroup::CellsThatFit(int axis) const
{
    constexpr float Hair = 0.01f; // a size that was made for n cells must hold n
    constexpr float Most = 1e6f;
    const float step = Cell[axis] + Gap[axis];
    // The last cell has no gap after it, so one gap is added before dividing: 320 of room with
    // cells of 100 and gaps of 10 gives 330 / 110, three cells.
    const float room = Place().Size()[axis] - Padding().Along(axis) + Gap[axis] + Hair;
    // A step of zero or less would fit cells without end. Clamping before the cast keeps the
    // number within an int, and at least one cell is counted however small the room.
    return int(std::clamp(step > 0 ? room / step : Most, 1.f, Most));
}

/// Columns and rows that are in use when the children follow each other along an axis.
Vector2Int GridGroup::Cells(int count, int filledFirst) const
{
    const bool isFlexible = Limit == GridConstraint::Flexible;
    // The axis whose count is given, by the room or by LimitCount; the other one follows from the
    // number of children.
    const int limited = isFlexible ? filledFirst : Limit == GridConstraint::FixedColumnCount ? Horizontal : Vertical;
    Vector2Int cells;
    cells[limited] = std::clamp(isFlexible ? CellsThatFit(limited) : LimitCount, 1, std::max(count, 1));
    cells[1 - limited] = LinesFor(count, cells[limited]);
    // Filling may leave lines unused. Four children in 3 fixed columns make 2 rows, but filled
    // downwards they take only 2 columns. Without children cells[filledFirst] can be 0, hence the
    // test before dividing.
    cells[1 - filledFirst] = count > 0 ? LinesFor(count, cells[filledFirst]) : 0;
    return cells;
}

Sizes GridGroup::Measure(int axis)
{
    const int count = int(Members().size());
    // The width isn't known yet, so it prefers a roughly square grid: 10 children ask for 4
    // columns, and for one at the least.
    if (Limit == GridConstraint::Flexible && axis == Horizontal)
        return {RoomFor(1, axis), RoomFor(int(std::ceil(std::sqrt(float(count)))), axis), -1};
    const bool isFixed = Limit == (axis == Horizontal ? GridConstraint::FixedColumnCount : GridConstraint::FixedRowCount);
    const int across = Limit == GridConstraint::Flexible ? CellsThatFit(Horizontal) : std::max(LimitCount, 1);
    // Two fixed columns and 5 children ask for a width of 2 cells and a height of 3.
    const float room = RoomFor(isFixed ? across : LinesFor(count, across), axis);
    return {room, room, -1};
}

void GridGroup::Arrange(int axis)
{
    const std::vector<Rectangle*>& members = Members();
    const int filledFirst = FirstAxis == GridAxis::Vertical ? Vertical : Horizontal; // a file may give any number
    const Vector2Int cells = Cells(int(members.size()), filledFirst);
    // Widths must be there before heights are measured; but how the height is filled can move the columns again.
    for (int along = Horizontal; along <= axis; along++) {
        const float spare = Place().Size()[along] - RoomFor(cells[along], along);
        // Spare room of 30 and a share of a half move the cells in by 15. Cells that need more
        // than there is give a negative spare and stick out by the same share.
        const float start = Padding().Start(along) + std::round(spare * ShareOf(ChildAlignment(), along));
        // Reads the corner from its number: odd ones are on the right, 2 and 3 are at the bottom.
        const bool isBackwards = along == Horizontal ? int(FirstCorner) % 2 == 1 : int(FirstCorner) / 2 == 1;
        for (int index = 0; Rectangle* const child : members) {
            // With 3 columns filled first, the child at index 4 gets column 1 and row 1. From a
            // right corner, column 0 becomes column 2.
            const int step = along == filledFirst ? index % cells[filledFirst] : index / cells[filledFirst];
            const int line = isBackwards ? cells[along] - 1 - step : step;
            child->SetFromStart(along, start + float(line) * (Cell[along] + Gap[along]), Cell[along]);
            index++;
        }
    }
}

} // namespace Orbis

/*
 * Switches the grid on its own object between two arrangements, setting cell size, constraint and
 * count together so that they always belong to the same one.
 */
#include "game/screens/shop/views/ShopCardGrid.h"

#include "engine/canvas/GridGroup.h"
#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

void ShopCardGrid::Describe(TypeBuilder<ShopCardGrid>& type)
{
    type.Name("Kwex.Valdor.Controller.ShopCardGrid");
    type.Base<Component>();
    type.Member("WideCell", &ShopCardGrid::WideCell);
    type.Member("Rows", &ShopCardGrid::Rows);
    type.Member("UprightCell", &ShopCardGrid::UprightCell);
    type.Member("Columns", &ShopCardGrid::Columns);
}
LIST_TYPE(ShopCardGrid);

void ShopCardGrid::Turn(bool isUpright)
{
    GridGroup& grid = *Owner().Find<GridGroup>();
    grid.SetCellSize(isUpright ? UprightCell : WideCell);
    grid.SetConstraint(isUpright ? GridConstraint::FixedColumnCount : GridConstraint::FixedRowCount);
    // Must match the constraint above: upright with Columns at 3 puts three cells across and lets
    // the rows grow.
    grid.SetConstraintCount(isUpright ? Columns : Rows);
}

} // namespace Kwex::Valdor

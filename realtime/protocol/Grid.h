/*
 * Keeps a two-dimensional table in one flat vector and finds a cell by its row and column.
 */
#pragma once
#include "engine/base/Errors.h"

#include <vector>

namespace Kwex::Realtime {

/// Rows times columns cells, row by row.
template <class Cell>
struct Grid {
    /// Throws outside the grid.
    std::size_t PlaceOf(int row, int column) const
    {
        // Both are checked apart, since column 3 of a grid with 3 columns would otherwise land in
        // the next row.
        if (row < 0 || row >= Rows || column < 0 || column >= Columns)
            throw Orbis::ArgumentError("The cell is outside the grid.");
        // With 3 columns, row 1 and column 2 give 1 * 3 + 2 = 5.
        return static_cast<std::size_t>(row * Columns + column);
    }

    // `decltype(auto)` gives a reference for ordinary cells, and for `bool` the proxy object of
    // `std::vector<bool>`, to which a plain reference couldn't bind.
    decltype(auto) At(int row, int column) { return Cells[PlaceOf(row, column)]; }
    decltype(auto) At(int row, int column) const { return Cells[PlaceOf(row, column)]; }

    int Rows = 0;
    int Columns = 0;
    // Must hold Rows * Columns cells: `PlaceOf` checks against those two numbers and not against
    // this size.
    std::vector<Cell> Cells;
};

} // namespace Kwex::Realtime

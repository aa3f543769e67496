#pragma once
#include "engine/base/Rect.h"

namespace Orbis {

class Sprite;

/// A sprite over an area of another size: its border keeps its width, and the rest stretches or repeats from the lower left.
/// Where an axis has no room for both of its borders, all four shrink alike, so that round corners stay round.
class SpriteSlices {
public:
    struct Piece {
        Rect Place;
        Rect Uv;
        bool IsCentre;
    };

    /// `pixelLength` is what a pixel of the sprite takes in the area's units.
    SpriteSlices(const Sprite& sprite, const Rect& area, float pixelLength, bool repeats);

    /// Visits the pieces that have an area.
    template <class Visit>
    void Each(Visit&& visit) const
    {
        for (int column = 0; column < Columns.Count(); column++)
            for (int row = 0; row < Rows.Count(); row++)
                if (const Stretch x = Columns.At(column), y = Rows.At(row); x.To > x.From && y.To > y.From)
                    visit(Piece{{x.From, y.From, x.To, y.To}, {x.UvFrom, y.UvFrom, x.UvTo, y.UvTo}, x.IsMiddle && y.IsMiddle});
    }

private:
    struct Stretch {
        float From, To, UvFrom, UvTo;
        bool IsMiddle;
    };

    /// A border, the tiles of the middle, the other border.
    struct Axis {
        Vector4 Cuts{0};
        Vector4 Uvs{0};
        float Tiles = 1; // the last may be cut

        int Count() const;
        Stretch At(int index) const;
    };

    Axis Columns;
    Axis Rows;
};

} // namespace Orbis

#pragma once
#include "engine/base/Maths.h"

#include <cstdint>
#include <utility>
#include <vector>

namespace Orbis {

/// A shape's distances to its outline: 128 on the outline, 255 and 0 `spread` pixels inside and outside.
/// Of our own, as font libraries take milliseconds for a glyph where this takes a small part of one.
class DistanceField {
public:
    /// Between Begin and Finish the outline is drawn, in pixels, y up. Keeps its memory for the next one.
    void Begin();
    void MoveTo(Vector2 to);
    void LineTo(Vector2 to);
    void CurveTo(Vector2 by, Vector2 to);
    void CurveTo(Vector2 by, Vector2 by2, Vector2 to);
    /// False where there is nothing to see, as with a space, or where the outline is larger than any sound glyph.
    bool Finish(int spread);

    int Left = 0; // from the origin
    int Top = 0;  // from the origin, upwards
    int Width = 0;
    int Height = 0;
    std::vector<std::uint8_t> Rows; // from the top

private:
    struct Line {
        Vector2 From, To;
    };

    bool FindBounds(int spread);
    void FindCuts();
    void FindEdges();
    void MeasureEdge(Vector2 a, Vector2 b, float reach);
    void CountTurns(Vector2 a, Vector2 b);
    int TurnsAround(Vector2 place) const;

    std::vector<Line> Lines;
    std::vector<Line> Edges; // the lines without what lies inside the shape
    std::vector<std::pair<float, std::size_t>> Order;
    std::vector<std::pair<std::size_t, float>> Cuts;
    Vector2 Pen{0};
    Vector2 Start{0};
    std::vector<float> Squares;
    std::vector<int> Turns;
};

} // namespace Orbis

/*
 * Collects an outline as straight lines and turns it into one byte of signed distance per pixel.
 * Curves are cut into lines as they arrive, so the later steps know nothing else. Finish closes
 * the last outline, sizes the grid, drops the lines that lie inside the shape, and measures how
 * far each pixel is from those left. Whether a pixel is inside comes from the winding of all
 * lines, counted apart from the distance. Begin has to come before each shape, as lines gather
 * until then.
 */
#include "engine/text/DistanceField.h"

#include <algorithm>
#include <cmath>

namespace Orbis {

void DistanceField::Begin()
{
    Lines.clear();
    Pen = Start = {0, 0};
}

void DistanceField::MoveTo(Vector2 to)
{
    LineTo(Start); // every outline is closed
    Start = Pen = to;
}

void DistanceField::LineTo(Vector2 to)
{
    // A line from a point to itself has no direction, and MeasureEdge would divide by its length
    // of zero. This also lets an outline that is already closed be closed again without effect.
    if (to != Pen)
        Lines.push_back({Pen, to});
    Pen = to;
}

void DistanceField::CurveTo(Vector2 by, Vector2 to)
{
    // Raises a curve with one handle to the same curve with two, each two thirds of the way from
    // its end to the handle.
    CurveTo(glm::mix(Pen, by, 2 / 3.0f), glm::mix(to, by, 2 / 3.0f), to);
}

void DistanceField::CurveTo(Vector2 by, Vector2 by2, Vector2 to)
{
    constexpr int steps = 6; // keeps curves within a hundredth of a pixel at the sizes we draw
    // LineTo moves the pen in each step, so the start has to be kept.
    const Vector2 from = Pen;
    for (int i = 1; i <= steps; i++) {
        const float t = float(i) / steps;
        const Vector2 middle = glm::mix(by, by2, t);
        // Mixes four points to three, to two, to one. The last step has t = 1 and so ends on `to`.
        LineTo(glm::mix(glm::mix(glm::mix(from, by, t), middle, t), glm::mix(middle, glm::mix(by2, to, t), t), t));
    }
}

/// How often the outline runs around a place.
int DistanceField::TurnsAround(Vector2 place) const
{
    // Looks along a ray to the right: lines going up count 1, those going down -1. An end at the
    // very height of the place counts as below it, so a corner shared by two lines is not counted
    // twice, and level lines drop out before the division.
    int turns = 0;
    for (const auto& [from, to] : Lines)
        if ((from.y <= place.y) != (to.y <= place.y))
            if (place.x < from.x + (place.y - from.y) / (to.y - from.y) * (to.x - from.x))
                turns += to.y > from.y ? 1 : -1;
    return turns;
}

/// Leaves in `Cuts` where lines cross: the line and the share of its way.
void DistanceField::FindCuts()
{
    // A share of a line's length. Crossings this close to an end count as being at the end, or
    // neighbours would cut each other where they join.
    constexpr float hair = 1e-4f;
    const auto cross = [](Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; };
    // From the left to the right, so that each line meets only those beside it.
    Order.clear();
    for (std::size_t i = 0; i < Lines.size(); i++)
        Order.emplace_back(std::min(Lines[i].From.x, Lines[i].To.x), i);
    std::ranges::sort(Order);
    Cuts.clear();
    for (std::size_t first = 0; first < Order.size(); first++) {
        const std::size_t i = Order[first].second;
        const Line& a = Lines[i];
        const float right = std::max(a.From.x, a.To.x), low = std::min(a.From.y, a.To.y), high = std::max(a.From.y, a.To.y);
        // Sorted by left ends, so once a line begins beyond this one's right end, all later ones
        // do too.
        for (std::size_t second = first + 1; second < Order.size() && Order[second].first <= right; second++) {
            const std::size_t j = Order[second].second;
            const Line& b = Lines[j];
            if (std::min(b.From.y, b.To.y) > high || std::max(b.From.y, b.To.y) < low)
                continue;
            const Vector2 way = a.To - a.From, other = b.To - b.From, between = b.From - a.From;
            const float area = cross(way, other);
            if (std::abs(area) < 1e-6f)
                continue;
            // Solves a.From + t * way = b.From + u * other. Parallel lines have an area near zero
            // and were left out above.
            const float t = cross(between, other) / area, u = cross(between, way) / area;
            if (t < -hair || t > 1 + hair || u < -hair || u > 1 + hair)
                continue;
            // Each line is judged by its own share: where one ends on the middle of another, only
            // the other is cut.
            if (t > hair && t < 1 - hair)
                Cuts.emplace_back(i, t);
            if (u > hair && u < 1 - hair)
                Cuts.emplace_back(j, u);
        }
    }
    // By line, then by share, the order in which FindEdges walks through them with a single
    // iterator.
    std::ranges::sort(Cuts);
}

/// Letters are often drawn with strokes that cross. What lies inside another stroke is no edge, or it would show as a seam.
void DistanceField::FindEdges()
{
    FindCuts();
    if (Cuts.empty()) {
        Edges = Lines;
        return;
    }
    Edges.clear();
    auto cut = Cuts.begin();
    for (std::size_t i = 0; i < Lines.size(); i++) {
        const Line& line = Lines[i];
        for (float begin = 0, end; begin < 1; begin = end) {
            // Cuts at 0.25 and 0.75 give the pieces 0 to 0.25, 0.25 to 0.75 and 0.75 to 1.
            end = cut != Cuts.end() && cut->first == i ? (cut++)->second : 1;
            const Line piece{glm::mix(line.From, line.To, begin), glm::mix(line.From, line.To, end)};
            const Vector2 way = piece.To - piece.From, middle = (piece.From + piece.To) / 2.0f;
            const float length = glm::length(way);
            if (length < 1e-4f)
                continue;
            // A step of a hundredth of a pixel to either side of the piece. It is an edge if the
            // outline does not run around one of the two places.
            const Vector2 aside = Vector2{way.y, -way.x} / length * 0.01f;
            if (!TurnsAround(middle + aside) || !TurnsAround(middle - aside))
                Edges.push_back(piece);
        }
    }
}

/// Leaves in `Squares` how far each pixel is from the nearest edge.
void DistanceField::MeasureEdge(Vector2 a, Vector2 b, float reach)
{
    const Vector2 way = b - a;
    const float perLength = 1 / glm::dot(way, way);
    // `right` and `bottom` are exclusive, and the conversion to int cuts off the fraction, hence
    // the 2.
    const int left = std::max(0, int(std::min(a.x, b.x) - reach)), right = std::min(Width, int(std::max(a.x, b.x) + reach) + 2);
    const int top = std::max(0, int(std::min(a.y, b.y) - reach)), bottom = std::min(Height, int(std::max(a.y, b.y) + reach) + 2);
    for (int y = top; y < bottom; y++) {
        float* row = &Squares[std::size_t(y * Width)];
        const float dy = float(y) - a.y;
        for (int x = left; x < right; x++) {
            const float dx = float(x) - a.x;
            // Held between 0 and 1, so that beyond an end the distance is that to the end point.
            const float t = std::min(std::max((dx * way.x + dy * way.y) * perLength, 0.0f), 1.0f);
            const float ex = dx - t * way.x, ey = dy - t * way.y;
            row[x] = std::min(row[x], ex * ex + ey * ey);
        }
    }
}

/// Every pixel to the right of a crossing has the outline once more around it.
void DistanceField::CountTurns(Vector2 a, Vector2 b)
{
    // Rows from the upper end up to, but without, the lower one: 1.2 to 3.0 gives row 2 alone.
    // Joined lines thus never count twice in a row, and level ones have no rows.
    const int first = std::max(0, int(std::ceil(std::min(a.y, b.y))));
    const int end = std::min(Height, int(std::ceil(std::max(a.y, b.y))));
    for (int y = first; y < end; y++) {
        const float x = a.x + (float(y) - a.y) / (b.y - a.y) * (b.x - a.x);
        // Rows have one entry more than pixels. Crossings right of the last pixel land there,
        // where no pixel counts them.
        Turns[std::size_t(y * (Width + 1) + std::clamp(int(std::ceil(x)), 0, Width))] += b.y > a.y ? 1 : -1;
    }
}

bool DistanceField::FindBounds(int spread)
{
    constexpr float farthest = 500; // a broken file must not ask for gigabytes
    Vector2 low{farthest};
    Vector2 high{-farthest};
    for (const Line& line : Lines) {
        // Written as a negation so that a NaN fails too. Looking at `From` is enough: in closed
        // outlines each end is the beginning of another line.
        if (!(std::abs(line.From.x) < farthest && std::abs(line.From.y) < farthest))
            return false;
        low = glm::min(low, line.From);
        high = glm::max(high, line.From);
    }
    // With a spread of 10, heights from 0 to 10.5 give a Top of 21 and a Height of 31.
    Left = int(std::floor(low.x)) - spread;
    Top = int(std::ceil(high.y)) + spread;
    Width = int(std::ceil(high.x)) + spread - Left;
    Height = Top - int(std::floor(low.y)) + spread;
    // Without lines the bounds are inside out and the sizes negative, so Finish must stop here.
    return !Lines.empty();
}

bool DistanceField::Finish(int spread)
{
    LineTo(Start);
    if (!FindBounds(spread))
        return false;
    FindEdges();
    // Starting at the square of the spread, pixels that no edge reaches end up as 0 or 255.
    Squares.assign(std::size_t(Width * Height), float(spread * spread));
    Turns.assign(std::size_t((Width + 1) * Height), 0);

    // Places of pixels are those of their middles, rows counted from the top.
    const auto place = [&](Vector2 p) { return Vector2{p.x - float(Left) - 0.5f, float(Top) - p.y - 0.5f}; };
    for (const auto& [from, to] : Edges)
        MeasureEdge(place(from), place(to), float(spread));
    // Takes all lines, not just the edges, as the count only holds for closed outlines.
    for (const auto& [from, to] : Lines)
        CountTurns(place(from), place(to));

    Rows.resize(std::size_t(Width * Height));
    for (int y = 0; y < Height; y++)
        for (int x = 0, turns = 0; x < Width; x++) {
            const auto at = std::size_t(y * Width + x);
            // Rows of `Turns` are one longer than those of pixels, so row y begins y entries
            // later.
            turns += Turns[at + std::size_t(y)];
            const float distance = std::sqrt(Squares[at]) / float(spread);
            // With a spread of 10, a pixel 5 inside gets 128 + 63.75, stored as 191, and one 5
            // outside gets 64.
            Rows[at] = std::uint8_t(std::clamp(128 + (turns ? distance : -distance) * 127.5f, 0.0f, 255.0f));
        }
    return true;
}

} // namespace Orbis

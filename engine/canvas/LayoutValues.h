#pragma once
#include "engine/base/Rect.h"

namespace Orbis {

/// Axes are numbers, so that they index vectors.
inline constexpr int Horizontal = 0;
inline constexpr int Vertical = 1;

/// What a rectangle asks of its layout group along one axis. A negative value says nothing.
struct Sizes {
    float Min = -1;
    float Preferred = -1;
    float Flexible = -1; // its share of the room that is left when all have what they prefer

    bool operator==(const Sizes&) const = default;
};

/// Room on the four sides. Files may write it as a style sheet does: all, [vertical, horizontal] or
/// [top, right, bottom, left].
struct Edges {
    static void Describe(TypeBuilder<Edges>& type);
    static constexpr Edges All(float room) { return {room, room, room, room}; }

    float Left = 0;
    float Right = 0;
    float Top = 0;
    float Bottom = 0;

    float Along(int axis) const { return axis == Vertical ? Top + Bottom : Left + Right; }
    /// Where layouts begin: left or top.
    float Start(int axis) const { return axis == Vertical ? Top : Left; }
    Rect Inside(const Rect& area) const { return {area.Left + Left, area.Bottom + Bottom, area.Right - Right, area.Top - Top}; }
    bool operator==(const Edges&) const = default;
};

enum class Alignment {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};
void Describe(TypeBuilder<Alignment>& type);

/// 0 for left and top, 1 for right and bottom.
inline float ShareOf(Alignment alignment, int axis)
{
    return float(axis == Vertical ? int(alignment) / 3 : int(alignment) % 3) / 2;
}

} // namespace Orbis

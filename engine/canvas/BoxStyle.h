#pragma once
#include "engine/base/Colour.h"

namespace Orbis {

/// How a rounded box looks. Lengths are canvas units, y up. A box with a fill and corners alone is drawn by a plainer
/// program, and so in another run than the others.
struct BoxStyle {
    static void Describe(TypeBuilder<BoxStyle>& type);

    Vector4 Radii{0}; // lower left, lower right, upper right, upper left

    /// The fill runs to its end from a place outwards. Place and reach are in half sizes of the box: from {0, 1} with
    /// reach {0, 2} it runs down over the whole height. Without a reach the fill is even.
    Colour Fill;
    Colour FillEnd;
    Vector2 GradientFrom{0, 1};
    Vector2 GradientReach{0};

    Colour Outline = Colour::Clear();
    float OutlineWidth = 0;
    float OutlineOutside = 0; // share of the outline beyond the edge: 0 inside, 0.5 centred, 1 outside
    Vector2 OutlineOffset{0};
    bool OutlineBehind = false; // the fill covers it

    Colour Shadow = Colour::Clear();
    Vector2 ShadowOffset{0};
    float ShadowSoftness = 0;

    /// The shadow that the edge throws inwards. Hard and moved up it makes a lower lip.
    Colour Inner = Colour::Clear();
    Vector2 InnerOffset{0};
    float InnerSoftness = 0;

    float Shine = 0; // strength of the light along the upper edge
    float ShineWidth = 3;

    bool operator==(const BoxStyle&) const = default;
};

} // namespace Orbis

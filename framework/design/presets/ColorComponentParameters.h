#pragma once
#include "engine/base/Colour.h"
#include "framework/Tamber.h"

#include <array>

namespace Kwex::Tamber {

/// How the colours of a preset lie on an element.
enum class Orientation {
    Simple,     // the first everywhere
    Vertical,   // the first below, the second on top
    Horizontal, // the first left, the second right
    FourCorners // clockwise from the upper left
};
void Describe(TypeBuilder<Orientation>& type);

/// Upper left, upper right, lower left, lower right.
struct CornerColours {
    Colour TopLeft;
    Colour TopRight;
    Colour BottomLeft;
    Colour BottomRight;

    /// At shares of the size from the lower left; beyond the edges their colours go on.
    Colour At(Vector2 share) const;
    bool IsEven() const { return TopLeft == TopRight && TopLeft == BottomLeft && TopLeft == BottomRight; }
};

/// A colour or a gradient.
struct ColorComponentParameters {
    static void Describe(TypeBuilder<ColorComponentParameters>& type);

    /// Towards opaque white for a brightness up to 1, towards opaque black down to -1.
    static Colour GetNormalizedColor(Colour color, float brightness);
    /// Throws ArgumentError for an orientation that there isn't.
    CornerColours GetColors(float brightness = 0) const;
    /// For the upper part of a lit box, and for its lip. Where the preset names none they are mixed.
    Colour LightTone() const;
    Colour DarkTone() const;

    /// Gives every corner a colour of its own; they show what they showed.
    void ToFourCorners();
    void BlendTowards(ColorComponentParameters target, float share);
    std::string ExtraData() const;

    Colour Color1;
    Colour Color2;
    Colour Color3;
    Colour Color4;
    Orientation GetOrientation = Orientation::Simple;
    std::optional<Colour> Light;
    std::optional<Colour> Dark;

    bool operator==(const ColorComponentParameters&) const = default;
};

} // namespace Kwex::Tamber

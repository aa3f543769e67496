/*
 * Works out the colours of an element from a preset of up to four colours. GetColors turns the
 * orientation into four corner colours, and the tones and blending build on it: At mixes a point
 * between the corners, an unset light or dark tone is derived from the middle of an edge, and
 * blending first brings both sides to corner form.
 */
#include "framework/design/presets/ColorComponentParameters.h"

#include "engine/base/Errors.h"
#include "engine/base/Type.h"
#include "engine/canvas/Theme.h"

namespace Kwex::Tamber {

void Describe(TypeBuilder<Orientation>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.Core.Config.Components.Parameters.Orientation");
    type.Value<Orientation::Simple>();
    type.Value<Orientation::Vertical>();
    type.Value<Orientation::Horizontal>();
    type.Value<Orientation::FourCorners>();
}

Colour CornerColours::At(Vector2 share) const
{
    share = glm::clamp(share, 0.f, 1.f);
    // Mixes along the bottom and top edges by x, then between the two by y: {0.5, 1} gives the
    // middle of the top edge.
    return Lerp(Lerp(BottomLeft, BottomRight, share.x), Lerp(TopLeft, TopRight, share.x), share.y);
}

void ColorComponentParameters::Describe(TypeBuilder<ColorComponentParameters>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.Core.Config.Components.Parameters.ColorComponentParameters");
    type.Member("Color1", &ColorComponentParameters::Color1);
    type.Member("Color2", &ColorComponentParameters::Color2);
    type.Member("Color3", &ColorComponentParameters::Color3);
    type.Member("Color4", &ColorComponentParameters::Color4);
    type.Member("Orientation", &ColorComponentParameters::GetOrientation);
    type.Member("Light", &ColorComponentParameters::Light);
    type.Member("Dark", &ColorComponentParameters::Dark);
}

Colour ColorComponentParameters::GetNormalizedColor(Colour color, float brightness)
{
    // A brightness of 0 leaves the colour as it is, -0.5 is halfway to black, and 2 counts as 1.
    return Lerp(color, brightness >= 0 ? Colour::White() : Colour::Black(), std::min(std::abs(brightness), 1.f));
}

CornerColours ColorComponentParameters::GetColors(float brightness) const
{
    const auto corners = [&](auto... colours) { return CornerColours{GetNormalizedColor(colours, brightness)...}; };
    switch (GetOrientation) {
    case Orientation::Simple:
        return corners(Color1, Color1, Color1, Color1);
    case Orientation::Vertical:
        return corners(Color2, Color2, Color1, Color1);
    case Orientation::Horizontal:
        return corners(Color1, Color2, Color1, Color2);
    case Orientation::FourCorners:
        // Color4 comes before Color3, since the colours run clockwise but CornerColours is filled
        // row by row from the top.
        return corners(Color1, Color2, Color4, Color3);
    }
    throw ArgumentError("GetOrientation");
}

Colour ColorComponentParameters::LightTone() const
{
    return Light ? *Light : Theme::Lighter(GetColors().At({0.5f, 1}));
}

Colour ColorComponentParameters::DarkTone() const
{
    return Dark ? *Dark : Theme::Current().Darker(GetColors().At({0.5f, 0}));
}

void ColorComponentParameters::ToFourCorners()
{
    // Taken as a copy first, as the lines below overwrite the colours it comes from.
    const CornerColours corners = GetColors();
    Color1 = corners.TopLeft;
    Color2 = corners.TopRight;
    Color3 = corners.BottomRight;
    Color4 = corners.BottomLeft;
    GetOrientation = Orientation::FourCorners;
}

void ColorComponentParameters::BlendTowards(ColorComponentParameters target, float share)
{
    // The tones come first: an unset one is derived from the corner colours, which change below.
    // Afterwards both are set.
    Light = Lerp(LightTone(), target.LightTone(), share);
    Dark = Lerp(DarkTone(), target.DarkTone(), share);
    ToFourCorners();
    target.ToFourCorners();
    Color1 = Lerp(Color1, target.Color1, share);
    Color2 = Lerp(Color2, target.Color2, share);
    Color3 = Lerp(Color3, target.Color3, share);
    Color4 = Lerp(Color4, target.Color4, share);
}

std::string ColorComponentParameters::ExtraData() const
{
    return " -> " + Color1.ToString().substr(1);
}

} // namespace Kwex::Tamber

/*
 * Turns names of colours into the bytes that a mesh's vertex holds, and works out what a tint
 * makes of them. The alpha tells the two tints apart from plain colours, which are given full
 * alpha.
 */
#include "engine/toys/ToyPalette.h"

#include "engine/base/Colour.h"
#include "engine/graphics/Mesh.h"

namespace Orbis {

ToyPalette::ToyPalette(const NamedTexts& names)
{
    const std::pair<const char*, std::uint8_t> shades[] = {{"-", 140}, {"", 170}, {"+", 200}, {"++", 230}};
    for (const auto& [mark, shade] : shades) {
        Named[std::string("A") + mark] = {shade, shade, shade, MeshVertex::FirstTint};
        Named[std::string("B") + mark] = {shade, shade, shade, MeshVertex::SecondTint};
    }
    // Going through Find lets a name stand for a tint's shade or for a name entered before it.
    for (const auto& [name, colour] : names)
        Named[name] = Find(colour);
}

PackedColour ToyPalette::Find(const Authored& name) const
{
    if (const auto known = Named.find(name.Text()); known != Named.end())
        return known->second;
    const auto colour = name.Text().starts_with('#') ? Colour::Parse(name.Text()) : std::nullopt;
    if (!colour)
        name.Fail("a colour of the toys or #RRGGBB");
    return colour->WithAlpha(1).ToBytes();
}

PackedColour ToyPalette::Shade(PackedColour vertex, PackedColour tint)
{
    const Vector3 colour = Vector3(tint) / 255.0f;
    // Grey 170 gives exactly 1, the tint itself. 140 gives about 0.82 and darkens it; 230 gives
    // about 1.35, which goes 0.35 of the way to white.
    const Vector3 shade = Vector3(vertex) * (1.5f / 255);
    const Vector3 shaded = colour * glm::min(shade, 1.0f) + (1.0f - colour) * glm::max(shade - 1.0f, 0.0f);
    return Colour::FromVector({shaded, 1}).ToBytes();
}

} // namespace Orbis

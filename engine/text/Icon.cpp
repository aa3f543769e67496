/*
 * Shows one icon of the typesetter's set as a single glyph from the atlas that texts use too.
 * Names are checked when read or set, but looked up again each time the mesh is written.
 */
#include "engine/text/Icon.h"

#include "engine/base/Authored.h"
#include "engine/base/TypeBuilder.h"
#include "engine/canvas/MeshWriter.h"
#include "engine/text/IconSet.h"
#include "engine/text/Typesetter.h"

#include <fmt/format.h>

#include <algorithm>

namespace Orbis {

namespace {

/// Where the whole set is missing that has been said once, and screens open without their icons.
bool IsMisspelt(const std::string& name)
{
    const IconSet& icons = Typesetter::Current().Icons();
    // With an empty set every name passes, and such an icon just stays undrawn.
    return !name.empty() && icons.Count() > 0 && !icons.Find(name);
}

} // namespace

void Icon::Describe(TypeBuilder<Icon>& type)
{
    type.Name("Orbis.Icon");
    type.Base<Graphic>();
    type.Shorthand({"Name"}, &Icon::ReadName);
    type.Member("Name", &Icon::IconName);
}
LIST_TYPE(Icon);

void Icon::ReadName(const Authored& whole)
{
    const Authored name = whole["Name"];
    if (IsMisspelt(name.Text()))
        name.Fail("the name of an icon in icons/paths.txt");
    IconName = name.Text();
}

void Icon::SetName(const std::string& name)
{
    if (IsMisspelt(name))
        throw NotFoundError(fmt::format("There is no icon \"{}\" in icons/paths.txt.", name));
    SetForVertices(IconName, name);
}

void Icon::WriteMesh(MeshWriter& mesh)
{
    Typesetter& typesetter = Typesetter::Current();
    const std::optional<std::uint32_t> index = typesetter.Icons().Find(IconName);
    // A glyph is empty by default, so the one test below covers an empty name, an unknown one and
    // an atlas without room.
    const GlyphAtlas::Glyph field = index ? typesetter.Atlas.Find(typesetter.Icons(), *index) : GlyphAtlas::Glyph();
    if (field.IsEmpty)
        return;
    const float side = std::min(mesh.Area().Size().x, mesh.Area().Size().y);
    // The box counts from the icon's lower left corner, the place from the middle, hence the half.
    // With a side of 40, a corner at 0.1 lies 16 units left of the middle.
    const Rect place = Rect::At(mesh.Area().Middle() + (field.Box.Corner() - 0.5f) * side, field.Box.Size() * side);
    mesh.AddGlyph(place, field.Uv, GetColour(), {.Slope = typesetter.Atlas.Slope()});
}

} // namespace Orbis

/*
 * Reads the parts, looks and moves that figures share, and finds them by name. Parts are read
 * first, because looks and moves refer to them by index, and each name in the text is turned into
 * an index on the way. A wrong name fails at its place while the file is read; later lookups throw
 * NotFoundError instead.
 */
#include "engine/toys/FigureKind.h"

#include "engine/toys/Spline.h"

#include <fmt/format.h>

#include <algorithm>

namespace Orbis {

namespace {

// In the order of Channel, as ReadCurve casts an index in this list to a channel.
constexpr std::string_view ChannelNames[] = {"X", "Y", "Z", "Pitch", "Yaw", "Roll", "Squash", "Open"};

Vector3 ReadVector(const Authored& part, std::string_view key)
{
    return part.Has(key) ? part[key].Vector<3>() : Vector3(0);
}

[[noreturn]] void ThrowUnknown(std::string_view what, std::string_view name)
{
    throw NotFoundError(fmt::format("The figure has no {} \"{}\".", what, name));
}

} // namespace

float FigureCurve::At(float share, bool loops) const
{
    const int count = int(Values.size());
    // In a loop the last value leads back to the first, which makes one span more. With 4 values,
    // a share of 0.5 is place 2 in a loop and 1.5 otherwise.
    const float place = share * float(loops ? count : count - 1);
    const int span = int(place);
    const auto value = [&](int index) {
        // The line also needs the neighbours of its span, which may lie past the ends. With 4
        // values, index -1 is 3 in a loop, and 0 otherwise. There must be at least one value,
        // which ReadCurve sees to.
        const bool isInside = index >= 0 && index < count;
        return Values[isInside ? index : loops ? (index + count) % count : std::clamp(index, 0, count - 1)];
    };
    return SmoothBetween(value(span - 1), value(span), value(span + 1), value(span + 2), place - float(span));
}

FigureKind::FigureKind(const Authored& file, const ToyPalette& palette, const MeshFinder& findMesh)
{
    std::vector<Ref<Mesh>> plainWear;
    for (const auto& [name, part] : file["Parts"].Members()) {
        // The part itself isn't in the list yet, so it can only hang on an earlier one. That rules
        // out circles.
        const auto on = part.Has("On") ? std::optional(ReadPart(part["On"].Text(), part["On"])) : std::nullopt;
        Parts.push_back({name, on, ReadVector(part, "At"), ReadVector(part, "Turn"), part.Flag("Shadow", true)});
        plainWear.push_back(part.Has("Mesh") ? findMesh(part["Mesh"]) : nullptr);
    }
    for (const auto& [name, text] : file["Looks"].Members()) {
        // Every look starts with what the parts wear by themselves and then replaces some of it.
        // The copy has one entry for each part, so any part's index fits.
        FigureLook& look = Looks[name] = {{palette.Find(text["A"]), palette.Find(text["B"])}, plainWear};
        for (const auto& [key, mesh] : text.Members())
            if (key != "A" && key != "B")
                look.Wear[ReadPart(key, mesh)] = mesh.Text().empty() ? nullptr : findMesh(mesh);
    }
    for (const auto& [name, text] : file["Moves"].Members())
        Moves[name] = ReadMove(text, findMesh);
}

FigureCurve FigureKind::ReadCurve(std::string_view key, const Authored& values) const
{
    // "Body.Squash" gives the part "Body" and channel 6. Without a dot, npos + 1 is 0, so "Body"
    // is looked for whole and fails as a channel.
    const std::size_t dot = key.find('.');
    const auto* channel = std::ranges::find(ChannelNames, key.substr(dot + 1));
    if (channel == std::end(ChannelNames))
        values.Fail("a part with .X, .Y, .Z, .Pitch, .Yaw, .Roll, .Squash or .Open", key);
    if (values.Numbers().empty())
        values.Fail("at least one number");
    return {ReadPart(key.substr(0, dot), values), Channel(channel - ChannelNames), values.Numbers()};
}

FigureMove FigureKind::ReadMove(const Authored& text, const MeshFinder& findMesh) const
{
    FigureMove move{.Length = text.Number("Length", 1), .Loops = text.Flag("Loop", true)};
    if (move.Length <= 0)
        text["Length"].Fail("a length above 0");
    // One face for each part, null unless the move names a mesh for it.
    move.Faces.resize(Parts.size());
    for (const auto& [key, value] : text.Members()) {
        // The kind of value decides: a text is a mesh to wear, anything else a curve, apart from
        // the two settings read above.
        if (value.IsText())
            move.Faces[ReadPart(key, value)] = findMesh(value);
        else if (key != "Length" && key != "Loop")
            move.Curves.push_back(ReadCurve(key, value));
    }
    return move;
}

std::optional<std::size_t> FigureKind::FindPart(std::string_view name) const
{
    // Of two parts with the same name, the first is found.
    const auto found = std::ranges::find(Parts, name, &FigurePart::Name);
    return found == Parts.end() ? std::nullopt : std::optional<std::size_t>(found - Parts.begin());
}

// For names from the file: the failure points at `place`. PartIndex is for names that come from
// code.
std::size_t FigureKind::ReadPart(std::string_view name, const Authored& place) const
{
    const auto index = FindPart(name);
    if (!index)
        place.Fail("a part of the figure", name);
    return *index;
}

std::size_t FigureKind::PartIndex(std::string_view name) const
{
    const auto index = FindPart(name);
    if (!index)
        ThrowUnknown("part", name);
    return *index;
}

const FigureLook& FigureKind::Look(std::string_view name) const
{
    // The map's std::less<> lets a string_view be looked up without making a string of it.
    const auto found = Looks.find(name);
    if (found == Looks.end())
        ThrowUnknown("look", name);
    return found->second;
}

const FigureMove& FigureKind::Move(std::string_view name) const
{
    const auto found = Moves.find(name);
    if (found == Moves.end())
        ThrowUnknown("move", name);
    return found->second;
}

} // namespace Orbis

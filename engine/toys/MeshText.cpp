/*
 * Builds meshes from authored text, part by part. Each part has a place and a list of copies; its
 * shape is either made as a solid and painted, or is another named mesh, built by the same code
 * one level deeper. Every copy is then appended to one growing mesh. The colours and meshes of all
 * files are gathered once, at construction, and a mistake in the text fails at the entry that
 * caused it.
 */
#include "engine/toys/MeshText.h"

#include "engine/toys/Dough.h"
#include "engine/toys/Spline.h"

#include <fmt/format.h>
#include <glm/ext/matrix_transform.hpp>

#include <algorithm>

namespace Orbis {

namespace {

template <int Length>
std::vector<glm::vec<Length, float>> ReadPoints(const Authored& list, std::size_t least = 2)
{
    if (list.Size() < least)
        list.Fail(fmt::format("at least {} points", least));
    std::vector<glm::vec<Length, float>> points;
    for (const Authored& point : list.Items())
        points.push_back(point.Vector<Length>());
    return points;
}

/// One number is for all axes.
Vector3 ReadSize(const Authored& size)
{
    return size.IsList() ? size.Vector<3>() : Vector3(size.Number());
}

Matrix ReadPlace(const Authored& part)
{
    // The last factor acts first: a point is scaled, then turned, then moved. Size thus follows
    // the part's own axes, and At isn't scaled.
    Matrix place(1);
    if (const auto at = part.Find("At"))
        place = glm::translate(place, at->Vector<3>());
    if (const auto turn = part.Find("Turn"))
        place *= glm::mat4_cast(FromAngles(turn->Vector<3>()));
    if (const auto size = part.Find("Size"))
        place = glm::scale(place, ReadSize(*size));
    return place;
}

/// Where the copies of a part stand.
std::vector<Matrix> ReadCopies(const Authored& part)
{
    // The part itself, so a part without any of the words below stands once, and the loops for
    // Ring and Row start at 1.
    std::vector<Matrix> copies{Matrix(1)};
    if (const auto ring = part.Find("Ring"))
        for (int copy = 1; copy < ring->Integer(); copy++)
            copies.push_back(glm::rotate(Matrix(1), -glm::two_pi<float>() * copy / ring->Integer(), Up));
    // Row adds to Ring and doesn't multiply it: a Ring of 4 and a Row of 3 make 1 + 3 + 2 = 6
    // copies.
    if (const auto row = part.Find("Row")) {
        const Vector4 numbers = row->Vector<4>();
        for (int copy = 1; copy < int(numbers.x); copy++)
            copies.push_back(glm::translate(Matrix(1), Vector3(numbers.y, numbers.z, numbers.w) * float(copy)));
    }
    // Replaces the copies from Ring and Row.
    if (const auto along = part.Find("Along"))
        copies = SpreadAlongSpline(ReadPoints<3>(*along), part["Count"].Integer());
    if (part.Flag("Mirror", false))
        for (const Matrix& copy : std::vector(copies))
            copies.push_back(glm::scale(Matrix(1), {-1, 1, 1}) * copy);
    return copies;
}

Lump ReadLump(const Authored& text)
{
    const std::vector<float> numbers = text.Numbers();
    const auto vectorAt = [&](std::size_t first) { return Vector3(numbers[first], numbers[first + 1], numbers[first + 2]); };
    // A ball is a line from a point to itself with the same radius at both ends. Only the
    // ellipsoid sets Radii, which is how a lump tells the two kinds apart.
    switch (numbers.size()) {
    case 4:
        return {vectorAt(0), vectorAt(0), numbers[3], numbers[3]};
    case 6:
        return {vectorAt(0), vectorAt(0), 0, 0, vectorAt(3)};
    case 8:
        return {vectorAt(0), vectorAt(4), numbers[3], numbers[7]};
    default:
        text.Fail("a lump of 4 numbers (ball), 6 (ellipsoid) or 8 (from ball to ball)");
    }
}

Solid ReadBlob(const Authored& part, float detail)
{
    Dough dough;
    dough.Smooth = part.Number("Smooth", dough.Smooth);
    dough.Top = part.Number("Top", dough.Top);
    std::ranges::transform(part["Blob"].Items(), std::back_inserter(dough.Lumps), ReadLump);
    const float cell = part.Number("Cell", 0.1f);
    // Melting divides by Smooth and the grid by Cell, and without lumps the grid would have no
    // bounds.
    if (dough.Lumps.empty() || dough.Smooth <= 0 || cell <= 0)
        part.Fail("at least one lump, and Smooth and Cell above 0");
    // A detail of 2 halves the cell, which takes about eight times as many samples.
    return dough.Bake(cell / detail);
}

std::vector<Vector2> StarCorners(Vector3 star)
{
    std::vector<Vector2> corners;
    // Outer and inner corners take turns, so a star of 5 has 10 corners, 36 degrees apart. The
    // first is an outer one, straight up.
    const int count = std::max(2, int(star.x)) * 2;
    for (int corner = 0; corner < count; corner++) {
        const float angle = glm::two_pi<float>() * corner / count;
        corners.push_back(Vector2(-std::sin(angle), std::cos(angle)) * (corner % 2 ? star.z : star.y));
    }
    return corners;
}

Solid ReadSolid(const Authored& part, float detail)
{
    // Grows with the radius in grades: at detail 1, a radius of 0.1 gets 1 step, 0.3 gets 2, 0.5
    // gets 3, and from 1 on it is 4. Low detail still leaves 1.
    const auto steps = [detail](float radius) {
        return std::max(1, int(std::lround((radius < 0.12f ? 1 : radius < 0.4f ? 2 : radius < 1 ? 3 : 4) * detail)));
    };
    // The root lets large rounds grow slowly: at detail 1, a radius of 0.25 gives 6 + 20 * 0.5 =
    // 16 sides. Always even and at least 6.
    const auto sides
        = [detail](float radius) { return std::max(6, int((6 + 20 * std::sqrt(std::abs(radius))) * detail) / 2 * 2); };
    const float round = part.Number("Round", 0.1f);
    const bool isClosed = part.Flag("Closed", false);
    const auto lathe = [&](const std::vector<Vector2>& corners) {
        // The corner farthest from the axis decides how many sides the whole solid gets.
        const float widest = std::ranges::max(corners, {}, [](Vector2 corner) { return corner.x; }).x;
        return Solid::Lathe(
            RoundOutline(corners, round, steps(round), isClosed), sides(widest), isClosed, int(part.Number("Facets", 0)));
    };
    const auto slab = [&](const std::vector<Vector2>& corners) {
        const float corner = part.Number("Corner", round * 1.5f);
        return Solid::Slab(RoundOutline(corners, corner, steps(corner) + 1, true), part["Height"].Number(), round, steps(round));
    };

    // The first of these words that the part has decides its shape; any later one is ignored.
    if (const auto box = part.Find("Box"))
        return Solid::Box(box->Vector<3>(), round, steps(round));
    if (const auto quad = part.Find("Quad"))
        return Solid::Quad(quad->Vector<2>());
    if (const auto can = part.Find("Can")) {
        const Vector2 size = can->Vector<2>();
        // Out from the axis at the bottom, up the side, and back to the axis at the top.
        return lathe({{0, 0}, {size.x, 0}, size, {0, size.y}});
    }
    if (const auto ball = part.Find("Ball")) {
        const Vector3 radii = ReadSize(*ball);
        return Solid::Ball(radii, sides(std::max({radii.x, radii.y, radii.z})));
    }
    if (const auto profile = part.Find("Lathe"))
        return lathe(ReadPoints<2>(*profile));
    if (const auto tube = part.Find("Tube")) {
        const std::vector<float> radii = part["Radius"].Numbers();
        // The first radius decides the number of sides, so the list can't be empty.
        if (radii.empty())
            part["Radius"].Fail("at least one radius");
        return Solid::Tube(
            ReadPoints<3>(*tube), radii, sides(radii[0]), std::max(2, int(part.Number("Steps", 5) * detail)), isClosed);
    }
    if (const auto star = part.Find("Star"))
        return slab(StarCorners(star->Vector<3>()));
    // Fewer than three points enclose nothing.
    if (const auto outline = part.Find("Slab"))
        return slab(ReadPoints<2>(*outline, 3));
    if (part.Has("Blob"))
        return ReadBlob(part, detail);
    part.Fail("one of Box, Quad, Can, Ball, Lathe, Tube, Slab, Star, Blob and Use");
}

/// The colour at the bottom and at the top of one copy of a part.
std::pair<Vector4, Vector4> ReadPaints(const Authored& part, std::size_t copy, const ToyPalette& palette)
{
    const auto each = part.Find("Each");
    // The copies go through the list again and again: with 3 colours, copy 4 takes number 1. The
    // minimum of 1 keeps an empty list from dividing by zero.
    const auto given = each ? (*each)[copy % std::max<std::size_t>(each->Size(), 1)] : part.Find("Colour");
    if (!given) {
        const Vector4 tint(170, 170, 170, MeshVertex::FirstTint);
        return {tint, tint};
    }
    // A single colour serves both ends.
    const auto paint = [&](std::size_t end) { return Vector4(palette.Find(given->IsList() ? (*given)[end] : *given)); };
    // Alpha tells which tint a point takes, or that its colour is its own. A value mixed from two
    // different ones would no longer say that.
    if (paint(0).a != paint(1).a)
        given->Fail("a gradient within A, within B or within fixed colours");
    return {paint(0), paint(1)};
}

MeshData Paint(const Solid& solid, const std::pair<Vector4, Vector4>& paints)
{
    // The gradient spans the solid's own height, before it is placed, so it turns along with the
    // part.
    float low = 1e6f;
    float high = -1e6f;
    for (const SolidPoint& point : solid.Points) {
        low = std::min(low, point.Position.y);
        high = std::max(high, point.Position.y);
    }
    const auto& [bottom, top] = paints;
    // It has the paint's alpha, so that mixing it in leaves the tint as it is.
    const Vector4 highlight(Vector3(int(bottom.a) == MeshVertex::OwnColour ? 255 : 225), bottom.a);
    MeshData mesh{{}, {solid.Indices.begin(), solid.Indices.end()}};
    for (const SolidPoint& point : solid.Points) {
        const Vector4 paint = glm::mix(bottom, top, InverseLerp(low, high, point.Position.y));
        // Only edges that face upwards get lighter: an Edge of 1 that faces straight up takes 16%
        // of the highlight, one that faces down nothing.
        const float wear = point.Edge * 0.16f * std::max(0.0f, point.Normal.y);
        mesh.Vertices.push_back({point.Position, point.Normal, PackedColour(glm::mix(paint, highlight, wear) + 0.5f)});
    }
    return mesh;
}

void Append(MeshData& mesh, const MeshData& piece, const Matrix& place, const Authored& part)
{
    // Indices have 16 bits and count from the start of the whole mesh, so each one is shifted by
    // the points already there. The limit is checked before anything is added.
    const std::size_t first = mesh.Vertices.size();
    if (first + piece.Vertices.size() > UINT16_MAX)
        part.Fail("a larger Cell or fewer copies, as the mesh has more than 65535 points");
    // A painted solid counts as one part, while a used mesh keeps its own parts, shifted. This has
    // to come before the points and indices are added, as the present sizes are where the new
    // parts start.
    if (piece.Parts.empty())
        mesh.Parts.push_back({first, mesh.Indices.size()});
    for (const MeshData::Part& part : piece.Parts)
        mesh.Parts.push_back({first + part.Vertex, mesh.Indices.size() + part.Index});
    // The inverse transpose keeps normals at right angles to the surface when the axes are scaled
    // unevenly.
    const glm::mat3 turn = glm::transpose(glm::inverse(glm::mat3(place)));
    for (const MeshVertex& vertex : piece.Vertices)
        mesh.Vertices.push_back({place * Vector4(vertex.Position, 1), glm::normalize(turn * vertex.Normal), vertex.Colour});
    const std::size_t firstIndex = mesh.Indices.size();
    for (const std::uint16_t index : piece.Indices)
        mesh.Indices.push_back(std::uint16_t(first + index));
    // Mirroring turns triangles inside out; swapping two corners turns them back. An even number
    // of mirrored axes cancels out and needs no swap.
    const bool isMirrored = glm::determinant(turn) < 0;
    for (std::size_t triangle = firstIndex; isMirrored && triangle < mesh.Indices.size(); triangle += 3)
        std::swap(mesh.Indices[triangle], mesh.Indices[triangle + 2]);
}

NamedTexts Gather(const std::vector<Authored>& files, std::string_view section)
{
    NamedTexts all;
    for (const Authored& file : files)
        if (file.Has(section))
            AddNamed(all, file[section]);
    return all;
}

} // namespace

MeshText::MeshText(const std::vector<Authored>& files) : Palette(Gather(files, "Colours")), Meshes(Gather(files, "Meshes")) {}

std::vector<std::string> MeshText::Names() const
{
    std::vector<std::string> names;
    for (const auto& [name, parts] : Meshes)
        names.push_back(name);
    return names;
}

MeshData MeshText::BuildUsed(const Authored& part, float detail, int depth) const
{
    constexpr int deepest = 16;
    const Authored name = part["Use"];
    // The limit on depth ends a circle of meshes that use each other, which would otherwise go on
    // forever.
    if (!Has(name.Text()) || depth == deepest)
        name.Fail("another mesh, which doesn't use this one");
    MeshData used = Build(Meshes.at(name.Text()), detail, depth + 1);
    for (const auto& [word, paint] : {std::pair("A", MeshVertex::FirstTint), std::pair("B", MeshVertex::SecondTint)}) {
        if (!part.Has(word))
            continue;
        const PackedColour tint = Palette.Find(part[word]);
        // Only points that still carry this tint are coloured; those with a colour of their own
        // stay as they are.
        for (MeshVertex& vertex : used.Vertices)
            if (vertex.Colour.a == paint)
                vertex.Colour = ToyPalette::Shade(vertex.Colour, tint);
    }
    return used;
}

MeshData MeshText::Build(const Authored& parts, float detail, int depth) const
{
    MeshData mesh;
    for (const Authored& part : parts.Items()) {
        const Matrix place = ReadPlace(part);
        const std::vector<Matrix> copies = ReadCopies(part);
        if (part.Has("Use")) {
            // Built once and appended for every copy, since the copies differ only in their place.
            const MeshData used = BuildUsed(part, detail, depth);
            for (const Matrix& copy : copies)
                Append(mesh, used, copy * place, part);
        } else {
            const Solid solid = ReadSolid(part, detail);
            // The solid is shared too, but painted for each copy, as Each may give every one
            // another colour. The part's own place acts before the copy's, so a Ring carries a
            // part that stands at [1, 0, 0] around the mesh's axis, not around itself.
            for (std::size_t copy = 0; copy < copies.size(); copy++)
                Append(mesh, Paint(solid, ReadPaints(part, copy, Palette)), copies[copy] * place, part);
        }
    }
    return mesh;
}

} // namespace Orbis

#pragma once
#include "engine/graphics/Mesh.h"
#include "engine/toys/ToyPalette.h"

namespace Orbis {

/// Turns short text into smooth meshes, so that toys can be described where artists would otherwise model them.
/// A file has `Meshes`, each a list of parts, and may have `Colours` (see ToyPalette); both serve all files.
/// A toy faces z. Each part is one shape:
///
///     Box [x, y, z]    Can [radius, height]    Ball radius or [x, y, z]    Quad [x, z], flat and seen from above only
///     Lathe [[radius, height], ...] from the bottom up; Closed for rings; Facets cuts it like a gem
///     Tube [[x, y, z], ...] with Radius, one for all or one a point; Closed; Steps from point to point
///     Slab [[x, -z], ...] counter-clockwise, Star [points, outer, inner]; both with Height and Corner
///     Blob of lumps [x, y, z, radius], [x, y, z, and three radii] or [x, y, z, radius, x, y, z, radius],
///         with Smooth (how far they melt), Cell (how fine), Top (cut flat at this height)
///     Use another mesh; A and B here fix its two tints
///
/// All know Round (the edges' radius), At, Turn (three angles), Size and Colour, one or [bottom, top]. Copies come from
/// Ring count, Row [count, x, y, z], Along [points] with Count, and Mirror; Each gives them colours by turns.
/// Shadows need closed meshes: bend no tube tighter than its radius, and keep Round below Corner.
class MeshText {
public:
    explicit MeshText(const std::vector<Authored>& files);

    std::vector<std::string> Names() const;
    bool Has(std::string_view name) const { return Meshes.contains(name); }

    /// Throws DataError with the place of the mistake.
    MeshData Build(std::string_view name, float detail) const { return Build(Meshes.at(std::string(name)), detail, 0); }

    const ToyPalette Palette;

private:
    MeshData Build(const Authored& parts, float detail, int depth) const;
    MeshData BuildUsed(const Authored& part, float detail, int depth) const;

    NamedTexts Meshes;
};

} // namespace Orbis

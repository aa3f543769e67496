#pragma once
#include "engine/graphics/DrawList.h"
#include "engine/toys/ToyPalette.h"

#include <array>

namespace Orbis {

/// What a move can do to a part. Angles are degrees. Squash keeps the volume (0.2: a fifth flatter); Open only scales the
/// height.
enum class Channel { X, Y, Z, Pitch, Yaw, Roll, Squash, Open, Count };

/// Moves are blended by mixing these.
using PartPose = std::array<float, std::size_t(Channel::Count)>;

/// Evenly spaced values, joined by a smooth line.
struct FigureCurve {
    std::size_t Part;
    Channel What;
    std::vector<float> Values;

    /// `share` of the move goes from 0 to 1.
    float At(float share, bool loops) const;
};

struct FigureMove {
    float Length = 1;
    bool Loops = true;
    std::vector<FigureCurve> Curves;
    std::vector<Ref<Mesh>> Faces; // by part: what it wears meanwhile, or null
};

struct FigureLook {
    Orbis::Tints Tints;
    std::vector<Ref<Mesh>> Wear; // by part; null for none
};

struct FigurePart {
    std::string Name;
    std::optional<std::size_t> On; // an earlier part
    Vector3 Place{0};
    Vector3 Turn{0};
    bool CastsShadow = true;
};

/// What all figures of a kind share. Its file has:
///
///     Parts   rigid pieces, each with Mesh, On (the part it hangs on), At, Turn and Shadow
///     Looks   the tints A and B, and other meshes for parts by name ("" for none)
///     Moves   Length in seconds, Loop, curves such as "Body.Squash": [0, 0.1], and other meshes for parts by name
class FigureKind {
public:
    /// Gives the mesh that a text names, or fails at its place.
    using MeshFinder = std::function<Ref<Mesh>(const Authored& name)>;

    FigureKind(const Authored& file, const ToyPalette& palette, const MeshFinder& findMesh);

    /// These throw NotFoundError.
    const FigureLook& Look(std::string_view name) const;
    const FigureMove& Move(std::string_view name) const;
    std::size_t PartIndex(std::string_view name) const;

    std::vector<FigurePart> Parts;
    std::map<std::string, FigureLook, std::less<>> Looks;
    std::map<std::string, FigureMove, std::less<>> Moves;

private:
    std::optional<std::size_t> FindPart(std::string_view name) const;
    std::size_t ReadPart(std::string_view name, const Authored& place) const;
    FigureCurve ReadCurve(std::string_view key, const Authored& values) const;
    FigureMove ReadMove(const Authored& text, const MeshFinder& findMesh) const;
};

} // namespace Orbis

#pragma once
#include "engine/base/Ref.h"
#include "engine/graphics/GpuName.h"
#include "engine/graphics/Picture.h"

#include <functional>
#include <list>

namespace Orbis {

template <class T>
class TypeBuilder;

struct MeshVertex {
    /// What the colour's alpha says. A tinted vertex holds a shade: two thirds is the tint itself, white is white.
    enum Paint : std::uint8_t { FirstTint = 0, SecondTint = 128, OwnColour = 255 };

    Vector3 Position;
    Vector3 Normal;
    PackedColour Colour;
};

/// Seen from outside, triangles go clockwise: cross(b - a, c - a) points out.
struct MeshData {
    /// Where one of the closed surfaces begins that make up the mesh.
    struct Part {
        std::size_t Vertex;
        std::size_t Index;
    };

    std::vector<MeshVertex> Vertices;
    std::vector<std::uint16_t> Indices;
    std::vector<Part> Parts; // none: it is one surface
};

/// A mesh at one level of detail, with plainer versions for where it is small in the picture.
class MeshShape {
public:
    /// A run of indices. `Error` is how far its surface strays from the whole shape's, in the mesh's own units.
    struct Version {
        std::size_t First;
        std::size_t Count;
        float Error;
    };

    /// Each painter has a buffer of its own, and several may draw one shape.
    struct InstancePlace {
        unsigned Buffer = 0;
        std::size_t First = 0;

        bool operator==(const InstancePlace&) const = default;
    };

    MeshShape(MeshData data, float detail);

    const MeshData Data;
    const float Detail;
    const float Radius; // around the origin

    /// The plainest that strays no further than this. Never none.
    const Version& VersionFor(float error);

    /// For the renderer: binds the vertices and indices. Gives the instances that the attributes point at, for the renderer
    /// to keep true. Shadows have attributes of their own, so that in most frames neither need be pointed anew.
    InstancePlace& Bind(bool forShadows);

private:
    struct Attributes {
        GpuName Array{GpuName::Kind::VertexArray};
        InstancePlace Instances;
    };

    void Simplify();

    std::vector<Version> Versions; // the whole one first; none before the first is asked for
    std::vector<std::uint16_t> VersionIndices;
    Attributes OfPicture;
    Attributes OfShadows;
    GpuName VertexBuffer{GpuName::Kind::Buffer};
    GpuName IndexBuffer{GpuName::Kind::Buffer};
};

/// Triangles that any number of objects share. Toys are assets with the key "meshes/<name>".
class Mesh : public Shared {
public:
    static void Describe(TypeBuilder<Mesh>& type);

    /// Builds the triangles as finely as asked: 1 suits a match, 1.5 a close-up, 0.6 slow devices.
    using Recipe = std::function<MeshData(float detail)>;

    /// The same at every detail.
    explicit Mesh(MeshData data);
    /// Built when first needed, which without a display may be never.
    explicit Mesh(Recipe recipe) : Build(std::move(recipe)) {}

    /// A recipe that fails is reported once for each detail, and gives no triangles.
    MeshShape& Shape(float detail = 1);

private:
    Recipe Build;
    std::list<MeshShape> Shapes;
};

} // namespace Orbis

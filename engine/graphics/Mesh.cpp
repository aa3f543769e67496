/*
 * Keeps meshes ready for drawing and makes plainer versions of them for where less detail will do.
 * A Mesh holds one shape for each detail asked for; a MeshShape holds its vertices once, and its
 * versions are runs of indices into them. VersionFor picks the plainest version within an error,
 * and the first request that allows one makes them all through Simplify. Bind fills the device's
 * buffers if they are unset, and Simplify refills the index buffer if it is there already, so the
 * two may come in either order.
 */
#include "engine/graphics/Mesh.h"

#include "engine/assets/AssetFile.h"
#include "engine/base/Console.h"
#include "engine/graphics/Gl.h"
#include "engine/host/Engine.h"
#include "engine/toys/ToyBox.h"

#include <fmt/format.h>

#include <algorithm>
#include <meshoptimizer.h>

namespace Orbis {

// Measured from the mesh's own origin, not from its middle.
static float RadiusOf(const MeshData& data)
{
    float radius = 0;
    for (const MeshVertex& vertex : data.Vertices)
        radius = std::max(radius, glm::length(vertex.Position));
    return radius;
}

/// A mesh stays for good, and one that grew part by part has a third of its memory to spare.
static MeshData Trim(MeshData data)
{
    data.Vertices.shrink_to_fit();
    data.Indices.shrink_to_fit();
    data.Parts.shrink_to_fit();
    return data;
}

// The radius is read from the member, as the parameter has been moved from by then; Data must
// therefore be declared before Radius.
MeshShape::MeshShape(MeshData data, float detail) : Data(Trim(std::move(data))), Detail(detail), Radius(RadiusOf(Data)) {}

namespace {

/// One closed surface, while it gets plainer. Its indices count from its own first vertex.
class PlainerPart {
public:
    // Needs at least one vertex, since it reads the first.
    PlainerPart(std::span<const MeshVertex> vertices, std::span<const std::uint16_t> indices, std::size_t firstVertex)
        : FirstVertex(firstVertex), Vertices(vertices),
          Size(meshopt_simplifyScale(&vertices.front().Position.x, vertices.size(), sizeof(MeshVertex)))
    {
        // In a part that starts at vertex 100, index 103 becomes 3, to match its span of vertices.
        for (const std::uint16_t index : indices)
            Indices.push_back(std::uint16_t(index - firstVertex));
        // This and the next line measure the full surface, so they come after the loop and before
        // any Simplify.
        MostError = 0.15f * Thickness();
        WholesFalseLight = FalseLight(Indices);
    }

    void Simplify(float error)
    {
        // The cap lets a thin part stop while thicker ones go on getting plainer.
        error = std::min(error, MostError);
        if (error <= Error)
            return;
        std::vector<std::uint16_t> plainer(Indices.size());
        // The library takes the error as a share of the part's size: 0.02 on a part of size 2 is
        // 0.01. The target of 0 indices leaves it to the error alone where to stop.
        plainer.resize(meshopt_simplify(plainer.data(), Indices.data(), Indices.size(), &Vertices.front().Position.x,
            Vertices.size(), sizeof(MeshVertex), 0, error / Size));
        // A rejected try changes nothing, so a later call with a larger error starts from the same
        // triangles and has more leeway: an error of 0.05 of the size allows 0.1 more than the
        // whole has.
        if (FalseLight(plainer) > WholesFalseLight + 2 * error / Size) // the smaller it looks, the less one sees of that
            return;
        Indices = std::move(plainer);
        Error = error;
    }

    void AppendTo(std::vector<std::uint16_t>& all) const
    {
        for (const std::uint16_t index : Indices)
            all.push_back(std::uint16_t(index + FirstVertex));
    }

private:
    /// How far the light on the triangles strays from that on flat ones, on average over the surface. A flat side whose corners
    /// have moved to its rounded edges has it: it would look domed.
    float FalseLight(std::span<const std::uint16_t> indices) const
    {
        float strayed = 0;
        float area = 0;
        for (std::size_t first = 0; first < indices.size(); first += 3) {
            const MeshVertex& a = Vertices[indices[first]];
            const MeshVertex& b = Vertices[indices[first + 1]];
            const MeshVertex& c = Vertices[indices[first + 2]];
            const Vector3 across = glm::cross(b.Position - a.Position, c.Position - a.Position);
            const float twice = glm::length(across);
            // The cross product is twice the area long, so this adds nothing where the corner
            // normals stand straight on the triangle, and half of that length where all three lean
            // 60 degrees away. The doubling cancels out in the division below.
            strayed += twice - glm::dot(across, a.Normal + b.Normal + c.Normal) / 3;
            area += twice;
        }
        return strayed / std::max(area, 1e-6f);
    }

    /// Of a long rod it is the diameter.
    float Thickness() const
    {
        float volume = 0;
        float area = 0;
        for (std::size_t first = 0; first < Indices.size(); first += 3) {
            const Vector3 a = Vertices[Indices[first]].Position;
            const Vector3 b = Vertices[Indices[first + 1]].Position;
            const Vector3 c = Vertices[Indices[first + 2]].Position;
            // Signed volume of the tetrahedron between the origin and the triangle. Over a closed
            // surface the surplus cancels out, wherever the origin lies.
            volume += glm::dot(a, glm::cross(b, c)) / 6;
            area += glm::length(glm::cross(b - a, c - a)) / 2;
        }
        // A rod of radius 1 and length 100 has a volume of about 314 and an area of about 635,
        // which gives 1.98.
        return 4 * std::abs(volume) / std::max(area, 1e-6f);
    }

    std::size_t FirstVertex;
    // Only a view: the mesh's data must outlive the part.
    std::span<const MeshVertex> Vertices;
    float Size;
    std::vector<std::uint16_t> Indices;
    float MostError; // beyond it a thin thing would vanish
    float WholesFalseLight;
    // The largest error accepted so far.
    float Error = 0;
};

std::vector<PlainerPart> PartsOf(const MeshData& data)
{
    std::vector<MeshData::Part> bounds = data.Parts;
    if (bounds.empty())
        bounds.push_back({0, 0});
    // An end mark, so that each part ends where the next begins: starts at vertices 0 and 8 of 20
    // become 0, 8, 20.
    bounds.push_back({data.Vertices.size(), data.Indices.size()});
    std::vector<PlainerPart> parts;
    for (std::size_t part = 0; part + 1 < bounds.size(); part++) {
        const auto [vertex, index] = bounds[part];
        const auto [nextVertex, nextIndex] = bounds[part + 1];
        if (nextIndex > index)
            parts.emplace_back(std::span(data.Vertices).subspan(vertex, nextVertex - vertex),
                std::span(data.Indices).subspan(index, nextIndex - index), vertex);
    }
    return parts;
}

} // namespace

// Shares of the radius.
static constexpr float LeastError = 1.0f / 200;
static constexpr float MostError = 1.0f / 4;

// Needs the whole mesh as the first entry of Versions, which VersionFor puts there, because each
// round is compared with the last version kept. The full indices stay at the front of the list, so
// that entry remains right.
void MeshShape::Simplify()
{
    constexpr float worthwhile = 0.8f;

    VersionIndices = Data.Indices;
    std::vector<PlainerPart> parts = PartsOf(Data);
    // Nine rounds, from 0.005 to about 0.215 of the radius, each going on from the parts as the
    // round before left them.
    for (float share = LeastError; share <= MostError; share *= 1.6f) {
        const std::size_t start = VersionIndices.size();
        for (PlainerPart& part : parts) {
            part.Simplify(share * Radius);
            part.AppendTo(VersionIndices);
        }
        const std::size_t count = VersionIndices.size() - start;
        // A version must save a fifth: after one of 1000 indices, 800 are kept and 801 are not.
        // The parts stay plainer even if the round is dropped, so small savings add up to a later
        // version.
        if (float(count) <= float(Versions.back().Count) * worthwhile)
            Versions.push_back({start, count, share * Radius});
        else
            VersionIndices.resize(start);
    }
    VersionIndices.shrink_to_fit();
    if (IndexBuffer) { // it was drawn near so far
        // The index buffer's binding belongs to the vertex array that is bound, so without this
        // another mesh's array would end up with these indices.
        glBindVertexArray(0);
        FillBuffer(GL_ELEMENT_ARRAY_BUFFER, *IndexBuffer, std::span(std::as_const(VersionIndices)), GL_STATIC_DRAW);
    }
}

const MeshShape::Version& MeshShape::VersionFor(float error)
{
    if (Versions.empty())
        Versions.push_back({0, Data.Indices.size(), 0});
    // A mesh that is only asked for with small errors never pays for plainer versions.
    if (VersionIndices.empty() && error >= LeastError * Radius)
        Simplify();
    // Searches from the plainest back: of the errors 0, 0.01 and 0.04, a limit of 0.02 gets 0.01.
    // The search stops short of the first version, so if nothing fits, the end it returns is the
    // whole mesh.
    return *std::ranges::find_if(
        Versions.rbegin(), Versions.rend() - 1, [error](const Version& one) { return one.Error <= error; });
}

MeshShape::InstancePlace& MeshShape::Bind(bool forShadows)
{
    Attributes& attributes = forShadows ? OfShadows : OfPicture;
    if (attributes.Array) {
        glBindVertexArray(*attributes.Array);
        return attributes.Instances;
    }
    glBindVertexArray(attributes.Array.Create());
    if (!VertexBuffer) {
        FillBuffer(GL_ARRAY_BUFFER, VertexBuffer.Create(), std::span(Data.Vertices), GL_STATIC_DRAW);
        FillBuffer(GL_ELEMENT_ARRAY_BUFFER, IndexBuffer.Create(),
            std::span(VersionIndices.empty() ? Data.Indices : std::as_const(VersionIndices)), GL_STATIC_DRAW);
    }
    // Both are bound again because the second array finds the buffers filled already: attributes
    // take the array buffer bound at that moment, and each vertex array has its own index buffer
    // binding.
    glBindBuffer(GL_ARRAY_BUFFER, *VertexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, *IndexBuffer);
    SetAttribute(AtPosition, 3, GL_FLOAT, sizeof(MeshVertex), offsetof(MeshVertex, Position));
    SetAttribute(AtNormal, 3, GL_FLOAT, sizeof(MeshVertex), offsetof(MeshVertex, Normal));
    SetAttribute(AtColour, 4, GL_UNSIGNED_BYTE, sizeof(MeshVertex), offsetof(MeshVertex, Colour));
    for (GLuint place = AtRow; place <= AtTintB; place++) {
        glEnableVertexAttribArray(place);
        // These five places move on once per instance, not per vertex.
        glVertexAttribDivisor(place, 1);
    }
    // A new array has no instance data set yet, so what was remembered for an earlier one is
    // cleared.
    return attributes.Instances = {};
}

static Ref<Mesh> LoadMesh(const AssetFile& file)
{
    constexpr std::string_view start = "meshes/";
    // The key "meshes/Ball" looks for "Ball"; a wrong folder and an unknown name end in the same
    // error.
    const Ref<Mesh> toy
        = file.Key().starts_with(start) ? Engine::Get<ToyBox>().FindMesh(file.Key().substr(start.size())) : nullptr;
    if (!toy)
        throw UnknownAssetError(fmt::format("{}: expected meshes/ and a name of {}", file.Key(), ToyRecipes::MeshesFolder));
    return toy;
}

void Mesh::Describe(TypeBuilder<Mesh>& type)
{
    type.Name("Orbis.Mesh");
    type.Loader(&LoadMesh);
}

Mesh::Mesh(MeshData data)
{
    // With 8 vertices, index 7 passes and 8 throws. It has to run before the data is moved away.
    if (std::ranges::any_of(data.Indices, [&](std::size_t index) { return index >= data.Vertices.size(); }))
        throw ArgumentError("A mesh's index names a vertex that isn't there");
    Shapes.emplace_back(std::move(data), 1);
}

MeshShape& Mesh::Shape(float detail)
{
    for (MeshShape& shape : Shapes)
        if (shape.Detail == detail || !Build)
            return shape;
    MeshData data;
    // If Build fails, the data stays empty and is kept as the shape for this detail, so the
    // failure isn't repeated at each request.
    Guard([&] { data = Build(detail); });
    return Shapes.emplace_back(std::move(data), detail);
}

} // namespace Orbis

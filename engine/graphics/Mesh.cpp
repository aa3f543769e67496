#include "engine/graphics/Mesh.h"

#include "engine/assets/AssetFile.h"
#include "engine/base/Console.h"
#include "engine/graphics/Gl.h"
#include "engine/host/Engine.h"
#include "engine/toys/ToyBox.h"

#include <fmt/format.h>

#include <algorithm>

namespace Orbis {

static float RadiusOf(const MeshData& data)
{
    float radius = 0;
    for (const MeshVertex& vertex : data.Vertices)
        radius = std::max(radius, glm::length(vertex.Position));
    return radius;
}

MeshShape::MeshShape(MeshData data, float detail) : Data(std::move(data)), Detail(detail), Radius(RadiusOf(Data)) {}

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
        FillBuffer(GL_ELEMENT_ARRAY_BUFFER, IndexBuffer.Create(), std::span(Data.Indices), GL_STATIC_DRAW);
    }
    glBindBuffer(GL_ARRAY_BUFFER, *VertexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, *IndexBuffer);
    SetAttribute(AtPosition, 3, GL_FLOAT, sizeof(MeshVertex), offsetof(MeshVertex, Position));
    SetAttribute(AtNormal, 3, GL_FLOAT, sizeof(MeshVertex), offsetof(MeshVertex, Normal));
    SetAttribute(AtColour, 4, GL_UNSIGNED_BYTE, sizeof(MeshVertex), offsetof(MeshVertex, Colour));
    for (GLuint place = AtRow; place <= AtTintB; place++) {
        glEnableVertexAttribArray(place);
        glVertexAttribDivisor(place, 1);
    }
    return attributes.Instances = {};
}

static Ref<Mesh> LoadMesh(const AssetFile& file)
{
    constexpr std::string_view start = "meshes/";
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
    Guard([&] { data = Build(detail); });
    return Shapes.emplace_back(std::move(data), detail);
}

} // namespace Orbis

/*
 * Turns a sprite into a layer of triangles for the draw list. Collect compares the present
 * settings with those last built and calls Build only when they differ. Build takes the sprite's
 * own mesh in simple mode, or else has Stretched lay a quad for each slice. The material and the
 * transform are set anew at each Collect, so changing them costs no rebuild.
 */
#include "engine/graphics/SpriteRenderer.h"

#include "engine/graphics/SpriteSlices.h"
#include "engine/objects/SceneObject.h"

namespace Orbis {

static void AddQuad(SpriteMesh& mesh, const Rect& place, const Rect& uv)
{
    // Indices come before the vertices, while the vertex count is still the new quad's first
    // number: a second quad gets 4, 5, 6, 6, 7, 4.
    for (const int corner : {0, 1, 2, 2, 3, 0})
        mesh.Indices.push_back(std::uint16_t(mesh.Vertices.size() + corner));
    for (const Vector2 corner : {Vector2(0, 0), {0, 1}, {1, 1}, {1, 0}}) {
        // A corner's 0 or 1 picks left or right, and bottom or top.
        mesh.Vertices.push_back(glm::mix(place.Corner(), {place.Right, place.Top}, corner));
        mesh.Uvs.push_back(glm::mix(uv.Corner(), {uv.Right, uv.Top}, corner));
    }
}

static SpriteMesh Stretched(const Sprite& sprite, Vector2 size, bool repeats)
{
    SpriteMesh mesh;
    // Places the area so that the pivot falls on the origin, as Sprite::Bounds does, but with the
    // wanted size.
    const SpriteSlices slices(sprite, Rect::At(-sprite.Pivot * size, size), 1 / sprite.PixelsPerUnit, repeats);
    slices.Each([&](const SpriteSlices::Piece& piece) { AddQuad(mesh, piece.Place, piece.Uv); });
    return mesh;
}

void Describe(TypeBuilder<SpriteDrawMode>& type)
{
    type.Name("Orbis.SpriteDrawMode");
    type.Value<SpriteDrawMode::Simple>();
    type.Value<SpriteDrawMode::Sliced>();
    type.Value<SpriteDrawMode::Tiled>();
}

void SpriteRenderer::Describe(TypeBuilder<SpriteRenderer>& type)
{
    type.Name("Orbis.SpriteRenderer");
    type.Base<Drawable>();
    type.Member("Sprite", &SpriteRenderer::Sprite);
    type.Member("Colour", &SpriteRenderer::Colour);
    type.Member("DrawMode", &SpriteRenderer::DrawMode);
    type.Member("Size", &SpriteRenderer::Size);
}
LIST_TYPE(SpriteRenderer);

void SpriteRenderer::Build()
{
    const SpriteMesh mesh = DrawMode == SpriteDrawMode::Simple
        ? Built.Sprite->Mesh()
        : Stretched(*Built.Sprite, Size, DrawMode == SpriteDrawMode::Tiled);
    Layer.ResizeVertices(mesh.Vertices.size());
    // A mesh with fewer texture coordinates than vertices throws here.
    for (std::size_t index = 0; index < mesh.Vertices.size(); index++)
        Layer.EditVertices(index, 1)[0] = {{mesh.Vertices[index], 0}, Colour.ToBytes(), {{mesh.Uvs.at(index), 0, 0}}};
    Layer.SetIndices(std::vector<std::uint32_t>(mesh.Indices.begin(), mesh.Indices.end()));
    Layer.Runs.assign(1, {.IndexCount = std::uint32_t(mesh.Indices.size()), .MainTexture = Built.Sprite->Texture()});
}

void SpriteRenderer::Collect(DrawList& list, Sorting sorting)
{
    const Form wanted{Sprite.Get(), Colour, DrawMode, Size};
    if (!wanted.Sprite)
        return;
    // Built starts without a sprite, so the first Collect that has one always builds, and the run
    // used below exists.
    if (wanted != Built) {
        Built = wanted;
        Build();
    }
    Layer.Runs.at(0).Look = SharedMaterial();
    Layer.World = Owner().LocalToWorld();
    // The list gets a pointer, so this renderer must outlive the list's use of it.
    list.Layers.push_back({&Layer, sorting});
}

} // namespace Orbis

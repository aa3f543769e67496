#include "engine/graphics/SpriteRenderer.h"

#include "engine/objects/SceneObject.h"

namespace Orbis {

namespace {

/// A piece of one axis: where it lies, and what of the texture it shows.
struct Stretch {
    Vector2 Place;
    Vector2 Uv;
};

std::vector<Stretch> CutAxis(const Sprite& sprite, int axis, float length, bool repeats)
{
    constexpr int mostTiles = 64;
    const auto ends = [axis](Vector4 four) { return Vector2(four[axis], four[axis + 2]); };
    const Vector2 outerUv = ends(sprite.OuterUv());
    const Vector2 innerUv = ends(sprite.InnerUv());
    const Vector2 padding = ends(sprite.Padding) / sprite.PixelsPerUnit;
    Vector2 border = glm::max(ends(sprite.Border) / sprite.PixelsPerUnit, padding);
    const float tile = sprite.Bounds().Size()[axis] - border.x - border.y;
    if (border.x + border.y > std::max(length, 0.0f))
        border *= length / (border.x + border.y);

    const Vector2 whole = Vector2(0, length) - sprite.Pivot[axis] * length;
    const Vector2 inner(whole.x + border.x, whole.y - border.y);
    std::vector<Stretch> pieces;
    if (border.x > padding.x)
        pieces.push_back({{whole.x + padding.x, inner.x}, {outerUv.x, innerUv.x}});
    if (border.y > padding.y)
        pieces.push_back({{inner.y, whole.y - padding.y}, {innerUv.y, outerUv.y}});
    const float middle = inner.y - inner.x;
    const float step = repeats && tile > 0 ? std::max(tile, middle / mostTiles) : middle;
    for (float done = 0; done < middle * 0.9999f; done += step) {
        const float part = std::min(step, middle - done);
        pieces.push_back({Vector2(0, part) + inner.x + done, {innerUv.x, glm::mix(innerUv.x, innerUv.y, part / step)}});
    }
    return pieces;
}

SpriteMesh Stretched(const Sprite& sprite, Vector2 size, bool repeats)
{
    SpriteMesh mesh;
    const std::vector<Stretch> columns = CutAxis(sprite, 0, size.x, repeats);
    for (const Stretch& row : CutAxis(sprite, 1, size.y, repeats)) {
        for (const Stretch& column : columns) {
            for (const int corner : {0, 1, 2, 2, 3, 0})
                mesh.Indices.push_back(std::uint16_t(mesh.Vertices.size() + corner));
            for (const Vector2Int corner : {Vector2Int(0, 0), {0, 1}, {1, 1}, {1, 0}}) {
                mesh.Vertices.emplace_back(column.Place[corner.x], row.Place[corner.y]);
                mesh.Uvs.emplace_back(column.Uv[corner.x], row.Uv[corner.y]);
            }
        }
    }
    return mesh;
}

} // namespace

void Describe(TypeBuilder<SpriteDrawMode>& type)
{
    type.Name("Orbis.SpriteDrawMode");
    type.Value("Simple", SpriteDrawMode::Simple);
    type.Value("Sliced", SpriteDrawMode::Sliced);
    type.Value("Tiled", SpriteDrawMode::Tiled);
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

void SpriteRenderer::Build()
{
    const SpriteMesh mesh = DrawMode == SpriteDrawMode::Simple
        ? Built.Sprite->Mesh()
        : Stretched(*Built.Sprite, Size, DrawMode == SpriteDrawMode::Tiled);
    Layer.ResizeVertices(mesh.Vertices.size());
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
    if (wanted != Built) {
        Built = wanted;
        Build();
    }
    Layer.Runs.at(0).Look = SharedMaterial();
    Layer.World = Owner().LocalToWorld();
    list.Layers.push_back({&Layer, sorting});
}

} // namespace Orbis

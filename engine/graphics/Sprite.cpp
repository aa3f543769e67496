/*
 * Loads sprites and works out their sizes, texture coordinates and quads. LoadSprite picks the
 * source by key: a toy, a picture's bytes or a JSON description, which ReadSprite checks against
 * the decoded picture. The measuring methods start from Area in texture pixels, add Padding where
 * the full size counts, and divide by PixelsPerUnit to get units.
 */
#include "engine/graphics/Sprite.h"

#include "engine/assets/AssetFile.h"
#include "engine/host/Engine.h"
#include "engine/tasks/Tasks.h"
#include "engine/toys/ToyTexture.h"

namespace Orbis {

static Ref<Sprite> ReadSprite(const Authored& text)
{
    const std::string& key = text["Picture"].Text();
    const AssetFile file(key, Engine::Current().Folders.Find(key));
    const auto texture = MakeRef<Texture>(Picture::Decode(file.Bytes(), key));
    // Without an area the whole picture counts, from 0, 0 to its size.
    const Vector4 area = text.Has("Area") ? text["Area"].Vector<4>() : Vector4(0, 0, texture->Size());
    if (area.x < 0 || area.y < 0 || area.z <= area.x || area.w <= area.y || area.z > texture->Size().x
        || area.w > texture->Size().y)
        text["Area"].Fail("[left, bottom, right, top] of some pixels within the picture");
    const auto sprite = MakeRef<Sprite>(texture, Rect{area.x, area.y, area.z, area.w});
    if (const auto pivot = text.Find("Pivot"))
        sprite->Pivot = pivot->Vector<2>();
    if (const auto border = text.Find("Border"))
        sprite->Border = border->Vector<4>();
    sprite->PixelsPerUnit = text.Number("PixelsPerUnit", sprite->PixelsPerUnit);
    if (sprite->PixelsPerUnit <= 0)
        text["PixelsPerUnit"].Fail("a number above 0");
    return sprite;
}

static Ref<Sprite> LoadSprite(const AssetFile& file)
{
    // A file that exists under a toy's key goes before the generated picture.
    if (!file.Exists() && file.Key().starts_with(ToyTexture::KeyStart))
        return ToyTexture::MakeSprite(file.Key());
    if (!file.FileKey().ends_with(".json"))
        return Sprite::Decode(file.Bytes(), file.Key());
    return ReadSprite(file.NamedText());
}

void Sprite::Describe(TypeBuilder<Sprite>& type)
{
    type.Name("Orbis.Sprite");
    type.Loader(&LoadSprite, true);
}

// Area reads Source, not the parameter, which has been moved from by then. This needs Source to be
// declared before Area.
Sprite::Sprite(Ref<Orbis::Texture> texture) : Source(std::move(texture)), Area(Rect::At({0, 0}, Source->Size())) {}

Sprite::Sprite(Ref<Orbis::Texture> texture, Rect area) : Source(std::move(texture)), Area(area) {}

Ref<Sprite> Sprite::Decode(std::string_view bytes, const std::string& name)
{
    return MakeRef<Sprite>(MakeRef<Orbis::Texture>(Picture::Decode(bytes, name)));
}

Task<Ref<Sprite>> Sprite::DecodeOnWorker(std::string bytes, std::string name)
{
    // The task owns both strings, so it doesn't depend on the caller's.
    return RunOnWorker([bytes = std::move(bytes), name = std::move(name)] { return Decode(bytes, name); });
}

Vector2 Sprite::Size() const
{
    return Area.Size() + Vector2(Padding.x + Padding.z, Padding.y + Padding.w);
}

Vector4 Sprite::OuterUv() const
{
    return Vector4(Area.Left, Area.Bottom, Area.Right, Area.Top) / Vector4(Source->Size(), Source->Size());
}

Vector4 Sprite::InnerUv() const
{
    // Padding is not in the texture, so it comes off the border: a border of 10 with a padding of
    // 4 leaves 6 pixels to cut.
    const Vector4 inset = HasBorder() ? glm::max(Border - Padding, Vector4(0)) : Vector4(0);
    // The negative half moves right and top inwards. Over a whole texture 100 pixels wide, an
    // inset of 6 on both sides gives 0.06 and 0.94.
    return OuterUv() + inset / Vector4(Source->Size(), -Source->Size());
}

Rect Sprite::Bounds() const
{
    const Vector2 size = Size() / PixelsPerUnit;
    // With the pivot at 0.5, 200 pixels at 100 per unit reach from -1 to 1.
    return Rect::At(-Pivot * size, size);
}

SpriteMesh Sprite::Mesh() const
{
    if (!OwnMesh.Indices.empty())
        return OwnMesh;
    // Left and bottom padding push the quad away from the corner of the bounds, so clear pixels
    // take room but aren't drawn.
    const Vector2 low = Bounds().Corner() + Vector2(Padding.x, Padding.y) / PixelsPerUnit;
    const Vector2 high = low + Area.Size() / PixelsPerUnit;
    const Vector4 uv = OuterUv();
    return {{low, {low.x, high.y}, high, {high.x, low.y}}, {{uv.x, uv.y}, {uv.x, uv.w}, {uv.z, uv.w}, {uv.z, uv.y}},
        {0, 1, 2, 2, 3, 0}};
}

} // namespace Orbis

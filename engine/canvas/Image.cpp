/*
 * Draws a sprite, or a plain colour, as quads or triangles for the canvas mesh. A sprite is set
 * directly or by a key that loads in the background; until the load ends GetSprite answers null,
 * and measuring and drawing go by that. WriteMesh picks one of the writers by the image's type,
 * and they turn the sprite's pixels into canvas units or shares of the area. Whatever changes the
 * sprite ends in MarkAll, since both the vertices and the asked size depend on it.
 */
#include "engine/canvas/Image.h"

#include "engine/assets/Assets.h"
#include "engine/base/Console.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/MeshWriter.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteSlices.h"

namespace Orbis {

namespace {

Rect ToRect(Vector4 edges)
{
    return {edges[0], edges[1], edges[2], edges[3]};
}

/// The part of an area that is given in shares of it.
Rect PartOf(const Rect& area, const Rect& shares)
{
    // Serves places and texture coordinates alike. Shares from 0.25 to 0.75 of an area that starts
    // at 40 and is 200 wide give 90 to 190.
    return Rect::At(area.Corner() + shares.Corner() * area.Size(), shares.Size() * area.Size());
}

} // namespace

void Describe(TypeBuilder<ImageType>& type)
{
    type.Name("Orbis.ImageType");
    type.Value<ImageType::Simple>();
    type.Value<ImageType::Sliced>();
    type.Value<ImageType::Tiled>();
    type.Value<ImageType::Filled>();
}

void Describe(TypeBuilder<ImageFill>& type)
{
    type.Name("Orbis.ImageFill");
    type.Value<ImageFill::FromLeft>();
    type.Value<ImageFill::FromRight>();
    type.Value<ImageFill::FromBottom>();
    type.Value<ImageFill::FromTop>();
    type.Value<ImageFill::Clockwise>();
    type.Value<ImageFill::CounterClockwise>();
}

void Image::Describe(TypeBuilder<Image>& type)
{
    type.Name("Orbis.Image");
    type.Base<Graphic>();
    type.Member("Sprite", &Image::Shown);
    type.Member("Type", &Image::Mode);
    type.Member("FillMethod", &Image::Growth);
    type.Member("FillAmount", &Image::Amount);
    type.Member("PixelsPerUnitMultiplier", &Image::Fineness);
    type.Member("PreserveAspect", &Image::KeepsShape);
    type.Member("UseSpriteMesh", &Image::HasOwnShape);
    type.Member("FillCentre", &Image::HasCentre);
}
LIST_TYPE(Image);

Ref<Sprite> Image::GetSprite() const
{
    // While the key is awaited the reference isn't asked at all. Shown.Key is filled by then,
    // which is how WriteMesh tells a sprite that is still to come from an image that has none.
    return IsAwaited(Shown.Key) ? nullptr : Shown.Get();
}

void Image::SetSprite(Ref<Sprite> sprite)
{
    Shown = std::move(sprite);
    MarkAll();
}

void Image::SetSpriteKey(std::string key)
{
    Shown = AssetRef<Sprite>(key);
    // Must be set before anyone asks for the sprite again, or GetSprite would go to Shown before
    // the load is done.
    AwaitedKey = key;
    MarkAll();
    ShowWhenLoaded(std::move(key)).Forget();
}

// Takes the key by value, because the coroutine needs its own copy after the caller has returned.
Task<> Image::ShowWhenLoaded(std::string key)
{
    Ref<Sprite> sprite;
    try {
        sprite = co_await Assets::Current().LoadLater<Sprite>(key).Task();
    } catch (const Error&) {
        // A failed load goes on below with a null sprite, so that the waiting ends and the failure
        // is noted in Shown.
        Console::Report(std::current_exception());
    }
    // Another key may have been set meanwhile. If "a" was followed by "b", the end of "a" finds
    // "b" awaited and changes nothing.
    if (!IsAlive() || !IsAwaited(key))
        co_return;
    AwaitedKey.clear();
    // SetSprite replaces Shown but leaves AwaitedKey, so a late load must not overwrite the sprite
    // that was set since.
    if (Shown.Key != key)
        co_return;
    Shown.Loaded = sprite;
    Shown.HasFailed = !sprite;
    MarkAll();
}

// A sprite of 200 pixels per unit on a canvas with a reference of 100 gives 2, so 64 of its pixels
// take 32 units. Without a sprite or a canvas the usual value stands in for the missing one.
float Image::PixelsPerUnit() const
{
    const Ref<Sprite> sprite = GetSprite();
    const Canvas* const canvas = Place().NearestCanvas();
    return (sprite ? sprite->PixelsPerUnit : CanvasScaler::UsualPixelsPerUnit)
        / (canvas ? canvas->ReferencePixelsPerUnit() : CanvasScaler::UsualPixelsPerUnit);
}

Ref<Texture> Image::MainTexture() const
{
    const Ref<Sprite> sprite = GetSprite();
    return sprite ? sprite->Texture() : nullptr;
}

void Image::SetNativeSize()
{
    if (const Ref<Sprite> sprite = GetSprite())
        SetFixedSize(sprite->Size() / PixelsPerUnit());
}

Sizes Image::Measure(int axis)
{
    const Ref<Sprite> sprite = GetSprite();
    if (!sprite)
        return {};
    // The middle can shrink to nothing, so just the two opposite borders count. Borders of 10
    // pixels each, at half a unit a pixel, ask for 10.
    if ((Mode == ImageType::Sliced || Mode == ImageType::Tiled) && sprite->HasBorder())
        return {.Preferred = (sprite->Border[axis] + sprite->Border[axis + 2]) * SlicedPixelLength()};
    return {.Preferred = sprite->Size()[axis] / PixelsPerUnit()};
}

void Image::WriteMesh(MeshWriter& mesh)
{
    const Ref<Sprite> sprite = GetSprite();
    const Rect& area = mesh.Area();
    // A sprite that is broken has been reported; a white block in its place would help nobody.
    if (area.Size().x <= 0 || area.Size().y <= 0 || (!sprite && !Shown.Key.empty()))
        return;
    const Rect place = sprite ? DrawnArea(area, *sprite) : area;
    const Rect uv = sprite ? ToRect(sprite->OuterUv()) : Rect{0, 0, 1, 1};
    // Filled comes first because it works without a sprite too. Tiled takes the slices even
    // without a border; a sliced sprite without one is drawn like a simple one.
    if (Mode == ImageType::Filled)
        WriteFilled(mesh, place, uv);
    else if (sprite && (Mode == ImageType::Tiled || (Mode == ImageType::Sliced && sprite->HasBorder())))
        WriteSlices(mesh, *sprite);
    else if (sprite && HasOwnShape)
        WriteSpriteMesh(mesh, *sprite);
    else
        mesh.AddPicture(place, uv, GetColour());
}

// A square of 50 in an area of 200 by 100 has ratios 4 and 2. The smaller one makes it 100 by 100,
// and a pivot of 0.5 puts half of the spare 100 on its left. A size without extent can't be
// divided by and gets the whole area.
Rect Image::Fitted(const Rect& area, Vector2 size) const
{
    if (size.x <= 0 || size.y <= 0)
        return area;
    const Vector2 ratio = area.Size() / size;
    const Vector2 fitted = size * std::min(ratio.x, ratio.y);
    return Rect::At(area.Corner() + (area.Size() - fitted) * Place().Pivot(), fitted);
}

/// Without the sprite's padding.
Rect Image::DrawnArea(const Rect& area, const Sprite& sprite) const
{
    // At least 1, as the padding is divided by it.
    const Vector2 size = glm::max(sprite.Size(), 1.f);
    const Vector4 padding = sprite.Padding / Vector4{size, size};
    // Fits the full size first and cuts the padding afterwards, so the padding keeps its share of
    // the shape. Eight pixels of 64 on the left take away 0.125 of the width.
    return PartOf(KeepsShape ? Fitted(area, size) : area, {padding[0], padding[1], 1 - padding[2], 1 - padding[3]});
}

void Image::WriteSpriteMesh(MeshWriter& mesh, const Sprite& sprite) const
{
    const Rect area = KeepsShape ? Fitted(mesh.Area(), sprite.Size()) : mesh.Area();
    const Rect bounds = sprite.Bounds();
    const SpriteMesh shape = sprite.Mesh();
    const auto corner = [&](std::size_t i) {
        const std::size_t index = shape.Indices[i];
        LayerVertex vertex;
        // Goes by the vertex's share of the sprite's bounds: one in their middle lands in the
        // middle of the area.
        vertex.Position = {area.Corner() + (shape.Vertices.at(index) - bounds.Corner()) / bounds.Size() * area.Size(), 0};
        vertex.Colour = GetColour().ToBytes();
        vertex.Uv[0] = {shape.Uvs.at(index), 0, 0};
        return vertex;
    };
    // Written as i + 2 since the size is unsigned and subtracting from an empty list would wrap
    // round. Odd indices at the end are left out: 7 make two triangles.
    for (std::size_t i = 0; i + 2 < shape.Indices.size(); i += 3)
        mesh.AddTriangle(corner(i), corner(i + 1), corner(i + 2));
}

/// What a pixel of a border or a tile takes on the canvas.
float Image::SlicedPixelLength() const
{
    // Two pixels to a unit and a multiplier of 2 give 0.25. The lower limit keeps a multiplier of
    // zero or less from dividing by zero or turning lengths negative.
    return 1 / (PixelsPerUnit() * std::max(Fineness, 0.01f));
}

void Image::WriteSlices(MeshWriter& mesh, const Sprite& sprite) const
{
    SpriteSlices(sprite, mesh.Area(), SlicedPixelLength(), Mode == ImageType::Tiled).Each([&](const SpriteSlices::Piece& piece) {
        // HasCentre counts only for a sprite with a border; without one the centre is drawn
        // regardless.
        if (!piece.IsCentre || HasCentre || !sprite.HasBorder())
            mesh.AddPicture(piece.Place, piece.Uv, GetColour());
    });
}

void Image::WriteFilled(MeshWriter& mesh, Rect place, Rect uv) const
{
    // Clamped here as well as in SetFillAmount, because Describe exposes the member itself and a
    // value can arrive without the setter.
    const float amount = glm::clamp(Amount, 0.f, 1.f);
    if (amount <= 0)
        return;
    // In shares of the whole. FromRight with an amount of 0.25 sets Left to 0.75, which leaves the
    // last 50 of a width of 200.
    Rect shown{0, 0, 1, 1};
    switch (Growth) {
    case ImageFill::FromLeft:
        shown.Right = amount;
        break;
    case ImageFill::FromRight:
        shown.Left = 1 - amount;
        break;
    case ImageFill::FromBottom:
        shown.Top = amount;
        break;
    case ImageFill::FromTop:
        shown.Bottom = 1 - amount;
        break;
    case ImageFill::Clockwise:
    case ImageFill::CounterClockwise:
        // A full round is the plain picture, so it leaves the switch with everything shown.
        if (amount >= 1)
            break;
        // The sign gives the direction: a negative amount runs counterclockwise.
        mesh.AddSector(place, uv, GetColour(), 0, Growth == ImageFill::Clockwise ? amount : -amount);
        return;
    }
    // Cuts place and texture by the same shares, so the sprite is uncovered bit by bit and not
    // squeezed.
    mesh.AddPicture(PartOf(place, shown), PartOf(uv, shown), GetColour());
}

} // namespace Orbis

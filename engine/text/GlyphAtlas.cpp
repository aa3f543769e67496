#include "engine/text/GlyphAtlas.h"

#include "engine/base/Console.h"
#include "engine/graphics/Texture.h"
#include "engine/text/OutlineSource.h"

#include <algorithm>

namespace Orbis {

GlyphAtlas::GlyphAtlas(int side, int largestSide)
    : LargestSide(largestSide), Fields(MakeRef<Texture>(side, side, TextureFormat::Red8))
{
}

GlyphAtlas::~GlyphAtlas() = default;

GlyphAtlas::Glyph GlyphAtlas::Find(const OutlineSource& source, std::uint32_t index)
{
    const auto [known, isNew] = Known.try_emplace({&source, index});
    if (isNew && !LacksRoom)
        Guard([&] { known->second = Draw(source, index); });
    return known->second;
}

GlyphAtlas::Glyph GlyphAtlas::Draw(const OutlineSource& source, std::uint32_t index)
{
    Field.Begin();
    source.Draw(index, Field);
    if (!Field.Finish(Spread))
        return {};
    Shelf* shelf = FindShelf(Field.Width, Field.Height);
    if (!shelf) {
        LacksRoom = true;
        return {};
    }
    const Vector2 size{Field.Width, Field.Height};
    const Rect texels = Rect::At(Vector2{shelf->Used, shelf->Bottom} / Fields->Size(), size / Fields->Size());
    Fields->Write(shelf->Used, shelf->Bottom, Field.Width, Field.Height, Field.Rows);
    shelf->Used += Field.Width;
    // The field's rows begin at the top, the texture's at the bottom: it lies there upside down.
    return {.Uv = {texels.Left, texels.Top, texels.Right, texels.Bottom},
        .Box = Rect::At(Vector2{Field.Left, Field.Top - Field.Height} / source.FieldPixels(), size / source.FieldPixels()),
        .IsEmpty = false};
}

/// Fields need no gap between them: each ends in a rim of "far outside".
GlyphAtlas::Shelf* GlyphAtlas::FindShelf(int width, int height)
{
    constexpr int step = 8;
    const int shelfHeight = (height + step - 1) / step * step;
    for (Shelf& shelf : Shelves)
        if (shelf.Height == shelfHeight && shelf.Used + width <= Fields->Width())
            return &shelf;
    const int bottom = Shelves.empty() ? 0 : Shelves.back().Bottom + Shelves.back().Height;
    if (bottom + shelfHeight > Fields->Height() || width > Fields->Width())
        return nullptr;
    return &Shelves.emplace_back(Shelf{bottom, shelfHeight, 0});
}

void GlyphAtlas::MakeRoom()
{
    const int side = std::min(2 * Fields->Width(), LargestSide);
    Fields->Resize(side, side);
    Fields->Clear(); // what is left of old glyphs would shine into the edges of new ones
    Known.clear();
    Shelves.clear();
    LacksRoom = false;
}

float GlyphAtlas::Slope() const
{
    return float(Fields->Width()) / (2 * Spread);
}

} // namespace Orbis

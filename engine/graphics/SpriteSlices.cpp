/*
 * Cuts an area into columns and rows for sliced and tiled sprites. The constructor works out the
 * cuts and texture coordinates of both axes; Count and At then give an axis's strips, with a
 * border strip at each end and the middle or its tiles between.
 */
#include "engine/graphics/SpriteSlices.h"

#include "engine/graphics/Sprite.h"

namespace Orbis {

SpriteSlices::SpriteSlices(const Sprite& sprite, const Rect& area, float pixelLength, bool repeats)
{
    // At most 127 strips each way make 16129 pieces, whose 64516 corners stay below 65536.
    constexpr float mostTiles = 125; // tinier ones grow, so that indices of 16 bits reach all corners
    const Vector4 wanted = (sprite.HasBorder() ? glm::max(sprite.Border, sprite.Padding) : sprite.Padding) * pixelLength;
    const Vector2 room = area.Size() / glm::max(Vector2{wanted[0] + wanted[2], wanted[1] + wanted[3]}, 1e-6f);
    // Borders too large for the area shrink together: 30 + 30 in a width of 40 become 20 each.
    const float shrink = std::clamp(std::min(room.x, room.y), 0.f, 1.f);
    const Vector4 border = wanted * shrink;
    const Vector4 padding = sprite.Padding * pixelLength * shrink;
    const Vector4 outer = sprite.OuterUv();
    const Vector4 inner = sprite.InnerUv();

    const auto cut = [&](int low, int high) {
        const float from = area.Corner()[low];
        const float to = from + area.Size()[low];
        Axis axis{.Cuts = {from + padding[low], from + border[low], to - border[high], to - padding[high]},
            .Uvs = {outer[low], inner[low], inner[high], outer[high]}};
        // A tile's length is its share of the texture, times the texture's pixels, times a pixel's
        // length.
        if (const float tile = (inner[high] - inner[low]) * sprite.Texture()->Size()[low] * pixelLength; repeats && tile > 0)
            axis.Tiles = std::clamp((axis.Cuts[2] - axis.Cuts[1]) / tile, 0.f, mostTiles);
        return axis;
    };
    Columns = cut(0, 2);
    Rows = cut(1, 3);
}

int SpriteSlices::Axis::Count() const
{
    constexpr float sliver = 1e-3f; // rounding must not begin another tile
    // 2.5 tiles make 3 strips, 5 with the borders; 3.0005 still make 3.
    return 2 + (Tiles > sliver ? int(std::ceil(Tiles - sliver)) : 0);
}

SpriteSlices::Stretch SpriteSlices::Axis::At(int index) const
{
    if (index == 0)
        return {Cuts[0], Cuts[1], Uvs[0], Uvs[1], false};
    if (index == Count() - 1)
        return {Cuts[2], Cuts[3], Uvs[2], Uvs[3], false};
    const auto begin = float(index - 1);
    const float end = std::min(float(index), Tiles);
    // The last tile may be partial: of 2.5 tiles the third runs from 2 to 2.5 and shows half the
    // inner texture, cut off rather than squeezed.
    return {std::lerp(Cuts[1], Cuts[2], begin / Tiles), std::lerp(Cuts[1], Cuts[2], end / Tiles), Uvs[1],
        std::lerp(Uvs[1], Uvs[2], end - begin), true};
}

} // namespace Orbis

#pragma once
#include "engine/base/Rect.h"
#include "engine/base/Ref.h"
#include "engine/text/DistanceField.h"

#include <unordered_map>

namespace Orbis {

class OutlineSource;
class Texture;

/// Glyphs and icons as distance fields in one texture: sharp at every size, and outlines and shadows come from the same field.
class GlyphAtlas {
public:
    struct Glyph {
        Rect Uv;
        Rect Box; // in shares of the font size, from the pen on the baseline; of an icon from its lower left corner
        bool IsEmpty = true;
    };

    /// How many pixels the field reaches from an outline.
    static constexpr int Spread = 10;

    /// A side of 2048 holds some 900 Chinese glyphs, one of 4096 four times as many.
    explicit GlyphAtlas(int side = 2048, int largestSide = 4096);
    ~GlyphAtlas();

    /// Drawn on first use. Empty for a space, and for what finds no room until `MakeRoom`.
    Glyph Find(const OutlineSource& source, std::uint32_t index);

    bool IsFull() const { return LacksRoom; }
    /// Drops all glyphs and doubles the side if it may. All texts must then be written again, which is why this never
    /// happens in the middle of one.
    void MakeRoom();

    const Ref<Texture>& Picture() const { return Fields; }
    /// How much a field would change over the texture's whole width.
    float Slope() const;

private:
    using Key = std::pair<const OutlineSource*, std::uint32_t>;
    struct KeyHash {
        std::size_t operator()(const Key& key) const { return std::hash<const void*>()(key.first) * 31 + key.second; }
    };
    /// A row of fields of about one height.
    struct Shelf {
        int Bottom;
        int Height;
        int Used;
    };

    Glyph Draw(const OutlineSource& source, std::uint32_t index);
    Shelf* FindShelf(int width, int height);

    const int LargestSide;
    Ref<Texture> Fields;
    std::unordered_map<Key, Glyph, KeyHash> Known;
    std::vector<Shelf> Shelves;
    DistanceField Field;
    bool LacksRoom = false;
};

} // namespace Orbis

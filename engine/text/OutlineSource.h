#pragma once
#include <cstdint>

namespace Orbis {

class DistanceField;

/// Numbered outlines for the atlas: the glyphs of a typeface, or a set of icons.
class OutlineSource {
public:
    virtual ~OutlineSource() = default;

    /// How many pixels of the field the font size, or an icon's height, takes.
    virtual float FieldPixels() const = 0;
    virtual void Draw(std::uint32_t index, DistanceField& field) const = 0;
};

} // namespace Orbis

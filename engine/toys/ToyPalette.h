#pragma once
#include "engine/graphics/Picture.h"
#include "engine/toys/NamedTexts.h"

#include <map>

namespace Orbis {

/// The paints of toys, by name or as "#RRGGBB". "A" and "B" stand for the two tints that each object brings along;
/// "A-", "A+" and "A++" for darker and lighter shades of them.
class ToyPalette {
public:
    explicit ToyPalette(const NamedTexts& names);

    /// As a mesh's vertex holds it.
    PackedColour Find(const Authored& name) const;

    /// What the shader makes of a tinted vertex.
    static PackedColour Shade(PackedColour vertex, PackedColour tint);

private:
    std::map<std::string, PackedColour> Named;
};

} // namespace Orbis

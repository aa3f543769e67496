#pragma once
#include <cstdint>

namespace Orbis {

/// What the common shader makes of a quad; stands in `LayerVertex::Kind`. A plain box has a fill and round corners only.
/// content/shaders/Canvas.glsl has the same numbers.
enum class QuadKind : std::uint8_t { Picture, Flat, PlainBox, Box, Glyph, Sector, FlatSector, Mixed };

} // namespace Orbis

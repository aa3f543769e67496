#pragma once
#include <string_view>

namespace Orbis {

class DistanceField;

/// Draws the outline that an SVG path describes ("M24 8a8 8 0 0 1 16 0z"), with y down there. `size` is the icon's height
/// in the path's units and comes out as `pixels`. Throws where the text is no path.
void DrawIconPath(std::string_view path, float size, float pixels, DistanceField& field);

} // namespace Orbis

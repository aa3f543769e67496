#pragma once
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Rectangle.h"
#include "tests/support/PictureTest.h"

#include <fmt/format.h>

namespace Orbis {

inline void PrintTo(const Rect& area, std::ostream* out)
{
    *out << fmt::format("[{}, {}, {}, {}]", area.Left, area.Bottom, area.Right, area.Top);
}

MATCHER_P(IsNear, wanted, "is near " + testing::PrintToString(Rect(wanted)))
{
    const Vector4 apart{arg.Left - wanted.Left, arg.Bottom - wanted.Bottom, arg.Right - wanted.Right, arg.Top - wanted.Top};
    return glm::length(apart) < 0.02f;
}

/// The text of an overlay canvas, one unit a pixel, around the texts of its children.
inline std::string CanvasText(std::string_view children, std::string_view members = "")
{
    return fmt::format(R"({{"name": "Canvas", "components": [{{"_t": "Canvas"{}}}, {{"_t": "Raycaster"}}], "children": [{}]}})",
        members, children);
}

template <class T = Rectangle>
T& Part(SceneObject& top, std::string_view path)
{
    return *top.At(path).Find<T>();
}

/// In pixels from the screen's lower left.
inline Rect OnScreen(const Rectangle& place)
{
    const Rect area = place.Area();
    const Vector2 corner = place.LocalToScreen(area.Corner());
    return Rect::At(corner, place.LocalToScreen({area.Right, area.Top}) - corner);
}

} // namespace Orbis

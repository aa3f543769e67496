#include "engine/platform/Screen.h"

namespace Orbis {

void Screen::Resize(int width, int height)
{
    if (width < 1 || height < 1)
        throw ArgumentError("A screen has at least one pixel each way.");
    if (width == Columns && height == Rows)
        return;
    Columns = width;
    Rows = height;
    Changed();
}

Rect Screen::SafeArea() const
{
    const Vector2 low = glm::min(Vector2(Insets.x, Insets.y), Size());
    const Vector2 high = glm::max(Size() - Vector2(Insets.z, Insets.w), low);
    return {low.x, low.y, high.x, high.y};
}

void Screen::SetInsets(Vector4 insets)
{
    if (insets == Insets)
        return;
    Insets = insets;
    Changed();
}

} // namespace Orbis

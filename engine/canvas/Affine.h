#pragma once
#include "engine/base/Rect.h"

#include <optional>

namespace Orbis {

/// Turns, scales and moves points of a plane.
struct Affine {
    Vector2 X{1, 0};
    Vector2 Y{0, 1};
    Vector2 Origin{0};

    Vector2 Apply(Vector2 point) const { return X * point.x + Y * point.y + Origin; }

    /// The upright rectangle around what becomes of one.
    Rect Apply(const Rect& area) const
    {
        const Vector2 middle = Apply(area.Middle());
        const Vector2 half = (glm::abs(X) * area.Size().x + glm::abs(Y) * area.Size().y) / 2.f;
        return Rect::At(middle - half, 2.f * half);
    }

    /// Nothing where the plane is squeezed flat.
    std::optional<Vector2> Undo(Vector2 point) const
    {
        const float area = X.x * Y.y - X.y * Y.x;
        if (area == 0)
            return std::nullopt;
        point -= Origin;
        return Vector2{point.x * Y.y - point.y * Y.x, point.y * X.x - point.x * X.y} / area;
    }

    Affine operator*(const Affine& inner) const
    {
        return {X * inner.X.x + Y * inner.X.y, X * inner.Y.x + Y * inner.Y.y, Apply(inner.Origin)};
    }
    bool operator==(const Affine&) const = default;
};

} // namespace Orbis

#pragma once
#include "engine/toys/Solid.h"

namespace Orbis {

/// From one ball to another, or, with radii, an ellipsoid at `From`.
struct Lump {
    Vector3 From;
    Vector3 To;
    float FromRadius = 0;
    float ToRadius = 0;
    Vector3 Radii{0};

    bool IsEllipsoid() const { return Radii.x > 0; }
    /// Negative inside.
    float DistanceTo(Vector3 point) const;
};

/// Lumps that melt together.
struct Dough {
    std::vector<Lump> Lumps;
    float Smooth = 0.2f; // how far they melt
    float Top = 1e3f;    // what stands above is cut flat, with a soft edge

    /// Negative inside.
    float DistanceTo(Vector3 point) const;
    /// The surface, with a point in every cell of that size which it crosses.
    Solid Bake(float cell) const;
};

} // namespace Orbis

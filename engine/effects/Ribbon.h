#pragma once

#include "engine/animation/Gradient.h"
#include "engine/assets/AssetRef.h"
#include "engine/effects/Effect.h"

namespace Orbis {

/// A band with round ends along a path, facing the camera: what a trail and a line are drawn as.
class Ribbon : public Effect {
public:
    static void Describe(TypeBuilder<Ribbon>& type);

    /// From the first point to the last.
    Gradient Colours;
    float StartWidth = 0.1f;
    float EndWidth = 0.1f;
    float WidthMultiplier = 1;

    /// Its shader takes the vertices that "Ribbon" takes; without one, it is a plain material of that shader.
    AssetRef<Material> Look;

protected:
    /// `toWorld` places the points, and `unit` is how long one unit of width is among them.
    void Draw(std::span<const Vector3> points, const Matrix& toWorld, float unit);
};

} // namespace Orbis

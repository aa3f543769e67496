#pragma once
#include "engine/base/Maths.h"

namespace Orbis {

/// The light of one picture. Colours are linear: the shaders take the root at the end.
struct Lighting {
    Vector3 Direction{0.55f, -1, 0.5f}; // in which the sun's light travels
    Vector3 Sun{0.72f, 0.62f, 0.40f};
    Vector3 FromAbove{0.50f, 0.47f, 0.76f};
    Vector3 FromBelow{0.56f, 0.41f, 0.50f};
    Vector3 Zenith{0.06f, 0.46f, 0.98f}; // the sky's own colours, which the fog takes on
    Vector3 Horizon{0.76f, 0.93f, 1.0f};
    float FogStart = 1e5f;
    float FogEnd = 2e5f;
    float ShadowDistance = 18; // 0: no shadows
    float ShadowStart = 0;     // how far before the camera that distance begins
};

} // namespace Orbis

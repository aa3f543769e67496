#pragma once
#include "engine/base/Maths.h"
#include "game/Valdor.h"
#include "game/session/components/PawnFlags.h"

namespace Kwex::Valdor {

/// A pawn at one moment, as it travels between clients.
struct NetworkPawnKey {
    Quaternion GetRotation() const { return FromAngles({0, Heading, 0}); }

    Vector3 Position{0};
    Vector3 Velocity{0};
    Vector3 Direction{0}; // that it was steered in
    float Heading = 0;    // degrees
    AnimationType AnimationFlags{};
    EcsVfxType VfxTypeFlags{};
    float Time = 0; // on the clock of whoever holds the key
};

} // namespace Kwex::Valdor

/*
 * Answers each question about the local player straight from a field that the test may change at
 * any time; nothing moves by itself, and Velocity doesn't follow from Position.
 */
#pragma once
#include "game/session/output/IEcsLocalPlayerInputs.h"

namespace Kwex::Valdor {

/// In place of a pawn: it reports what a test has set.
struct ScriptedPawn final : Shared, IEcsLocalPlayerInputs {
    Vector3 GetLocalPlayerPosition() const override { return Position; }
    // Derived from Heading as the turn about y, so the two can't disagree.
    Quaternion GetLocalPlayerRotation() const override { return FromAngles({0, Heading, 0}); }
    AnimationType GetLocalPlayerAnimationFlags() const override { return Animation; }
    EcsVfxType GetLocalPlayerVfxFlags() const override { return Effects; }
    Vector3 GetLocalPlayerVelocity() const override { return Velocity; }
    float GetLocalPlayerHeading() const override { return Heading; }

    Vector3 Position{};
    Vector3 Velocity{};
    float Heading = 0;
    AnimationType Animation{};
    EcsVfxType Effects{};
};

} // namespace Kwex::Valdor

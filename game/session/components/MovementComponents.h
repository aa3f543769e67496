/*
 * Holds the latest movement and appearance values read for an entity, one component for each. An
 * update overwrites the value and keeps no history.
 */
#pragma once
#include "engine/base/Maths.h"
#include "game/session/components/PawnFlags.h"
#include "game/session/components/ServerComponent.h"

namespace Kwex::Valdor::Ecs {

struct ServerPosition3 final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    // Read from two bytes a part: x and z within 1024 either way in steps of about 0.031, y within
    // 256.
    Vector3 Value{};
};

struct Velocity final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    Vector3 Value{};
};

struct Heading final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    float Value = 0; // degrees
};

struct AnimationFlags final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    AnimationType Flags{};
};

struct VfxFlags final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    EcsVfxType Flags{};
};

/// Changes whenever the others here are newer.
struct Version final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    // A byte wraps from 255 to 0, so compare for difference, not for greater.
    std::uint8_t Value = 0;
};

} // namespace Kwex::Valdor::Ecs

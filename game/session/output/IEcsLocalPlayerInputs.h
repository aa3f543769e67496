#pragma once
#include "engine/base/Maths.h"
#include "game/domain/Record.h"
#include "game/session/components/PawnFlags.h"

namespace Kwex::Valdor {

/// What a pawn that this client drives, the player's or a bot's, reports in each tick.
class IEcsLocalPlayerInputs {
public:
    virtual ~IEcsLocalPlayerInputs() = default;

    virtual Vector3 GetLocalPlayerPosition() const = 0;
    virtual Quaternion GetLocalPlayerRotation() const = 0;
    virtual AnimationType GetLocalPlayerAnimationFlags() const = 0;
    virtual EcsVfxType GetLocalPlayerVfxFlags() const = 0;
    virtual Vector3 GetLocalPlayerVelocity() const = 0;
    virtual float GetLocalPlayerHeading() const = 0; // degrees, 0 to 360
};

} // namespace Kwex::Valdor

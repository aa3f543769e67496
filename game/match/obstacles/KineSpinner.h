#pragma once
#include "engine/animation/Curve.h"
#include "engine/base/Maths.h"
#include "game/domain/CallRanks.h"
#include "game/match/clock/BaseTimeSynchronizable.h"

namespace Orbis {
class Body;
class Collider;
} // namespace Orbis

namespace Kwex::Valdor {

/// Turns a body by the round's clock.
class KineSpinner final : public BaseTimeSynchronizable {
public:
    static void Describe(TypeBuilder<KineSpinner>& type);

    // For who builds a course.
    void GetJumpCollider(); // the nearest bot jump trigger's
    void GetRigidBody();    // the first on or below the object

    ObjectRef<Orbis::Body> Body;
    float Period = 0;                 // seconds for one unit of the curve
    Curve SpinningCurve = Steadily(); // turns
    Vector3 RotationAxis = Up;        // its own
    float InitialAngle = 0;
    float TimeOffset = 0;
    ObjectRef<Collider> JumpCollider; // is off while the bar lies along the way or across it

private:
    static Curve Steadily();

    int CallRank() const override { return CallRanks::Obstacle; }
    void OnStarted() override;
    void OnStep() override;

    Quaternion InitialRotation = NoRotation;
    std::optional<float> LastTime;
};

} // namespace Kwex::Valdor

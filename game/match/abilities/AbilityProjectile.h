#pragma once
#include "engine/animation/Curve.h"
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Orbis {
class Animator;
}

namespace Kwex::Valdor {

/// What is seen flying to an ability's place. It touches nothing on the way, and removes itself.
class AbilityProjectile final : public Component {
public:
    static void Describe(TypeBuilder<AbilityProjectile>& type);

    /// To where the target is now.
    void Fire(SceneObject& pointTarget);
    void Death();
    void SetTravelDuration(float seconds) { TravelDuration = seconds; }

    Event<Vector3> ActionProjectileHit;
    float TravelDuration = 0;

private:
    ObjectRef<Orbis::Animator> Animator;
    float DestroyTimerAfterDeath = 3;

    // Each axis has an ease of its own; an empty one is straight.
    Curve TravelCurveX;
    Curve TravelCurveY;
    Curve TravelCurveYInv; // on the way to a lower place, where an arc must begin by going backwards
    Curve TravelCurveZ;
};

} // namespace Kwex::Valdor

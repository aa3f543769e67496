/*
 * Moves a projectile's object to a target and then takes it away. Fire starts one tween per axis,
 * all of the same length, and the end of the X tween raises ActionProjectileHit and calls Death.
 * The duration must be set before Fire, which hands it to the tweens at once.
 */
#include "game/match/abilities/AbilityProjectile.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

void AbilityProjectile::Describe(TypeBuilder<AbilityProjectile>& type)
{
    type.Name("Kwex.Valdor.AbilityProjectile");
    type.Base<Component>();
    type.Member("Animator", &AbilityProjectile::Animator);
    type.Member("DestroyTimerAfterDeath", &AbilityProjectile::DestroyTimerAfterDeath);
    type.Member("TravelDuration", &AbilityProjectile::TravelDuration);
    type.Member("TravelCurveX", &AbilityProjectile::TravelCurveX);
    type.Member("TravelCurveY", &AbilityProjectile::TravelCurveY);
    type.Member("TravelCurveYInv", &AbilityProjectile::TravelCurveYInv);
    type.Member("TravelCurveZ", &AbilityProjectile::TravelCurveZ);
}
LIST_TYPE(AbilityProjectile);

void AbilityProjectile::Fire(SceneObject& pointTarget)
{
    if (Animator)
        Animator->SetTrigger("start");
    const Vector3 end = pointTarget.Position();
    // The target may be destroyed during the flight, so its position at the time of firing is kept
    // for the event.
    const auto hit = [this, end, target = ObjectRef(pointTarget)] {
        ActionProjectileHit(target ? target->Position() : end);
        Death();
    };
    // From a height of 3 to 0 the inverse curve is taken; from 0 to 2, or on level ground, the
    // plain one.
    TweenPosition(Owner(), Axis::Y, end.y, TravelDuration).SetEase(end.y < Owner().Position().y ? TravelCurveYInv : TravelCurveY);
    TweenPosition(Owner(), Axis::Z, end.z, TravelDuration).SetEase(TravelCurveZ);
    // Only one axis carries the callback, or the hit would be told three times.
    TweenPosition(Owner(), Axis::X, end.x, TravelDuration).SetEase(TravelCurveX).OnComplete(hit);
}

void AbilityProjectile::Death()
{
    if (Animator)
        Animator->SetTrigger("death");
    Owner().DestroyAfter(DestroyTimerAfterDeath);
}

} // namespace Kwex::Valdor

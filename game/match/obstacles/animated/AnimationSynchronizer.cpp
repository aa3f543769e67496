/*
 * Keeps an animator's looping state at the round's time, and provides the jump that the clip
 * synchroniser uses too. Evaluation happens in the physics step or in the frame update, whichever
 * the animator itself runs in. Small drift is left to the animator, and only a larger one leads to
 * JumpToTime. BeePusher adds a trigger for a second animator.
 */
#include "game/match/obstacles/animated/AnimationSynchronizer.h"

#include "engine/animation/Animator.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Body.h"

namespace Kwex::Valdor {

void JumpToTime(Animator& animator, const std::string& state, double seconds)
{
    animator.Sample(AnimatorId(state), seconds);
    // After the sampling, since a body snaps to where its object has just been put. Bodies that do
    // not follow their object are left alone.
    for (const ObjectRef<Body>& body : animator.Owner().FindAllBelow<Body>())
        if (body->FollowsObject)
            body->SnapToObject();
}

void AnimationSynchronizer::Describe(TypeBuilder<AnimationSynchronizer>& type)
{
    type.Name("Kwex.Valdor.AnimationSynchronizer");
    type.Base<BaseTimeSynchronizable>();
    type.Base<IMover>();
    type.Required("Animator", &AnimationSynchronizer::Animator);
    type.Required("AnimationName", &AnimationSynchronizer::AnimationName);
    type.Member("LoopOffset", &AnimationSynchronizer::LoopOffset);
    type.Member("SpeedModifier", &AnimationSynchronizer::SpeedModifier);
    type.Member("SyncTimeDifferenceTolerance", &AnimationSynchronizer::SyncTimeDifferenceTolerance);
}
LIST_TYPE(AnimationSynchronizer);

void AnimationSynchronizer::OnStep()
{
    // The mode is read each time, so exactly one of OnStep and OnUpdate evaluates.
    if (Animator->UpdateMode == AnimatorUpdate::PhysicsStep)
        EvaluateAnimation(false, Engine::StepSeconds()); // the clock has taken this step, and the animator is about to
}

void AnimationSynchronizer::OnUpdate()
{
    if (Animator->UpdateMode != AnimatorUpdate::PhysicsStep)
        EvaluateAnimation(false);
}

void AnimationSynchronizer::EvaluateAnimation(bool enforce, float lag)
{
    // Before the clock check, so that an animator running freely gets its speed too.
    Animator->Speed = SpeedModifier;
    if (!HasTimeProvider())
        return;
    // The offset counts in loops: with a clock at 10, a lag of 0.02, an offset of 0.5 and a state
    // 4 seconds long, 11.98 is due.
    const double due = double(Now()) - lag + double(LoopOffset) * Animator->StateLength();
    // By default up to 0.15 seconds of drift is tolerated, which spares the bodies a jump at each
    // small difference.
    if (enforce || std::abs(Animator->StateTime() - due) > SyncTimeDifferenceTolerance + ClockSlack)
        JumpToTime(*Animator, AnimationName, due);
}

void BeePusher::Describe(TypeBuilder<BeePusher>& type)
{
    type.Name("Kwex.Valdor.BeePusher");
    type.Base<AnimationSynchronizer>();
    type.Member("BeeAnimator", &BeePusher::BeeAnimator);
    type.Method("Attack", &BeePusher::Attack);
}
LIST_TYPE(BeePusher);

void BeePusher::Attack()
{
    // The bee's animator is optional; without it the attack shows nothing.
    if (BeeAnimator)
        BeeAnimator->SetTrigger("attack");
}

} // namespace Kwex::Valdor

#include "game/match/obstacles/animated/AnimationClipSynchronizer.h"

#include "engine/animation/Animator.h"
#include "game/match/obstacles/animated/AnimationSynchronizer.h"

namespace Kwex::Valdor {

void AnimationClipSynchronizer::Describe(TypeBuilder<AnimationClipSynchronizer>& type)
{
    type.Name("Kwex.Valdor.AnimationClipSynchronizer");
    type.Base<BaseTimeSynchronizable>();
    type.Required("AnimationClip", &AnimationClipSynchronizer::AnimationClip);
    type.Required("Animation", &AnimationClipSynchronizer::Animation);
    type.Member("TimeOffset01", &AnimationClipSynchronizer::TimeOffset01);
}
LIST_TYPE(AnimationClipSynchronizer);

void AnimationClipSynchronizer::OnStarted()
{
    Length = Animation->LengthOf(AnimatorId(AnimationClip)).value_or(0);
    if (Length <= 0)
        throw NotFoundError("The animator of " + OwnerName() + " has no clip \"" + AnimationClip + "\" with a length.");
    EvaluateAnimation(true);
}

void AnimationClipSynchronizer::EvaluateAnimation(bool enforce)
{
    constexpr double Tolerance = 0.05;
    if (!HasTimeProvider() || Length <= 0)
        return;
    const double due = Now() + double(TimeOffset01) * Length;
    if (enforce || std::fmod(std::abs(Animation->StateTime() - due), Length) > Tolerance)
        JumpToTime(*Animation, AnimationClip, due);
}

} // namespace Kwex::Valdor

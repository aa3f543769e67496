#include "game/match/obstacles/animated/AnimationPathSynchronizer.h"

#include "engine/objects/SceneObject.h"
#include "game/match/obstacles/animated/AnimationSynchronizer.h"
#include "game/match/obstacles/animated/AnimatorToPath.h"

namespace Kwex::Valdor {

void AnimationPathSynchronizer::Describe(TypeBuilder<AnimationPathSynchronizer>& type)
{
    type.Name("Kwex.Valdor.AnimationPathSynchronizer");
    type.Base<BaseTimeSynchronizable>();
    type.Member("Animator", &AnimationPathSynchronizer::Animator);
    type.Member("LoopOffset", &AnimationPathSynchronizer::LoopOffset);
    type.Member("SpeedModifier", &AnimationPathSynchronizer::SpeedModifier);
    type.Member("SyncTimeDifferenceTolerance", &AnimationPathSynchronizer::SyncTimeDifferenceTolerance);
}
LIST_TYPE(AnimationPathSynchronizer);

void AnimationPathSynchronizer::GetAnimator()
{
    Animator = Owner().Find<AnimatorToPath>();
}

void AnimationPathSynchronizer::OnStarted()
{
    if (!Animator)
        GetAnimator();
    EvaluateAnimation(true);
}

void AnimationPathSynchronizer::EvaluateAnimation(bool enforce)
{
    Animator->Speed = SpeedModifier;
    if (!HasTimeProvider() || Animator->Length <= 0)
        return;
    const double due = double(Now()) / Animator->Length + LoopOffset;
    if (enforce || std::abs(Animator->NormalizedTime() - due) * Animator->Length > SyncTimeDifferenceTolerance + ClockSlack)
        Animator->Sync(due);
}

} // namespace Kwex::Valdor

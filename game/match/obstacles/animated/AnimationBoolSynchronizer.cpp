#include "game/match/obstacles/animated/AnimationBoolSynchronizer.h"

#include "engine/animation/Animator.h"

namespace Kwex::Valdor {

void AnimationBoolSynchronizer::Describe(TypeBuilder<AnimationBoolSynchronizer>& type)
{
    type.Name("Kwex.Valdor.AnimationBoolSynchronizer");
    type.Base<BaseTimeSynchronizable>();
    type.Required("Animator", &AnimationBoolSynchronizer::Animator);
    type.Required("Parameter", &AnimationBoolSynchronizer::Parameter);
    type.Required("BoolCurve", &AnimationBoolSynchronizer::BoolCurve);
    type.Member("TimeOffset", &AnimationBoolSynchronizer::TimeOffset);
}
LIST_TYPE(AnimationBoolSynchronizer);

void AnimationBoolSynchronizer::OnStarted()
{
    AnimationStartTime = HasTimeProvider() ? Now() : 0;
    EvaluateAnimation();
}

void AnimationBoolSynchronizer::EvaluateAnimation()
{
    if (HasTimeProvider())
        Animator->SetBool(AnimatorId(Parameter), BoolCurve.Evaluate(Now() - AnimationStartTime + TimeOffset) > 0);
}

} // namespace Kwex::Valdor

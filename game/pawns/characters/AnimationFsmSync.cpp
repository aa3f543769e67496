#include "game/pawns/characters/AnimationFsmSync.h"

#include "engine/animation/Animator.h"

namespace Kwex::Valdor {

void AnimationFsmSync::Describe(TypeBuilder<AnimationFsmSync>& type)
{
    type.Name("Kwex.Valdor.Controller.AnimationFsmSync");
    type.Base<Component>();
    type.Member("AnimatorGuide", &AnimationFsmSync::AnimatorGuide);
    type.Member("AnimatorFollower", &AnimationFsmSync::AnimatorFollower);
    type.Method("TriggerAnim", &AnimationFsmSync::TriggerAnim);
}
LIST_TYPE(AnimationFsmSync);

void AnimationFsmSync::TriggerAnim()
{
    AnimatorGuide->SetTrigger("DoJoke");
}

void AnimationFsmSync::OnLateUpdate()
{
    if (!AnimatorGuide || !AnimatorFollower)
        return;
    CopyParameters();
    AnimatorFollower->Play(AnimatorGuide->StateName(), 0, AnimatorGuide->NormalisedTime());
    AnimatorFollower->Update(Clock::Current().FrameSeconds());
}

void AnimationFsmSync::CopyParameters()
{
    Animator& guide = *AnimatorGuide;
    Animator& follower = *AnimatorFollower;
    for (const auto& [id, kind, start] : guide.Parameters())
        switch (kind) {
        case AnimatorParameterKind::Float:
            follower.SetFloat(id, guide.GetFloat(id));
            break;
        case AnimatorParameterKind::Int:
            follower.SetInt(id, guide.GetInt(id));
            break;
        case AnimatorParameterKind::Bool:
            follower.SetBool(id, guide.GetBool(id));
            break;
        case AnimatorParameterKind::Trigger:
            if (guide.IsTriggerSet(id))
                follower.SetTrigger(id);
            guide.ResetTrigger(id);
            break;
        }
}

} // namespace Kwex::Valdor

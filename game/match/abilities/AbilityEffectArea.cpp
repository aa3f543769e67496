#include "game/match/abilities/AbilityEffectArea.h"

#include "engine/animation/Animator.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Colliders.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

void AbilityEffectArea::Describe(TypeBuilder<AbilityEffectArea>& type)
{
    type.Name("Kwex.Valdor.AbilityEffectArea");
    type.Base<Component>();
    type.Member("Animator", &AbilityEffectArea::Animator);
    type.Member("VfxAoe", &AbilityEffectArea::VfxAoe);
    type.Member("VfxImpact", &AbilityEffectArea::VfxImpact);
    type.Member("AreaCollider", &AbilityEffectArea::AreaCollider);
    type.Member("Duration", &AbilityEffectArea::Duration);
    type.Member("DestroyTimerAfterDeath", &AbilityEffectArea::DestroyTimerAfterDeath);
}
LIST_TYPE(AbilityEffectArea);

void AbilityEffectArea::PlayEffect(bool exhibitionAutoKill)
{
    if (VfxAoe)
        VfxAoe->Play();
    if (VfxImpact)
        VfxImpact->Play();
    if (Animator)
        Animator->SetTrigger("start");
    if (exhibitionAutoKill)
        CallAfter(Duration, [this] { KillAoe(); });
}

void AbilityEffectArea::KillAoe()
{
    if (Animator)
        Animator->SetTrigger("death");
    if (VfxAoe)
        VfxAoe->Stop();
    Owner().DestroyAfter(DestroyTimerAfterDeath);
}

void AbilityEffectArea::SetRadius(float radius)
{
    if (VfxAoe)
        VfxAoe->Owner().SetLocalScale(Vector3(radius));
    if (const auto sphere = AreaCollider.As<SphereCollider>())
        sphere->SetRadius(radius);
    else if (const auto upright = AreaCollider.As<AxialCollider>())
        upright->SetRadius(radius);
    else if (const auto box = AreaCollider.As<BoxCollider>())
        box->SetSize(Vector3(radius));
}

} // namespace Kwex::Valdor

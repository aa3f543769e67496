#include "game/pawns/looks/ShadowBlob.h"

#include "engine/assets/Templates.h"
#include "engine/physics/Physics.h"
#include "game/pawns/looks/PawnAura.h"

namespace Kwex::Valdor {

void ShadowBlob::Describe(TypeBuilder<ShadowBlob>& type)
{
    type.Name("Kwex.Valdor.Vfx.ShadowBlob");
    type.Base<Component>();
    type.Required("ShadowBlobTemplate", &ShadowBlob::ShadowBlobTemplate);
    type.Member("OnlyOnEnable", &ShadowBlob::OnlyOnEnable);
    type.Member("Mask", &ShadowBlob::Mask);
    type.Member("FixedSize", &ShadowBlob::FixedSize);
    type.Member("ScaleMultiplier", &ShadowBlob::ScaleMultiplier);
    type.Member("MaxDistance", &ShadowBlob::MaxDistance);
    type.Member("Offset", &ShadowBlob::Offset);
    type.Member("BodyCenter", &ShadowBlob::BodyCenter);
    type.Member("BodyCenterOffset", &ShadowBlob::BodyCenterOffset);
    type.Member("ForceEnabled", &ShadowBlob::ForceEnabled);
    type.Member("ThisShadow", &ShadowBlob::ThisShadow);
}
LIST_TYPE(ShadowBlob);

void ShadowBlob::OnCreated()
{
    if (!BodyCenter)
        BodyCenter = Owner();
    if (!ThisShadow)
        ThisShadow = Instantiate(ShadowBlobTemplate, &Owner());
    Aura = ThisShadow->FindBelow<PawnAura>();
    Hide(!IsShown && !ForceEnabled);
    if (IsShown)
        TraceDown();
}

void ShadowBlob::OnLateUpdate()
{
    if (IsShown && !OnlyOnEnable && ThisShadow)
        TraceDown();
}

void ShadowBlob::OnDestroyed()
{
    if (ThisShadow)
        ThisShadow->Destroy();
}

void ShadowBlob::SetTracerOrigin(ObjectRef<SceneObject> bodyCenter)
{
    BodyCenter = bodyCenter;
    IsShown |= ForceEnabled || bool(bodyCenter);
}

void ShadowBlob::Hide(bool hide)
{
    IsShown = !hide;
    if (ThisShadow)
        ThisShadow->SetActive(IsShown);
}

void ShadowBlob::SetAuraType(TeamDefinition team, bool isPlayer)
{
    if (Aura)
        Aura->SetAuraType(team, isPlayer);
}

void ShadowBlob::SetPlayerAura()
{
    if (Aura)
        Aura->SetPlayerAura();
}

void ShadowBlob::TraceDown()
{
    // The body's socket goes with its model, which a screen may change.
    const Vector3 from = (BodyCenter ? *BodyCenter : Owner()).Position() + Up * BodyCenterOffset * 0.5f;
    const std::optional<CastHit> ground = Physics::RayCast(from, -Up, MaxDistance, Mask);
    const bool isInReach = ground && ground->Distance < MaxDistance;
    ThisShadow->SetActive(isInReach);
    if (!isInReach)
        return;
    ThisShadow->SetPosition(ground->Point + Up * Offset);
    ThisShadow->SetRotation(LookRotation(-ground->Normal));
    const float shrinking = FixedSize ? 1 : (1 - ground->Distance / MaxDistance) * Owner().WorldScale().x;
    ThisShadow->SetLocalScale(Vector3(ScaleMultiplier * shrinking));
}

} // namespace Kwex::Valdor

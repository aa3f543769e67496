#include "game/match/obstacles/KineHammer.h"

#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/match/obstacles/KineForce.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/PlayerPart.h"
#include "game/pawns/VectorExtensions.h"

namespace Kwex::Valdor {

void KineHammer::Describe(TypeBuilder<KineHammer>& type)
{
    type.Name("Kwex.Valdor.KineHammer");
    type.Base<Component>();
    type.Member("Body", &KineHammer::Body);
    type.Member("HitUpSpeed", &KineHammer::HitUpSpeed);
    type.Member("HitOutSpeed", &KineHammer::HitOutSpeed);
    type.Member("UseConstantAngularForce", &KineHammer::UseConstantAngularForce);
    type.Member("UseTrigger", &KineHammer::UseTrigger);
    type.Member("Stuns", &KineHammer::Stuns);
}
LIST_TYPE(KineHammer);

void KineHammer::OnTriggerEnter(const Touch& touch)
{
    if (UseTrigger)
        TryChangePawnVelocity(touch);
}

void KineHammer::TryChangePawnVelocity(const Touch& touch) const
{
    const ObjectRef<PawnController> pawn = TryGetPawn(touch);
    if (!pawn)
        return;
    touch.OtherBody->SetVelocity(CalculateVelocity(*pawn, touch));
    if (Stuns)
        pawn->ObstacleHit();
}

ObjectRef<PawnController> KineHammer::TryGetPawn(const Touch& touch)
{
    const ObjectRef<PawnController> pawn = touch.Other.HasTag(PawnTag) ? PawnManager::GetPawnController(touch.Other) : nullptr;
    return pawn && pawn->IsLocalPlayerOrBot() ? pawn : nullptr;
}

Vector3 KineHammer::CalculateVelocity(const PawnController& pawn, const Touch& touch) const
{
    Vector3 out = UseConstantAngularForce ? pawn.Owner().Position() - Owner().Position() : Owner().Rotation() * Forward;
    if (Body && !UseTrigger)
        out = Body->VelocityAt(touch.Points.front().Point);
    return Up * ResistedImpact(pawn, HitUpSpeed) + (UseConstantAngularForce ? Normalised(out) : out) * HitOutSpeed;
}

} // namespace Kwex::Valdor

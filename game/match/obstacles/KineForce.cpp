#include "game/match/obstacles/KineForce.h"

#include "engine/host/Engine.h"
#include "engine/physics/Touch.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/match/PawnManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/VectorExtensions.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<KineForce::TriggerType>& type)
{
    type.Name("Kwex.Valdor.KineForce.TriggerType");
    type.Value<KineForce::TriggerType::Trigger>();
    type.Value<KineForce::TriggerType::Collision>();
}

void Describe(TypeBuilder<KineForce::DirectionType>& type)
{
    type.Name("Kwex.Valdor.KineForce.DirectionType");
    type.Value<KineForce::DirectionType::SameAsTarget>();
    type.Value<KineForce::DirectionType::RelativeToTarget>();
    type.Value<KineForce::DirectionType::RelativeToHitPosition>();
}

void KineForce::Describe(TypeBuilder<KineForce>& type)
{
    type.Name("Kwex.Valdor.KineForce");
    type.Base<Component>();
    type.Member("Trigger", &KineForce::Trigger);
    type.Member("Direction", &KineForce::Direction);
    type.Member("CanBeResisted", &KineForce::CanBeResisted);
    type.Member("Stuns", &KineForce::Stuns);
    type.Member("ResetVelocityFirst", &KineForce::ResetVelocityFirst);
    type.Member("ImpactForce", &KineForce::ImpactForce);
    type.Member("AdditionalYForce", &KineForce::AdditionalYForce);
    type.Member("ImpactHits", &KineForce::ImpactHits);
    type.Member("HitInterval", &KineForce::HitInterval);
    type.Member("InvulnerabilityTime", &KineForce::InvulnerabilityTime);
    type.Member("Target", &KineForce::Target);
    type.Member("HitCollider", &KineForce::HitCollider);
}
LIST_TYPE(KineForce);

float ResistedImpact(const PawnController& pawn, float strength)
{
    return pawn.IsLocalPlayer()
        ? pawn.PlayerAbilities->CalculateModifier(AbilityName::ImpactResistance, ModifierType::KnockForce, strength)
        : strength;
}

void KineForce::OnTriggerStay(const Touch& touch)
{
    if (Trigger == TriggerType::Trigger)
        TryImpact(touch);
}

void KineForce::OnContactStay(const Touch& touch)
{
    if (Trigger == TriggerType::Collision)
        TryImpact(touch);
}

void KineForce::TryImpact(const Touch& touch)
{
    if (!touch.OtherBody || std::ranges::count(InvulnerableRigidBodies, ObjectRef(touch.OtherBody)) > 0)
        return;
    if (const auto pawn = PawnManager::GetPawnController(touch.Other); pawn && pawn->IsLocalPlayerOrBot())
        Impact(*touch.OtherBody, *pawn);
}

void KineForce::Impact(Body& body, PawnController& pawn)
{
    StartRoutine(InvulnerabilitySequence(body));
    StartRoutine(ImpactSequence(body, pawn));
    if (ResetVelocityFirst)
        body.SetVelocity(Vector3(0));
    if (Stuns)
        pawn.ObstacleHit();
}

Routine KineForce::ImpactSequence(ObjectRef<Body> body, ObjectRef<PawnController> pawn)
{
    const Vector3 direction = DirectionFor(*body);
    for (int left = ImpactHits; left >= 0 && body && pawn; left--) {
        body->AddForce(Up * CalculateForce(*pawn, AdditionalYForce) + direction * CalculateForce(*pawn, ImpactForce));
        for (float waited = 0; waited < HitInterval; waited += Engine::StepSeconds())
            co_await NextPhysicsStep();
    }
}

Routine KineForce::InvulnerabilitySequence(ObjectRef<Body> body)
{
    InvulnerableRigidBodies.push_back(body);
    co_await Seconds(InvulnerabilityTime);
    std::erase(InvulnerableRigidBodies, body);
}

float KineForce::CalculateForce(const PawnController& pawn, float force) const
{
    return CanBeResisted ? ResistedImpact(pawn, force) : force;
}

Vector3 KineForce::DirectionFor(const Body& body) const
{
    switch (Direction) {
    case DirectionType::SameAsTarget:
        return Target->Rotation() * Forward;
    case DirectionType::RelativeToTarget:
        return Normalised(body.Position() - Target->Position());
    case DirectionType::RelativeToHitPosition:
        return Normalised(body.Position() - HitCollider->ClosestPoint(body.Position()));
    }
    throw ArgumentError("DirectionType is not supported");
}

} // namespace Kwex::Valdor

#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Body;
class Collider;
} // namespace Orbis

namespace Kwex::Valdor {

class PawnController;

/// Throws the pawns that this client moves, for as long as they touch it. Each push is a force that acts for one physics step.
class KineForce : public Component {
public:
    enum class TriggerType { Trigger, Collision };
    enum class DirectionType { SameAsTarget, RelativeToTarget, RelativeToHitPosition };

    static void Describe(TypeBuilder<KineForce>& type);

    TriggerType Trigger = TriggerType::Trigger;
    DirectionType Direction = DirectionType::SameAsTarget;
    bool CanBeResisted = true;
    bool Stuns = false;
    bool ResetVelocityFirst = false;
    float ImpactForce = 0;
    float AdditionalYForce = 0;
    int ImpactHits = 1; // further pushes after the first
    float HitInterval = 0.1f;
    float InvulnerabilityTime = 0.5f; // until the same body is hit again
    ObjectRef<SceneObject> Target;
    ObjectRef<Collider> HitCollider;

protected:
    virtual void Impact(Body& body, PawnController& pawn);
    Routine ImpactSequence(ObjectRef<Body> body, ObjectRef<PawnController> pawn);
    Routine InvulnerabilitySequence(ObjectRef<Body> body);
    float CalculateForce(const PawnController& pawn, float force) const;

    void OnDisabled() override { InvulnerableRigidBodies.clear(); } // the routines that would do so end with the object

    std::vector<ObjectRef<Body>> InvulnerableRigidBodies;

private:
    void OnTriggerStay(const Touch& touch) override;
    void OnContactStay(const Touch& touch) override;
    void TryImpact(const Touch& touch);
    Vector3 DirectionFor(const Body& body) const;
};

void Describe(TypeBuilder<KineForce::TriggerType>& type);
void Describe(TypeBuilder<KineForce::DirectionType>& type);

/// A blow's strength, as the local player's ability lessens it. Nobody else resists.
float ResistedImpact(const PawnController& pawn, float strength);

} // namespace Kwex::Valdor

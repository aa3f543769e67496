#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Body;
}

namespace Kwex::Valdor {

class PawnController;

/// Replaces the velocity of a pawn that it hits, if this client moves that pawn.
class KineHammer final : public Component {
public:
    static void Describe(TypeBuilder<KineHammer>& type);

    ObjectRef<Orbis::Body> Body; // with one, pawns fly the way that it swings
    float HitUpSpeed = 40;
    float HitOutSpeed = 3;
    bool UseConstantAngularForce = true; // otherwise a faster swing throws further
    bool UseTrigger = false;
    bool Stuns = true;

private:
    void OnContactEnter(const Touch& touch) override { TryChangePawnVelocity(touch); }
    void OnTriggerEnter(const Touch& touch) override;
    void TryChangePawnVelocity(const Touch& touch) const;
    static ObjectRef<PawnController> TryGetPawn(const Touch& touch);
    Vector3 CalculateVelocity(const PawnController& pawn, const Touch& touch) const;
};

} // namespace Kwex::Valdor

/*
 * Turns a touch into a new velocity for a pawn. Contacts count in either mode and trigger touches
 * only with UseTrigger; both go through TryChangePawnVelocity, which looks up the pawn, replaces
 * its velocity and then may report the hit to it. Nothing is kept between touches, so each hit
 * depends only on the settings and the poses and motion at that moment.
 */
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "engine/physics/Touch.h"
#include "game/Valdor.h"
#include "game/match/PawnManager.h"
#include "game/match/obstacles/KineForce.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/PlayerPart.h"
#include "game/pawns/VectorExtensions.h"

namespace Kwex::Valdor {

namespace {

/// Replaces the velocity of a pawn that it hits, if this client moves that pawn.
class KineHammer final : public Component {
public:
    static void Describe(TypeBuilder<KineHammer>& type)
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

    ObjectRef<Orbis::Body> Body; // with one, pawns fly the way that it swings
    float HitUpSpeed = 40;
    float HitOutSpeed = 3;
    bool UseConstantAngularForce = true; // otherwise a faster swing throws further
    bool UseTrigger = false;
    bool Stuns = true;

private:
    void OnContactEnter(const Touch& touch) override { TryChangePawnVelocity(touch); }

    void OnTriggerEnter(const Touch& touch) override
    {
        if (UseTrigger)
            TryChangePawnVelocity(touch);
    }

    void TryChangePawnVelocity(const Touch& touch) const
    {
        const ObjectRef<PawnController> pawn = TryGetPawn(touch);
        if (!pawn)
            return;
        touch.OtherBody->SetVelocity(CalculateVelocity(*pawn, touch));
        if (Stuns)
            pawn->ObstacleHit();
    }

    static ObjectRef<PawnController> TryGetPawn(const Touch& touch)
    {
        // The tag is tested first, so the manager is asked only about objects tagged as pawns.
        const ObjectRef<PawnController> pawn
            = touch.Other.HasTag(PawnTag) ? PawnManager::GetPawnController(touch.Other) : nullptr;
        return pawn && pawn->IsLocalPlayerOrBot() ? pawn : nullptr;
    }

    Vector3 CalculateVelocity(const PawnController& pawn, const Touch& touch) const
    {
        Vector3 out = UseConstantAngularForce ? pawn.Owner().Position() - Owner().Position() : Owner().Rotation() * Forward;
        // Reads the swing where the pawn was struck, so the tip of an arm counts for more than its
        // root. With UseTrigger off only contacts get this far, and front() needs their points.
        if (Body && !UseTrigger)
            out = Body->VelocityAt(touch.Points.front().Point);
        // Only the upward part is resisted. At HitOutSpeed 3, a swing of 5 adds 3 outwards if
        // constant, otherwise 15.
        return Up * ResistedImpact(pawn, HitUpSpeed) + (UseConstantAngularForce ? Normalised(out) : out) * HitOutSpeed;
    }
};

LIST_TYPE(KineHammer);

} // namespace

} // namespace Kwex::Valdor

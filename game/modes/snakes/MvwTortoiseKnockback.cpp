/*
 * Reacts to a pawn that enters the trigger by throwing it to a free spot nearby. OnTriggerEnter
 * gathers the free landings around the tortoise, picks the one closest to the pawn's body and
 * hands it to DoKnockBack, which moves the body along an arc. Where every direction is blocked,
 * the pawn stays where it is.
 */
#include "engine/animation/Tween.h"
#include "engine/base/LayerMask.h"
#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Touch.h"
#include "game/Valdor.h"
#include "game/match/PawnManager.h"
#include "game/pawns/Nearest.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/VectorExtensions.h"

namespace Kwex::Valdor {

namespace {

/// Throws a pawn that runs into a tortoise, or stands where it rises, to the nearest free place beside it.
class MvwTortoiseKnockback final : public Component {
public:
    static void Describe(TypeBuilder<MvwTortoiseKnockback>& type)
    {
        type.Name("Kwex.Valdor.Controller.GameMode.Mvw.MvwTortoiseKnockback");
        type.Base<Component>();
        type.Required("CheckDistance", &MvwTortoiseKnockback::CheckDistance);
        type.Required("CollisionMask", &MvwTortoiseKnockback::CollisionMask);
        type.Required("CollisionRadius", &MvwTortoiseKnockback::CollisionRadius);
        type.Member("PositionOffset", &MvwTortoiseKnockback::PositionOffset);
        type.Required("DirectionsToCheck", &MvwTortoiseKnockback::DirectionsToCheck);
    }

private:
    void OnTriggerEnter(const Touch& touch) override
    {
        // Touches by anything but a pawn played on this client are ignored.
        if (!PawnManager::GetPawnPlayedHere(touch.Other))
            return;
        Body& body = *touch.OtherBody;
        const std::vector<Vector3> landings = FreeLandings();
        if (const Vector3* const nearest
            = Nearest(landings, [&](Vector3 landing) { return glm::distance(landing, body.Position()); }))
            DoKnockBack(body, *nearest + Vector3(Random::Range(-1, 1), 0, Random::Range(-1, 1)));
    }

    std::vector<Vector3> FreeLandings() const
    {
        std::vector<Vector3> landings;
        for (const Vector3 direction : DirectionsToCheck) {
            // Measured from the tortoise, not from the pawn, and at ground height. From (4, 1, 2)
            // with direction (1, 0, 0) and distance 3, the landing is (7, 0, 2). A direction that
            // is not of length one scales the distance.
            const Vector3 landing = ZeroY(Owner().Position()) + direction * CheckDistance;
            // Only what lies on the layers of CollisionMask makes a landing count as taken.
            if (!Physics::CheckSphere(landing + PositionOffset, CollisionRadius, CollisionMask))
                landings.push_back(landing);
        }
        return landings;
    }

    static void DoKnockBack(Body& body, Vector3 landing)
    {
        constexpr float JumpPower = 2, JumpSeconds = 0.5f;
        const auto fly = [&body, landing](Vector3 start, float share) {
            // The height added is zero at both ends and greatest halfway: 4 * 2 * 0.5 * 0.5 = 2,
            // which is JumpPower itself. At a quarter of the way it is 1.5.
            body.MovePosition(glm::mix(start, landing, share) + Up * (4 * JumpPower * share * (1 - share)));
            body.SetVelocity(Vector3(0)); // or it would land with all the speed of a fall
        };
        // Linear, so that share follows time evenly; another ease would bend the arc's timing.
        Tween::Along(body, [&body] { return body.Position(); }, fly, JumpSeconds).SetEase(Ease::Linear);
    }

    float CheckDistance = 0;
    LayerMask CollisionMask;
    float CollisionRadius = 0;
    Vector3 PositionOffset{0}; // of the probe, from the landing
    std::vector<Vector3> DirectionsToCheck;
};

LIST_TYPE(MvwTortoiseKnockback);

} // namespace

} // namespace Kwex::Valdor

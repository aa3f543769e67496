#pragma once
#include "engine/base/LayerMask.h"
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Body;
}

namespace Kwex::Valdor {

/// Throws a pawn that runs into a tortoise, or stands where it rises, to the nearest free place beside it.
class MvwTortoiseKnockback final : public Component {
public:
    static void Describe(TypeBuilder<MvwTortoiseKnockback>& type);

private:
    void OnTriggerEnter(const Touch& touch) override;

    std::vector<Vector3> FreeLandings() const;
    static void DoKnockBack(Body& body, Vector3 landing);

    float CheckDistance = 0;
    LayerMask CollisionMask;
    float CollisionRadius = 0;
    Vector3 PositionOffset{0}; // of the probe, from the landing
    std::vector<Vector3> DirectionsToCheck;
};

} // namespace Kwex::Valdor

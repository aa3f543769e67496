#pragma once
#include "engine/base/LayerMask.h"
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/CallRanks.h"

namespace Kwex::Valdor {

class PawnMovementController;

/// Knows which way the walls face that a pawn touched in the last physics step. A wall is whatever is too steep to stand on.
class CollisionMonitor final : public Component {
public:
    static void Describe(TypeBuilder<CollisionMonitor>& type);

    /// Of length 1, or zero without a wall.
    Vector3 GetAverageCollisionNormal() const { return AverageNormal; }

private:
    int CallRank() const override { return CallRanks::WallMonitor; }
    void OnContactEnter(const Touch& touch) override;
    void OnContactStay(const Touch& touch) override;
    void OnStep() override;

    ObjectRef<Valdor::PawnMovementController> PawnMovementController;
    LayerMask LateralFrictionMask;
    bool DrawDebug = false;

    Vector3 Gathered{0};
    Vector3 AverageNormal{0};
};

} // namespace Kwex::Valdor

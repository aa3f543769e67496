#include "game/pawns/movement/CollisionMonitor.h"

#include "engine/graphics/DebugLines.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Touch.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/movement/PawnMovementController.h"

namespace Kwex::Valdor {

void CollisionMonitor::Describe(TypeBuilder<CollisionMonitor>& type)
{
    type.Name("Kwex.Valdor.CollisionMonitor");
    type.Base<Component>();
    type.Required("PawnMovementController", &CollisionMonitor::PawnMovementController);
    type.Member("LateralFrictionMask", &CollisionMonitor::LateralFrictionMask);
    type.Member("DrawDebug", &CollisionMonitor::DrawDebug);
}
LIST_TYPE(CollisionMonitor);

void CollisionMonitor::OnContactStay(const Touch& touch)
{
    if (!LateralFrictionMask.Has(touch.Other.Owner().Layer))
        return;
    for (const ContactPoint& contact : touch.Points)
        if (AngleBetween(Up, contact.Normal) >= PawnMovementController->SlopeLimit)
            Gathered += contact.Normal;
}

void CollisionMonitor::OnStep()
{
    AverageNormal = Normalised(std::exchange(Gathered, Vector3(0)));
    if (DrawDebug) {
        const Vector3 chest = Owner().Position() + Up;
        DebugLines::Line(chest, chest + AverageNormal, {1, 0, 1});
    }
}

} // namespace Kwex::Valdor

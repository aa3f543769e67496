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

void CollisionMonitor::OnContactEnter(const Touch& touch)
{
    if (DrawDebug)
        for (const ContactPoint& contact : touch.Points)
            DebugLines::Line(contact.Point, contact.Point + contact.Normal, {1, 1, 0});
}

void CollisionMonitor::OnContactStay(const Touch& touch)
{
    if (!LateralFrictionMask.Has(touch.Other.Owner().Layer))
        return;
    const Vector3 chest = Owner().Position() + Up;
    for (const ContactPoint& contact : touch.Points)
        if (AngleBetween(Up, contact.Normal) >= PawnMovementController->SlopeLimit) {
            Gathered += contact.Normal;
            if (DrawDebug)
                DebugLines::Line(chest, chest + Gathered, {1, 0, 1});
        }
}

void CollisionMonitor::OnStep()
{
    AverageNormal = Normalised(std::exchange(Gathered, Vector3(0)));
}

} // namespace Kwex::Valdor

/*
 * Moves an object towards a source's position late in the frame, from a rest place that is taken
 * in OnStarted and carried along by its parent.
 */
#include "engine/physics/PositionConstraint.h"

#include "engine/objects/SceneObject.h"

namespace Orbis {

void PositionConstraint::Describe(TypeBuilder<PositionConstraint>& type)
{
    type.Name("Orbis.PositionConstraint");
    type.Base<Component>();
    type.Member("Source", &PositionConstraint::Source);
    type.Member("Offset", &PositionConstraint::Offset);
    type.Member("Axes", &PositionConstraint::Axes);
    type.Member("Weight", &PositionConstraint::Weight);
}
LIST_TYPE(PositionConstraint);

void PositionConstraint::OnStarted()
{
    Rest = Owner().LocalPosition();
}

void PositionConstraint::OnLateUpdate()
{
    if (!Source)
        return;
    SceneObject& object = Owner();
    const Vector3 rest = object.Parent() ? object.Parent()->ToWorld(Rest) : Rest;
    // With rest 0, source 10, Offset 2 and Weight 0.5 the target is 6; an axis of 0 keeps the
    // present position instead.
    object.SetPosition(glm::mix(object.Position(), glm::mix(rest, Source->Position() + Offset, Weight), Axes));
}

} // namespace Orbis

/*
 * Moves its object to a part of a figure above it, once when enabled and then in every late
 * update. Without a figure it leaves the object alone.
 */
#include "engine/toys/FigurePartFollower.h"

#include "engine/objects/SceneObject.h"
#include "engine/toys/Figure.h"

namespace Orbis {

void FigurePartFollower::Describe(TypeBuilder<FigurePartFollower>& type)
{
    type.Name("Orbis.FigurePartFollower");
    type.Base<Component>();
    type.Required("Part", &FigurePartFollower::Part);
    type.Member("Offset", &FigurePartFollower::Offset);
}
LIST_TYPE(FigurePartFollower);

void FigurePartFollower::OnEnabled()
{
    Followed = Owner().FindAbove<Figure>();
    OnLateUpdate();
}

void FigurePartFollower::OnLateUpdate()
{
    if (!Followed)
        return;
    // Only the directions of the axes are used below, at length 1, which is why the part's squash
    // doesn't come along. The offset is scaled by it, though.
    const Matrix place = Followed->PlaceOf(Part);
    Owner().SetPosition(Vector3(place * Vector4(Offset, 1)));
    const Vector3 forward(place[2]);
    const Vector3 up(place[1]);
    if (glm::length(glm::cross(forward, up)) > 0) // a figure that is scaled to nothing faces nowhere
        Owner().SetRotation(glm::quatLookAtLH(glm::normalize(forward), glm::normalize(up)));
}

} // namespace Orbis

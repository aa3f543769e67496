/*
 * Puts a flat square under its object in the draw list, with the tint as its first colour.
 */
#include "engine/graphics/ContactSpot.h"

#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/toys/ToyBox.h"

#include <glm/ext/matrix_transform.hpp>

namespace Orbis {

void ContactSpot::Describe(TypeBuilder<ContactSpot>& type)
{
    type.Name("Orbis.ContactSpot");
    type.Base<Drawable>();
    type.Member("Radius", &ContactSpot::Radius);
    type.Member("Drop", &ContactSpot::Drop);
    type.Member("Tint", &ContactSpot::Tint);
}
LIST_TYPE(ContactSpot);

void ContactSpot::Collect(DrawList& list, Sorting sorting)
{
    constexpr float aboveGround = 0.02f;
    const Matrix& object = Owner().LocalToWorld();
    // Only the position is taken over, which leaves out the turn. With a `Drop` of 1 the square
    // lies 0.98 below the object, just clear of the ground's own depth.
    const Matrix ground = glm::translate(Matrix(1), Vector3(object[3]) + Up * (aboveGround - Drop));
    // The length of the object's x axis stands for its whole scale.
    const Matrix place = glm::scale(ground, Vector3(Radius * glm::length(Vector3(object[0]))));
    list.Objects.push_back({&Engine::Get<ToyBox>().Square, 1, &MaterialInUse(), place, {Tint.ToBytes()}, false, sorting});
}

} // namespace Orbis

/*
 * In each late update, projects the stored world point onto the root canvas and moves the owner
 * there, once a point is set.
 */
#include "game/screens/WorldPin.h"

#include "engine/canvas/Rectangle.h"
#include "engine/objects/SceneObject.h"
#include "game/match/display/followers/CanvasProjection.h"

namespace Kwex::Valdor {

void WorldPin::Describe(TypeBuilder<WorldPin>& type)
{
    type.Name("Kwex.Valdor.WorldPin");
    type.Base<Component>();
}
LIST_TYPE(WorldPin);

void WorldPin::OnLateUpdate()
{
    const Rectangle& area = *Rectangle::Require(Owner()).Above();
    if (!Point)
        return;
    const Vector3 place(Vector2(CanvasProjection::Of(*Point, *area.RootCanvas(), area).Position), 0);
    // Written only on a change, so a still view leaves the object untouched.
    if (place != Owner().LocalPosition())
        Owner().SetLocalPosition(place);
}

} // namespace Kwex::Valdor

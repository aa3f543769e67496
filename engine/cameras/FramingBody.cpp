/*
 * Places the camera behind the tracked point along its own unchanging line of sight, then holds it
 * within the bounds.
 */
#include "engine/cameras/FramingBody.h"

#include "engine/cameras/VirtualCamera.h"
#include "engine/physics/Colliders.h"

namespace Orbis {

void FramingBody::Describe(TypeBuilder<FramingBody>& type)
{
    type.Name("Orbis.FramingBody");
    type.Base<CameraBody>();
    type.Member("CameraDistance", &FramingBody::CameraDistance);
    type.Member("Bounds", &FramingBody::Bounds);
}
LIST_TYPE(FramingBody);

Vector3 FramingBody::PlaceCamera(const VirtualCamera& camera, float)
{
    const Vector3 wanted = TrackedPoint() + camera.LookOffset - Owner().Rotation() * Forward * CameraDistance;
    // The bounds win over the framing: near their edge the followed object drifts from the middle
    // of the picture.
    return Bounds ? Bounds->ClosestPoint(wanted) : wanted;
}

} // namespace Orbis

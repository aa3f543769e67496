/*
 * Turns the movement of the followed object into a lag for each axis, then lets the kind of body
 * place the camera from the point that trails behind. Advance does this each time it is called; a
 * first call, a forced pose or a jump first goes through TakeUpTrack, which drops the old lag.
 */
#include "engine/cameras/CameraBody.h"

#include "engine/cameras/Damping.h"
#include "engine/cameras/VirtualCamera.h"

namespace Orbis {

void CameraBody::Describe(TypeBuilder<CameraBody>& type)
{
    type.Name("Orbis.CameraBody");
    type.Base<Component>();
    type.Member("Damping", &CameraBody::Damping);
}

void CameraBody::Advance(VirtualCamera& camera, float seconds)
{
    // Nothing runs so far in a frame: it has been put elsewhere, and the way there leads through walls.
    constexpr float CutDistance = 10;
    // Target still holds the place of the previous call here. A step of 12 is a cut, one of 8 is
    // damped; a body that keeps its rotation glides over any distance.
    const bool hasJumped = !KeepsRotation() && glm::distance(camera.Follow->Position(), Target) > CutDistance;
    if (!IsTracking || ForcedPosition || hasJumped)
        TakeUpTrack(*camera.Follow);
    // Right after TakeUpTrack both places are equal, so the way is zero and a lag set by StartFrom
    // merely decays.
    const Vector3 before = std::exchange(Target, camera.Follow->Position());
    for (int axis = 0; axis < 3; axis++)
        Lag[axis] = LagAfter(Lag[axis], Target[axis] - before[axis], Damping[axis], seconds);
    Owner().SetPosition(PlaceCamera(camera, seconds));
}

void CameraBody::ForcePose(VirtualCamera& camera, Vector3 position, Quaternion rotation)
{
    Owner().SetPosition(position);
    if (!KeepsRotation())
        Owner().SetRotation(rotation);
    ForcedPosition = position;
    if (camera.Follow)
        TakeUpTrack(*camera.Follow);
}

void CameraBody::TakeUpTrack(const SceneObject& followed)
{
    IsTracking = true;
    Target = followed.Position();
    Lag = Vector3(0);
    // This comes after the reset of Lag because StartFrom may set a lag of its own. The exchange
    // uses the forced place up, so it counts once.
    if (const std::optional<Vector3> forced = std::exchange(ForcedPosition, std::nullopt))
        StartFrom(*forced - Target);
}

} // namespace Orbis

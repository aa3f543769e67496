/*
 * Swings the follow offset round a pivot and shortens that arm where a wall is in the way.
 * PlaceCamera asks FreeDistance how much of the arm is clear and keeps the Shortening between
 * frames, so that the camera can ease back out.
 */
#include "engine/cameras/OrbitBody.h"

#include "engine/cameras/Damping.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/physics/Physics.h"

namespace Orbis {

void OrbitBody::Describe(TypeBuilder<OrbitBody>& type)
{
    type.Name("Orbis.OrbitBody");
    type.Base<FollowBody>();
    type.Member("Angle", &OrbitBody::Angle);
    type.Member("Walls", &OrbitBody::Walls);
    type.Member("WallClearance", &OrbitBody::WallClearance);
    type.Member("Closest", &OrbitBody::Closest);
    type.Member("ReturnTime", &OrbitBody::ReturnTime);
}
LIST_TYPE(OrbitBody);

Vector3 OrbitBody::PlaceCamera(const VirtualCamera& camera, float seconds)
{
    const Vector3 pivot = TrackedPoint() + camera.LookOffset;
    // The arm is measured from the pivot, so the look offset cancels out when nothing is in the
    // way.
    const Vector3 arm = FromAngles({0, Angle, 0}) * FollowOffset - camera.LookOffset;
    const float length = glm::length(arm);
    // With a Closest of 0 or more this also keeps a zero length out of the divisions below.
    if (length <= Closest)
        return pivot + arm;
    // In at once, or a frame would show the wall; out gently.
    const float needed = length - std::max(FreeDistance(pivot, arm / length, length), Closest);
    Shortening = needed > Shortening ? needed : Shortening + Damp(needed - Shortening, ReturnTime, seconds);
    return pivot + arm * (std::max(length - Shortening, Closest) / length);
}

float OrbitBody::FreeDistance(Vector3 from, Vector3 direction, float distance) const
{
    if (Walls == LayerMask())
        return distance;
    const std::optional<CastHit> wall = Physics::SphereCast(from, WallClearance, direction, distance, Walls);
    return wall ? wall->Distance : distance;
}

void OrbitBody::StartFrom(Vector3 offset)
{
    // No lag is set here, unlike in FollowBody: only the heading of the forced place is taken
    // over. For an offset of (0, 0, -10) a camera forced to (-10, 0, 0) gets -90 - 180 = -270,
    // wrapped to 90. Straight above or below there is no heading, and Angle stays.
    Shortening = 0;
    if (offset.x != 0 || offset.z != 0)
        Angle = Wrap(glm::degrees(std::atan2(offset.x, offset.z) - std::atan2(FollowOffset.x, FollowOffset.z)), 360);
}

} // namespace Orbis

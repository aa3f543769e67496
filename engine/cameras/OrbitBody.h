#pragma once
#include "engine/base/LayerMask.h"
#include "engine/cameras/FollowBody.h"

namespace Orbis {

/// Turns the follow offset about the upright axis, and comes closer rather than look through a wall.
class OrbitBody final : public FollowBody {
public:
    static void Describe(TypeBuilder<OrbitBody>& type);

    /// In degrees. With an offset along -z it is the heading of the view: 0 looks along z, 90 along x.
    float Angle = 0;

    /// The layers that it doesn't look through.
    LayerMask Walls;
    float WallClearance = 0.3f;
    float Closest = 1.5f;
    /// Damping time of the way back out.
    float ReturnTime = 1;

private:
    Vector3 PlaceCamera(const VirtualCamera& camera, float seconds) override;
    void StartFrom(Vector3 offset) override;
    float FreeDistance(Vector3 from, Vector3 direction, float distance) const;

    float Shortening = 0;
};

} // namespace Orbis

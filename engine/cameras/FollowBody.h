#pragma once
#include "engine/cameras/CameraBody.h"

namespace Orbis {

/// Keeps the camera at an offset from what it follows, in the world's axes. From a forced pose it glides there.
class FollowBody : public CameraBody {
public:
    static void Describe(TypeBuilder<FollowBody>& type);

    Vector3 FollowOffset{0, 0, -10};

private:
    Vector3 PlaceCamera(const VirtualCamera&, float) override { return TrackedPoint() + FollowOffset; }
    void StartFrom(Vector3 offset) override { Lag = FollowOffset - offset; }
};

} // namespace Orbis

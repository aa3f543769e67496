#pragma once
#include "engine/cameras/CameraBody.h"

namespace Orbis {

class BoxCollider;

/// Never turns the camera: it slides so that what it follows stays in the middle of the picture, as far as its bounds allow.
class FramingBody final : public CameraBody {
public:
    static void Describe(TypeBuilder<FramingBody>& type);

    float CameraDistance = 10;
    /// The box that the camera stays in; may be left out.
    ObjectRef<BoxCollider> Bounds;

private:
    Vector3 PlaceCamera(const VirtualCamera& camera, float seconds) override;
    bool KeepsRotation() const override { return true; }
};

} // namespace Orbis

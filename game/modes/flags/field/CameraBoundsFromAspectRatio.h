#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class BoxCollider;
class Camera;
class FramingBody;
class VirtualCamera;
} // namespace Orbis

namespace Kwex::Valdor {

/// Sizes the box that holds the follow camera, so that no shape of screen sees far past the playfield.
class CameraBoundsFromAspectRatio final : public Component {
public:
    static void Describe(TypeBuilder<CameraBoundsFromAspectRatio>& type);

    void Calculate();

    /// In degrees, as the upright one.
    static float HorizontalFov(float yFov, float aspectRatio);

private:
    void OnCreated() override;
    void OnUpdate() override;

    ObjectRef<Camera> PlayerCamera;
    ObjectRef<BoxCollider> Bounds;
    ObjectRef<VirtualCamera> FollowCamera;
    float Width = 34;
    float MaxZ = 54;
    float MinZ = 0;
    float HeightOffset = 0;
    float OffsetMultiplier = 1;
    ObjectRef<FramingBody> Framing;
};

} // namespace Kwex::Valdor

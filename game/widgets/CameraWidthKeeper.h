#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Camera;
}

namespace Kwex::Valdor {

/// Opens the view of the camera beside it on narrow screens, so that what matters stays in the picture.
class CameraWidthKeeper final : public Component {
public:
    static void Describe(TypeBuilder<CameraWidthKeeper>& type);

    /// In degrees from left to right.
    void KeepInView(float lying, float upright);

private:
    void OnCreated() override;
    void Fit();

    // The least that is seen from left to right, in degrees.
    float Lying = 0;
    float Upright = 0;

    ObjectRef<Camera> Kept;
    float AuthoredFieldOfView = 0;
};

} // namespace Kwex::Valdor

#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Turns a sky slowly, at a speed that differs a little from round to round.
class SkyboxRotate final : public Component {
public:
    static void Describe(TypeBuilder<SkyboxRotate>& type);

private:
    void OnStarted() override;
    void OnUpdate() override;

    Vector3 Rotation{0}; // half of the degrees a second
    float Variance = 0;

    Vector3 FinalRotation{0};
    Vector3 Angles{0}; // kept, as angles read back from a rotation flip at the poles
};

} // namespace Kwex::Valdor

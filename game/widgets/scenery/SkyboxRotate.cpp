#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Clock.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

namespace {

/// Turns a sky slowly, at a speed that differs a little from round to round.
class SkyboxRotate final : public Component {
public:
    static void Describe(TypeBuilder<SkyboxRotate>& type)
    {
        type.Name("Kwex.Valdor.Vfx.Skybox.SkyboxRotate");
        type.Base<Component>();
        type.Member("Rotation", &SkyboxRotate::Rotation);
        type.Member("Variance", &SkyboxRotate::Variance);
    }

private:
    void OnStarted() override
    {
        Angles = ToAngles(Owner().Rotation());
        for (int axis = 0; axis < 3; axis++)
            if (Rotation[axis] != 0)
                FinalRotation[axis] = Rotation[axis] * (2 + Random::Range(-Variance, Variance));
    }

    void OnUpdate() override
    {
        Angles = glm::mod(Angles + FinalRotation * Clock::Current().FrameSeconds(), 360.f);
        Owner().SetRotation(FromAngles(Angles));
    }

    Vector3 Rotation{0}; // half of the degrees a second
    float Variance = 0;

    Vector3 FinalRotation{0};
    Vector3 Angles{0}; // kept, as angles read back from a rotation flip at the poles
};

LIST_TYPE(SkyboxRotate);

} // namespace

} // namespace Kwex::Valdor

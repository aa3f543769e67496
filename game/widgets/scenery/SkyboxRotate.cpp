#include "game/widgets/scenery/SkyboxRotate.h"

#include "engine/base/Random.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Clock.h"

namespace Kwex::Valdor {

void SkyboxRotate::Describe(TypeBuilder<SkyboxRotate>& type)
{
    type.Name("Kwex.Valdor.Vfx.Skybox.SkyboxRotate");
    type.Base<Component>();
    type.Member("Rotation", &SkyboxRotate::Rotation);
    type.Member("Variance", &SkyboxRotate::Variance);
}
LIST_TYPE(SkyboxRotate);

void SkyboxRotate::OnStarted()
{
    Angles = ToAngles(Owner().Rotation());
    for (int axis = 0; axis < 3; axis++)
        if (Rotation[axis] != 0)
            FinalRotation[axis] = Rotation[axis] * (2 + Random::Range(-Variance, Variance));
}

void SkyboxRotate::OnUpdate()
{
    Angles = glm::mod(Angles + FinalRotation * Clock::Current().FrameSeconds(), 360.f);
    Owner().SetRotation(FromAngles(Angles));
}

} // namespace Kwex::Valdor

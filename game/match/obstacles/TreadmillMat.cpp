#include "game/match/obstacles/TreadmillMat.h"

#include "engine/graphics/Drawable.h"
#include "engine/graphics/Material.h"
#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

void TreadmillMat::Describe(TypeBuilder<TreadmillMat>& type)
{
    type.Name("Kwex.Valdor.TreadmillMat");
    type.Base<KineTreadmill>();
    type.Member("TileSpeedModifier", &TreadmillMat::TileSpeedModifier);
    type.Member("LogSpeedModifier", &TreadmillMat::LogSpeedModifier);
    type.Member("LogParent", &TreadmillMat::LogParent);
    type.Member("AxisMovement", &TreadmillMat::AxisMovement);
    type.Required("MatRenderer", &TreadmillMat::MatRenderer);
    type.Member("ChagesMaterialWithDirection", &TreadmillMat::ChagesMaterialWithDirection);
    type.Member("MaterialForward", &TreadmillMat::MaterialForward);
    type.Member("MaterialBackwards", &TreadmillMat::MaterialBackwards);
    type.Member("MaterialNeutral", &TreadmillMat::MaterialNeutral);
}
LIST_TYPE(TreadmillMat);

void TreadmillMat::OnStarted()
{
    if (LogParent)
        GatherLogs(*LogParent);
    if (ChagesMaterialWithDirection)
        MatRenderer->SetSharedMaterial((Speed > 0 ? MaterialForward : Speed < 0 ? MaterialBackwards : MaterialNeutral).Get());
}

void TreadmillMat::OnStep()
{
    static const ShaderWord mainTexture("_MainTex");
    KineTreadmill::OnStep();
    Material& material = *MatRenderer->OwnMaterial();
    material.SetTextureOffset(mainTexture, material.GetTextureOffset(mainTexture) + AxisMovement * Speed * TileSpeedModifier);
}

} // namespace Kwex::Valdor

/*
 * Makes the belt look as if it moves: it picks a material by direction once at the start, shifts
 * the texture on each physics step and rolls any logs each frame. The carrying itself comes from
 * the base class and shares only Speed and the belt's enabled state with the looks.
 */
#include "engine/assets/AssetRef.h"
#include "engine/graphics/Drawable.h"
#include "engine/graphics/Material.h"
#include "engine/objects/SceneObject.h"
#include "game/match/obstacles/KineTreadmill.h"

namespace Kwex::Valdor {

namespace {

/// A belt whose surface scrolls.
class TreadmillMat final : public KineTreadmill {
public:
    static void Describe(TypeBuilder<TreadmillMat>& type)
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

private:
    void OnStarted() override
    {
        if (LogParent)
            GatherLogs(*LogParent);
        // Chosen by the sign of Speed at the start; a later change of Speed doesn't swap it.
        if (ChagesMaterialWithDirection)
            MatRenderer->SetSharedMaterial((Speed > 0 ? MaterialForward : Speed < 0 ? MaterialBackwards : MaterialNeutral).Get());
    }

    void OnStep() override
    {
        static const ShaderWord mainTexture("_MainTex");
        // Without this call the controller's velocity would stay zero and the belt would carry
        // nobody.
        KineTreadmill::OnStep();
        Material& material = *MatRenderer->OwnMaterial();
        // Adds to the offset reached so far. An AxisMovement of (0, 1), Speed 2 and a modifier of
        // 0.01 shift it by 0.02 a step, one whole tile in 50 steps.
        material.SetTextureOffset(mainTexture, material.GetTextureOffset(mainTexture) + AxisMovement * Speed * TileSpeedModifier);
    }

    void OnUpdate() override { RollLogs(LogSpeedModifier); }

    float TileSpeedModifier = 1; // for each physics step, however long
    float LogSpeedModifier = 0;
    ObjectRef<SceneObject> LogParent;
    Vector2 AxisMovement{0};
    ObjectRef<Drawable> MatRenderer;
    // When off, the renderer keeps the material it came with.
    bool ChagesMaterialWithDirection = true;
    AssetRef<Material> MaterialForward;
    AssetRef<Material> MaterialBackwards;
    AssetRef<Material> MaterialNeutral;
};

LIST_TYPE(TreadmillMat);

} // namespace

} // namespace Kwex::Valdor

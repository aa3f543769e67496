/*
 * Declares a belt that rolls its logs at each frame update, while its own start and physics step
 * are overridden as well.
 */
#pragma once
#include "engine/assets/AssetRef.h"
#include "game/match/obstacles/KineTreadmill.h"

namespace Orbis {
class Drawable;
class Material;
} // namespace Orbis

namespace Kwex::Valdor {

/// A belt whose surface scrolls.
class TreadmillMat final : public KineTreadmill {
public:
    static void Describe(TypeBuilder<TreadmillMat>& type);

private:
    void OnStarted() override;
    void OnStep() override;
    // Tied to the frame update, so the logs take no part in OnStep.
    void OnUpdate() override { RollLogs(LogSpeedModifier); }

    float TileSpeedModifier = 1; // for each physics step, however long
    float LogSpeedModifier = 0;
    ObjectRef<SceneObject> LogParent;
    Vector2 AxisMovement{0};
    ObjectRef<Drawable> MatRenderer;
    bool ChagesMaterialWithDirection = true;
    // One material for each way the belt can run, and one for neither.
    AssetRef<Material> MaterialForward;
    AssetRef<Material> MaterialBackwards;
    AssetRef<Material> MaterialNeutral;
};

} // namespace Kwex::Valdor

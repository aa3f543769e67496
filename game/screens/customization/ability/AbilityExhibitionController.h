#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/pawns/abilities/AbilityConfig.h"

#include <vector>

namespace Orbis {
class CameraBrain;
class VirtualCamera;
} // namespace Orbis

namespace Kwex::Valdor {

class AbilityEffectArea;
class AbilityProjectile;
class CharacterCustomize;

/// The figure uses an ability, again and again. What it throws are the things of a round, as children of this object.
class AbilityExhibitionController final : public Component {
public:
    static void Describe(TypeBuilder<AbilityExhibitionController>& type);

    void ExhibitAbility(Ref<AbilityConfig> ability);

    /// Nothing stays, and the camera returns.
    void StopExhibition();

    /// The same, with a cut.
    void Reset();

private:
    Routine Exhibit(Ref<AbilityConfig> ability);

    /// Gives the seconds for which there is something to see.
    float Release(const Ref<AbilityConfig>& ability, SceneObject& target);
    void CreateAoe(const AbilityConfig& ability, Vector3 point);
    void ToggleCam(ExhibitionType view) const;
    void Cleanup();

    ObjectRef<CameraBrain> Brain;
    float CameraTransitionTime = 0.6f;
    std::vector<ObjectRef<VirtualCamera>> ExhibitionCameras; // one for each ExhibitionType; the first is the resting view
    ObjectRef<SceneObject> ProjectileOrigin;
    ObjectRef<SceneObject> TargetThrow;
    ObjectRef<SceneObject> TargetDrop;
    ObjectRef<Valdor::CharacterCustomize> CharacterCustomize;

    ObjectRef<AbilityProjectile> CurrentProjectile;
    ObjectRef<AbilityEffectArea> CurrentArea;
};

} // namespace Kwex::Valdor

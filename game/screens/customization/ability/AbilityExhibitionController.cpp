/*
 * Demonstrates an ability in an endless loop: the camera moves in, the figure plays its animation,
 * a projectile or an area effect appears, and the camera goes back for a rest. ExhibitAbility
 * replaces a running loop with a new one, and StopExhibition ends it and clears up. Release starts
 * the effects and returns how long they last, which sets the length of the wait in Exhibit. The
 * current projectile and area are remembered so that Cleanup can remove them before the next pass.
 */
#include "game/screens/customization/ability/AbilityExhibitionController.h"

#include "engine/assets/Templates.h"
#include "engine/cameras/CameraBrain.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/objects/SceneObject.h"
#include "game/match/abilities/AbilityEffectArea.h"
#include "game/match/abilities/AbilityProjectile.h"
#include "game/pawns/characters/CharacterCustomize.h"

namespace Kwex::Valdor {

// Seconds the close view is held after the effect has ended.
static constexpr float ExhibitionLinger = 1;
// Seconds spent in the resting view before the next pass.
static constexpr float ExhibitionRest = 3;

void AbilityExhibitionController::Describe(TypeBuilder<AbilityExhibitionController>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.Ability.AbilityExhibitionController");
    type.Base<Component>();
    type.Required("Brain", &AbilityExhibitionController::Brain);
    type.Member("CameraTransitionTime", &AbilityExhibitionController::CameraTransitionTime);
    type.Member("ExhibitionCameras", &AbilityExhibitionController::ExhibitionCameras);
    type.Required("ProjectileOrigin", &AbilityExhibitionController::ProjectileOrigin);
    type.Required("TargetThrow", &AbilityExhibitionController::TargetThrow);
    type.Required("TargetDrop", &AbilityExhibitionController::TargetDrop);
    type.Required("CharacterCustomize", &AbilityExhibitionController::CharacterCustomize);
}
LIST_TYPE(AbilityExhibitionController);

void AbilityExhibitionController::ExhibitAbility(Ref<AbilityConfig> ability)
{
    // Ends the earlier loop first; otherwise two of them would fight over the cameras and the
    // remembered objects.
    StopAllRoutines();
    StartRoutine(Exhibit(std::move(ability)));
}

void AbilityExhibitionController::StopExhibition()
{
    StopAllRoutines();
    ToggleCam(ExhibitionType::None);
    Cleanup();
}

void AbilityExhibitionController::Reset()
{
    // With no blend time the switch back to the resting camera is a cut. The value stays at 0
    // until Exhibit sets it again.
    Brain->DefaultBlendTime = 0;
    StopExhibition();
}

Routine AbilityExhibitionController::Exhibit(Ref<AbilityConfig> ability)
{
    const ExhibitionType type = ability->ExhibitionType;
    // For other types the target is the origin itself, so an ability without a projectile puts its
    // area there.
    const ObjectRef<SceneObject> target = type == ExhibitionType::ThrowForward ? TargetThrow
        : type == ExhibitionType::DropBackward                                 ? TargetDrop
                                                                               : ProjectileOrigin;
    Brain->DefaultBlendTime = CameraTransitionTime;
    while (true) {
        ToggleCam(type);
        // Leftovers of the last pass stay through the rest and go here, just before the new ones
        // are made.
        Cleanup();
        // The animation starts halfway through the camera's move, after 0.3 s with the default of
        // 0.6.
        co_await Seconds(CameraTransitionTime / 2);

        CharacterCustomize->PlayAbilityAnimation();
        // A flight of 0.5 s and an area of 2 s make Release return 2.5, so the view is held for
        // 3.5 s.
        co_await Seconds(Release(ability, *target) + ExhibitionLinger);

        ToggleCam(ExhibitionType::None);
        co_await Seconds(ExhibitionRest);
    }
}

float AbilityExhibitionController::Release(const Ref<AbilityConfig>& ability, SceneObject& target)
{
    const bool hasArea = !ability->Area.IsEmpty();
    const float areaSeconds = hasArea ? ability->Area->Find<AbilityEffectArea>()->Duration : 0;
    if (ability->Projectile.IsEmpty()) {
        if (hasArea)
            CreateAoe(*ability, target.Position());
        // Zero if there is no area either; the caller then waits just the linger time.
        return areaSeconds;
    }

    SceneObject& projectile = Instantiate(ability->Projectile, &Owner());
    projectile.SetPosition(ProjectileOrigin->Position());
    projectile.SetRotation(ProjectileOrigin->Rotation());
    CurrentProjectile = projectile.Find<AbilityProjectile>();
    // The area starts where and when the projectile hits, hence the sum of both times below. The
    // handler copies the reference to keep the config alive until then, and it is attached before
    // Fire so that no hit can be missed.
    if (hasArea)
        CurrentProjectile->ActionProjectileHit.Subscribe(*this, [this, ability](Vector3 point) { CreateAoe(*ability, point); });
    CurrentProjectile->Fire(target);
    return CurrentProjectile->TravelDuration + areaSeconds;
}

void AbilityExhibitionController::CreateAoe(const AbilityConfig& ability, Vector3 point)
{
    SceneObject& area = Instantiate(ability.Area, &Owner());
    area.SetPosition(point);
    CurrentArea = area.Find<AbilityEffectArea>();
    CurrentArea->PlayEffect(true);
}

void AbilityExhibitionController::ToggleCam(ExhibitionType view) const
{
    // The enum's value serves as the index, so the list must follow the enum's order. Exactly the
    // matching camera is on; if the list is too short for the value, all of them are off.
    for (std::size_t index = 0; index < ExhibitionCameras.size(); index++)
        ExhibitionCameras[index]->SetEnabled(index == static_cast<std::size_t>(view));
}

void AbilityExhibitionController::Cleanup()
{
    if (CurrentProjectile) {
        // Drops the hit handler first, so that a projectile on its way out can't leave a new area
        // behind.
        CurrentProjectile->ActionProjectileHit.Clear();
        CurrentProjectile->Owner().Destroy();
    }
    if (CurrentArea)
        CurrentArea->Owner().Destroy();
}

} // namespace Kwex::Valdor

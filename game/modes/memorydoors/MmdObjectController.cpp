/*
 * Governs what the monster spits from its start to its end: the pace of its clip, the sweets on a
 * wall's doors, and its removal. Subscribers hear of the removal before the object is destroyed,
 * while the reference they get still holds, and so can strike it from their lists as MmdBotManager
 * does.
 */
#include "game/modes/memorydoors/MmdObjectController.h"

#include "engine/animation/Animator.h"
#include "engine/base/Console.h"
#include "engine/objects/SceneObject.h"
#include "game/modes/memorydoors/MmdDoorView.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

void MmdObjectController::Describe(TypeBuilder<MmdObjectController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mmd.MmdObjectController");
    type.Base<Component>();
    type.Base<IMover>();
    type.Required("Animator", &MmdObjectController::Animator);
    type.Required("VfxDespawnPoof", &MmdObjectController::VfxDespawnPoof);
    // Registered so that the clip can call it by name.
    type.Method("SelfDestruct", &MmdObjectController::SelfDestruct);
}

void MmdObjectController::ApplySpeedModifier(float speed)
{
    // The clip itself moves the object, so this sets both how fast it comes and how soon it ends:
    // at 2 it slides twice as fast and is gone in half the time.
    Animator->Speed = speed;
}

void MmdObjectController::SelfDestruct()
{
    // Taken off its parent first, as it would otherwise be destroyed with the object before it
    // could be seen.
    VfxDespawnPoof->DetachFromParent(true);
    VfxDespawnPoof->Play();
    OnDespawned(*this);
    Owner().Destroy();
}

void MmdObstacleController::Describe(TypeBuilder<MmdObstacleController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mmd.MmdObstacleController");
    type.Base<MmdObjectController>();
}
LIST_TYPE(MmdObstacleController);

void MmdWallController::Describe(TypeBuilder<MmdWallController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mmd.MmdWallController");
    type.Base<MmdObjectController>();
    type.Required("Doors", &MmdWallController::Doors);
}
LIST_TYPE(MmdWallController);

void MmdWallController::SetDoorSequence(const WallSet& sequence)
{
    if (sequence.Doors.size() != Doors.size())
        return Console::Error("Door sequence doesn't match the number of 'doorsSequence'.");
    for (std::size_t slot = 0; slot < Doors.size(); slot++) {
        MmdDoorView& door = *Doors[slot];
        // Needed before the two calls below, which switch a sweet on or open the door but undo
        // nothing set earlier.
        door.Prepare();
        door.SetSymbol(sequence.Doors[slot]);
        // Every slot with the right sweet opens: with Donut as the right one, the doors Donut,
        // Lollipop, Donut have two ways through.
        if (sequence.Doors[slot] == sequence.CorrectDoor)
            door.SetAsCorrect();
    }
}

} // namespace Kwex::Valdor

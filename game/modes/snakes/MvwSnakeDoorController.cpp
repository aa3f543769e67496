/*
 * Plays a door's animation and sound for each stage of a strike. A shake comes first; then the
 * door either opens and later closes, or a feint ends the shake. The caller must keep to that
 * order, as nothing here checks it. Apart from that, the door can count how far its lane is free.
 */
#include "game/modes/snakes/MvwSnakeDoorController.h"

#include "engine/animation/Animator.h"
#include "engine/objects/SceneObject.h"
#include "game/widgets/effects/AudioPlayer.h"

namespace Kwex::Valdor {

void MvwSnakeDoorController::Describe(TypeBuilder<MvwSnakeDoorController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mvw.MvwSnakeDoorController");
    type.Base<Component>();
    type.Base<IMover>();
    type.Required("DoorAnimator", &MvwSnakeDoorController::DoorAnimator);
    type.Required("AudioPlayerSnakeOut", &MvwSnakeDoorController::AudioPlayerSnakeOut);
    type.Required("AudioPlayerGateClose", &MvwSnakeDoorController::AudioPlayerGateClose);
    type.Required("AudioPlayerGateRumble", &MvwSnakeDoorController::AudioPlayerGateRumble);
    type.Member("Tiles", &MvwSnakeDoorController::Tiles);
}
LIST_TYPE(MvwSnakeDoorController);

void MvwSnakeDoorController::AnimateDoorShake()
{
    AudioPlayerGateRumble->Play();
    DoorAnimator->SetTrigger("shake");
}

void MvwSnakeDoorController::AnimateDoorOpen()
{
    AudioPlayerSnakeOut->Play();
    DoorAnimator->SetTrigger("open");
}

void MvwSnakeDoorController::AnimateDoorFeint()
{
    AudioPlayerGateRumble->Play();
    DoorAnimator->SetTrigger("feint");
}

void MvwSnakeDoorController::AnimateDoorClose()
{
    AudioPlayerGateClose->Play();
    DoorAnimator->SetTrigger("close");
}

int MvwSnakeDoorController::GetBlocksToMove() const
{
    // A tile counts as blocked once it has a child. A child on the third tile gives 2; with none
    // at all the search stops at the end, and the result is the full size of Tiles.
    const auto blocked = std::ranges::find_if(Tiles, [](const ObjectRef<SceneObject>& tile) { return tile->ChildCount() > 0; });
    return static_cast<int>(blocked - Tiles.begin());
}

} // namespace Kwex::Valdor

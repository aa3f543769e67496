#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/match/playfield/Movers.h"

namespace Orbis {
class Animator;
}

namespace Kwex::Valdor {

class AudioPlayer;

/// It faces along its lane.
class MvwSnakeDoorController final : public Component, public IMover {
public:
    static void Describe(TypeBuilder<MvwSnakeDoorController>& type);

    void AnimateDoorShake();
    void AnimateDoorOpen();
    /// Ends a shake that was only pretence.
    void AnimateDoorFeint();
    void AnimateDoorClose();

    /// The tiles before the first that holds a tortoise.
    int GetBlocksToMove() const;

    std::vector<ObjectRef<SceneObject>> Tiles; ///< of its lane, the nearest first

private:
    ObjectRef<Animator> DoorAnimator;
    ObjectRef<AudioPlayer> AudioPlayerSnakeOut;
    ObjectRef<AudioPlayer> AudioPlayerGateClose;
    ObjectRef<AudioPlayer> AudioPlayerGateRumble;
};

} // namespace Kwex::Valdor

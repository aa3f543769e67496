#pragma once
#include "engine/assets/Templates.h"
#include "game/Valdor.h"
#include "game/match/playfield/Movers.h"

namespace Orbis {
class Animator;
}

namespace Kwex::Valdor {

class AudioPlayer;
class PawnController;
class SwsMonsterController;

/// What is seen of a monster: it falls from the sky, glides after the monster's jerky steps, and bursts when that is gone.
class SwsMonsterView final : public Component, public IMover {
public:
    static void Describe(TypeBuilder<SwsMonsterView>& type);

    void Show(SwsMonsterController& monster);

private:
    void OnUpdate() override;

    Routine Fall(float share);
    void Bounce();
    void Hit(PawnController& pawn);
    void OnMonsterDestroy();

    ObjectRef<SceneObject> Lift; // all but the shadow: the view itself stays on the ground
    ObjectRef<SceneObject> RotationPivot;
    ObjectRef<SceneObject> ShadowBlob; // warns of the fall
    ObjectRef<Orbis::Animator> Animator;
    Template ExplosionVfxPrefab;
    ObjectRef<AudioPlayer> FallAudio;
    ObjectRef<AudioPlayer> BounceAudio;

    ObjectRef<SwsMonsterController> Monster;
    Vector3 Velocity{0};
    bool IsBall = false;
};

} // namespace Kwex::Valdor

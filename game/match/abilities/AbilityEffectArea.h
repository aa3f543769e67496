#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Animator;
class Collider;
} // namespace Orbis

namespace Kwex::Valdor {

class Vfx;

/// What is seen of an ability on the ground, in a round and in the wardrobe's preview.
class AbilityEffectArea final : public Component {
public:
    static void Describe(TypeBuilder<AbilityEffectArea>& type);

    /// A preview ends by itself, after Duration.
    void PlayEffect(bool exhibitionAutoKill);
    /// Fades, and then destroys its object.
    void KillAoe();
    void SetRadius(float radius);

    float Duration = 0;

private:
    ObjectRef<Orbis::Animator> Animator;
    ObjectRef<Vfx> VfxAoe;
    ObjectRef<Vfx> VfxImpact;
    ObjectRef<Collider> AreaCollider;
    float DestroyTimerAfterDeath = 3;
};

} // namespace Kwex::Valdor

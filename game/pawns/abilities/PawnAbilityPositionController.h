#pragma once
#include "engine/base/LayerMask.h"
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class PawnController;
class PawnGameplayConfig;

/// Finds the place on the ground for what a pawn throws or drops, on this side of any wall.
class PawnAbilityPositionController final : public Component {
public:
    static void Describe(TypeBuilder<PawnAbilityPositionController>& type);

    void Init(Ref<PawnGameplayConfig> gameplayConfig);
    bool Initialized() const { return bool(GameplayConfig); }

    /// Further for a pawn that is being steered.
    Vector3 GetForwardPosition() const;
    Vector3 GetBackwardPosition() const;

private:
    Vector3 CalculatePosition(float distance, Vector3 direction) const;

    ObjectRef<PawnController> Pawn;
    LayerMask Mask;
    float RaycastOffset = 0; // back from a wall
    float RaycastHeightOffset = 0;
    Ref<PawnGameplayConfig> GameplayConfig;
};

} // namespace Kwex::Valdor

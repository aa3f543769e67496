/*
 * Finds the spot where a pawn's ability object is put down. Each getter turns the pawn's rotation
 * and the tuning into a direction and a distance; CalculatePosition then looks for a wall along
 * the way and for ground below. Init must come first, since both getters read the tuning.
 */
#include "game/pawns/abilities/PawnAbilityPositionController.h"

#include "engine/physics/Physics.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/widgets/modes/PawnGameplayConfig.h"

namespace Kwex::Valdor {

void PawnAbilityPositionController::Describe(TypeBuilder<PawnAbilityPositionController>& type)
{
    type.Name("Kwex.Valdor.PawnAbilityPositionController");
    type.Base<Component>();
    type.Required("Pawn", &PawnAbilityPositionController::Pawn);
    type.Member("Mask", &PawnAbilityPositionController::Mask);
    type.Member("RaycastOffset", &PawnAbilityPositionController::RaycastOffset);
    type.Member("RaycastHeightOffset", &PawnAbilityPositionController::RaycastHeightOffset);
}
LIST_TYPE(PawnAbilityPositionController);

void PawnAbilityPositionController::Init(Ref<PawnGameplayConfig> gameplayConfig)
{
    GameplayConfig = std::move(gameplayConfig);
}

Vector3 PawnAbilityPositionController::GetForwardPosition() const
{
    // With a distance of 4 and a modifier of 1.5, a moving pawn reaches 6 ahead if no wall is hit,
    // and a standing one 4.
    const float stretch = IsZero(Pawn->MovementController->IntendedDirection) ? 1 : GameplayConfig->ForwardMovingModifier;
    return CalculatePosition(GameplayConfig->AbilityForwardDistance, Pawn->Owner().Rotation() * Forward * stretch);
}

Vector3 PawnAbilityPositionController::GetBackwardPosition() const
{
    return CalculatePosition(GameplayConfig->AbilityBackwardsDistance, Pawn->Owner().Rotation() * -Forward);
}

// The direction's length stretches the throw, but not the look for a wall.
Vector3 PawnAbilityPositionController::CalculatePosition(float distance, Vector3 direction) const
{
    const Vector3 origin = Pawn->Owner().Position();
    const std::optional<CastHit> wall = Physics::RayCast(origin, direction, distance, Mask);
    const Vector3 end = wall ? wall->Point : origin + direction * distance;
    // At a wall the downward look starts a little back and higher, so that it doesn't begin on the
    // wall's surface. The pull back grows with the stretch too: an offset of 0.2 becomes 0.3 at
    // 1.5.
    const Vector3 above = wall ? end - direction * RaycastOffset + Up * RaycastHeightOffset : end;

    const float drop = GameplayConfig->AbilityDownwardDistance;
    const std::optional<CastHit> ground = Physics::RayCast(above, -Up, drop, Mask);
    // Over a gap the spot hangs a full drop below the end, which at a wall is the point hit, not
    // the shifted start.
    return ground ? ground->Point : end - Up * drop;
}

} // namespace Kwex::Valdor

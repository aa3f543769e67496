/*
 * Holds the steps that placed abilities have in common. Begin stores the use, from which the other
 * methods read their values, and so has to run before them. Without an owner's pawn, OwnerServerId
 * stays empty, and then there is no throw, no sparing of the owner and no request to destroy.
 */
#include "game/match/abilities/PlacedAbility.h"

#include "engine/base/Lists.h"
#include "engine/objects/Clone.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/abilities/AbilityProjectile.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/abilities/AbilityConfig.h"
#include "game/session/output/IServerOutputSystem.h"
#include "game/widgets/modes/GameModeConfig.h"
#include "game/widgets/modes/PawnGameplayConfig.h"

#include <fmt/format.h>

namespace Kwex::Valdor {
namespace {

// The local player's, whoever the owner is: all clients must come to the same size.
const PawnGameplayConfig& TuningOfRound()
{
    return *GameWorldEssentials::Essentials->CurrentGameModeConfig->LocalPlayerGameplayConfig;
}

} // namespace

void PlacedAbility::Begin(AbilityUse use)
{
    Use = std::move(use);
    // Use has to be stored by now, as ValueOf looks into it. A radius of 2 and a size modifier of
    // 1.5 give a scale of 3.
    Size = ValueOf(ModifierType::Radius) * (Use.Config->AffectedBySizeModifier ? TuningOfRound().AbilitySizeModifier : 1);
    Self.Owner().SetLocalScale(Vector3(Size));
    OwnerPawn = GameWorldEssentials::Essentials->PawnManager->GetPawnControllerByIndex(Use.PlayerIndex);
    if (OwnerPawn)
        OwnerServerId = OwnerPawn->PawnPlayer.ServerID;
}

float PlacedAbility::ValueOf(ModifierType attribute) const
{
    const Modifier* const modifier = FindBy(Use.Modifiers, &Modifier::Type, attribute);
    if (!modifier)
        throw NotFoundError(
            fmt::format("The catalogue's \"{}\" has no modifier \"{}\".", NameOf(Use.Config->Ability), NameOf(attribute)));
    return Ability::CalculateModifier(modifier->Value, Use.Config->GetInitialAttributeValue(attribute));
}

float PlacedAbility::NominalTravelDuration() const
{
    // Read from the configured projectile and not from a thrown copy, whose duration Throw may
    // have changed.
    return Use.Config->Projectile->Find<AbilityProjectile>()->TravelDuration;
}

float PlacedAbility::Throw()
{
    constexpr float HeightOfRelease = 3;
    if (!OwnerPawn)
        return 0;
    const SceneObject& thrower = OwnerPawn->Owner();
    SceneObject& target = Self.Owner();
    const Vector3 start = thrower.Position() + thrower.Rotation() * Up * HeightOfRelease;
    AbilityProjectile& projectile
        = *Clone(*Use.Config->Projectile, start, thrower.Rotation(), target.Parent()).Find<AbilityProjectile>();

    const bool isDropped = Use.Config->ExhibitionType == ExhibitionType::DropBackward;
    const float usual = isDropped ? TuningOfRound().AbilityBackwardsDistance : TuningOfRound().AbilityForwardDistance;
    // Keeps the speed the same over any distance: a projectile that takes 1 second for a usual 8
    // takes 1.5 for 12. A usual distance of zero would divide by zero, so the projectile's own
    // duration then stands.
    if (usual > 0)
        projectile.SetTravelDuration(projectile.TravelDuration * glm::distance(thrower.Position(), target.Position()) / usual);
    projectile.Fire(target);
    return projectile.TravelDuration;
}

void PlacedAbility::StartOwnerInvulnerableMode()
{
    if (!OwnerServerId)
        return;
    OwnerInvulnerableMode = true;
    Self.CallAfter(Use.Config->OwnerInvulnerableTime, [this] { OwnerInvulnerableMode = false; });
}

bool PlacedAbility::IsOwnerInvulnerablePawn(const PawnController& pawn) const
{
    return OwnerInvulnerableMode && pawn.PawnPlayer.Index == Use.PlayerIndex;
}

void PlacedAbility::DestroyAbilityByScenarioCollision()
{
    // AbilityKiller calls this for as long as the touch lasts, hence the flag. A touch before the
    // ability is active does not set it, so a later one can still send the request.
    if (!Active || IsKillRequested || !OwnerServerId)
        return;
    IsKillRequested = true;
    Use.OutputSystem->SendDestroyEntity(Use.EntityServerId, *OwnerServerId);
}

} // namespace Kwex::Valdor

#pragma once
#include "engine/objects/Component.h"
#include "game/match/abilities/IAbilityController.h"

namespace Kwex::Valdor {

class PawnController;

/// What the components of all abilities share: size, owner, throw and the request to be destroyed. It stands beside their
/// other base, as one of them is an obstacle too. Where the owner has no pawn here, the ability simply begins in its place.
class PlacedAbility : public IAbilityController {
public:
    void DestroyAbilityByScenarioCollision() final;
    bool KilLRequestAlreadySent() const final { return IsKillRequested; }

    /// Spares the owner for the configuration's time.
    void StartOwnerInvulnerableMode();
    bool IsOwnerInvulnerablePawn(const PawnController& pawn) const;

protected:
    explicit PlacedAbility(Component& self) : Self(self) {}

    /// Takes the size, and finds the owner.
    void Begin(AbilityUse use);

    /// The configuration's value as the owner's level changes it. Throws where either lacks it.
    float ValueOf(ModifierType attribute) const;

    /// Lets the projectile fly here from the owner. Gives the seconds that this takes.
    float Throw();
    /// Of a throw of the usual length.
    float NominalTravelDuration() const;

    AbilityUse Use;
    ObjectRef<PawnController> OwnerPawn;
    float Size = 1;
    bool Active = false; // it acts on pawns, and hazards on it

private:
    Component& Self;
    std::optional<std::uint32_t> OwnerServerId;
    bool OwnerInvulnerableMode = false;
    bool IsKillRequested = false;
};

} // namespace Kwex::Valdor

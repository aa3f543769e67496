#include "game/match/abilities/TornadoStun.h"

#include "engine/physics/Body.h"
#include "game/match/abilities/AbilityEffectArea.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {
namespace {

constexpr float SpinUpSeconds = 0.25f; // it acts when it is seen to, in coming and in going

} // namespace

void TornadoStun::Describe(TypeBuilder<TornadoStun>& type)
{
    type.Name("Kwex.Valdor.TornadoStun");
    type.Base<KineForce>();
    type.Base<IAbilityController>();
    type.Required("EffectArea", &TornadoStun::EffectArea);
}
LIST_TYPE(TornadoStun);

void TornadoStun::Show(AbilityUse use)
{
    Begin(std::move(use));
    ImpactForce = ValueOf(ModifierType::KnockForce);
    StunDuration = ValueOf(ModifierType::Stun);
    Arrival = StartRoutine(Arrive(Throw()));
}

Routine TornadoStun::Arrive(float flight)
{
    co_await Seconds(flight);
    EffectArea->PlayEffect(false);
    co_await Seconds(SpinUpSeconds);
    Active = true;
    StartOwnerInvulnerableMode();
}

void TornadoStun::Hide()
{
    StartRoutine(DieDown());
}

Routine TornadoStun::DieDown()
{
    co_await Seconds(NominalTravelDuration());
    Arrival.Stop(); // a long throw may still be on its way
    EffectArea->KillAoe();
    co_await Seconds(SpinUpSeconds);
    Active = false;
}

void TornadoStun::Impact(Body& body, PawnController& pawn)
{
    if (!Active || pawn.IsInvulnerable() || IsOwnerInvulnerablePawn(pawn))
        return;
    pawn.StartInvulnerableMode(StunDuration);
    StartRoutine(InvulnerabilitySequence(body));
    StartRoutine(ImpactSequence(body, pawn));
    if (Stuns)
        pawn.Stun(StunDuration);
}

} // namespace Kwex::Valdor

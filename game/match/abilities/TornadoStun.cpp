#include "engine/physics/Body.h"
#include "game/match/abilities/AbilityEffectArea.h"
#include "game/match/abilities/PlacedAbility.h"
#include "game/match/obstacles/KineForce.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

namespace {

constexpr float SpinUpSeconds = 0.25f; // it acts when it is seen to, in coming and in going

/// A whirlwind. It pushes like an obstacle, but leaves a pawn dizzy, and safe from it for a while.
class TornadoStun final : public KineForce, public PlacedAbility {
public:
    static void Describe(TypeBuilder<TornadoStun>& type)
    {
        type.Name("Kwex.Valdor.TornadoStun");
        type.Base<KineForce>();
        type.Base<IAbilityController>();
        type.Required("EffectArea", &TornadoStun::EffectArea);
    }

    TornadoStun() : PlacedAbility(static_cast<Component&>(*this)) {}

    void Show(AbilityUse use) override
    {
        Begin(std::move(use));
        ImpactForce = ValueOf(ModifierType::KnockForce);
        StunDuration = ValueOf(ModifierType::Stun);
        Arrival = StartRoutine(Arrive(Throw()));
    }

    void Hide() override { StartRoutine(DieDown()); }

private:
    void Impact(Body& body, PawnController& pawn) override
    {
        if (!Active || pawn.IsInvulnerable() || IsOwnerInvulnerablePawn(pawn))
            return;
        pawn.StartInvulnerableMode(StunDuration);
        StartRoutine(InvulnerabilitySequence(body));
        StartRoutine(ImpactSequence(body, pawn));
        if (Stuns)
            pawn.Stun(StunDuration);
    }

    Routine Arrive(float flight)
    {
        co_await Seconds(flight);
        EffectArea->PlayEffect(false);
        co_await Seconds(SpinUpSeconds);
        Active = true;
        StartOwnerInvulnerableMode();
    }

    Routine DieDown()
    {
        co_await Seconds(NominalTravelDuration());
        Arrival.Stop(); // a long throw may still be on its way
        EffectArea->KillAoe();
        co_await Seconds(SpinUpSeconds);
        Active = false;
    }

    ObjectRef<AbilityEffectArea> EffectArea;
    float StunDuration = 0;
    RoutineHandle Arrival;
};

LIST_TYPE(TornadoStun);

} // namespace

} // namespace Kwex::Valdor

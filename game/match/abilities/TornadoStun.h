#pragma once
#include "game/match/abilities/PlacedAbility.h"
#include "game/match/obstacles/KineForce.h"

namespace Kwex::Valdor {

class AbilityEffectArea;

/// A whirlwind. It pushes like an obstacle, but leaves a pawn dizzy, and safe from it for a while.
class TornadoStun final : public KineForce, public PlacedAbility {
public:
    static void Describe(TypeBuilder<TornadoStun>& type);

    TornadoStun() : PlacedAbility(static_cast<Component&>(*this)) {}

    void Show(AbilityUse use) override;
    void Hide() override;

private:
    void Impact(Body& body, PawnController& pawn) override;
    Routine Arrive(float flight);
    Routine DieDown();

    ObjectRef<AbilityEffectArea> EffectArea;
    float StunDuration = 0;
    RoutineHandle Arrival;
};

} // namespace Kwex::Valdor

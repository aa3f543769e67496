#pragma once
#include "game/match/abilities/PlacedAbility.h"

namespace Kwex::Valdor {

class AbilityEffectArea;
class Vfx;

/// A peel that trips one pawn. Each client looks after its own pawns; the one that slips tells the server.
class BananaKnockdown final : public Component, public PlacedAbility {
public:
    static void Describe(TypeBuilder<BananaKnockdown>& type);

    BananaKnockdown() : PlacedAbility(static_cast<Component&>(*this)) {}

    void Show(AbilityUse use) override;
    void Hide() override;

    /// Shows the peel for ten seconds, harmless.
    void DebugPlayDeath();

private:
    void OnTriggerStay(const Touch& touch) override;
    void Lay();

    ObjectRef<AbilityEffectArea> EffectArea;
    ObjectRef<Vfx> VfxImpact;
    float KnockupForce = 0;
    float DistanceOffsetBySize = 0; // a larger peel lies further from its owner's heels

    float KnockdownDuration = 0;
};

} // namespace Kwex::Valdor

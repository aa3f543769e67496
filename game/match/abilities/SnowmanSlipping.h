#pragma once
#include "game/match/abilities/PlacedAbility.h"

namespace Orbis {
class Collider;
}

namespace Kwex::Valdor {

class AbilityEffectArea;
class SnowmanConfig;

/// A snowman on a sheet of ice. Pawns slip while they are on it, and for a while after.
class SnowmanSlipping final : public Component, public PlacedAbility {
public:
    static void Describe(TypeBuilder<SnowmanSlipping>& type);

    SnowmanSlipping();
    ~SnowmanSlipping() override;

    void Show(AbilityUse use) override;
    void Hide() override;

private:
    void OnTriggerStay(const Touch& touch) override;
    void Land();
    void Melt();

    ObjectRef<AbilityEffectArea> EffectArea;
    ObjectRef<Collider> ColliderSnowman;
    float EffectReapplyInterval = 0;

    Ref<Valdor::SnowmanConfig> SnowmanConfig;
    std::vector<ObjectRef<PawnController>> PawnsCurrentlyImmune;
    float DebuffDurationAfterExit = 0;
    RoutineHandle Flight;
};

} // namespace Kwex::Valdor

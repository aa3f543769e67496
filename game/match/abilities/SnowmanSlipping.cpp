/*
 * Throws a snowman, and makes pawns slip around it once it has landed. Show starts the flight,
 * whose end calls Land; Hide waits and then calls Melt, which undoes what Land has done. Active is
 * true only between the two, and touches outside that time have no effect. While a pawn stays on
 * the ice, the effect is given anew at each interval.
 */
#include "engine/base/Checked.h"
#include "engine/base/Require.h"
#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/match/abilities/AbilityEffectArea.h"
#include "game/match/abilities/PlacedAbility.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/abilities/SnowmanConfig.h"

namespace Kwex::Valdor {

namespace {

/// A snowman on a sheet of ice. Pawns slip while they are on it, and for a while after.
class SnowmanSlipping final : public Component, public PlacedAbility {
public:
    static void Describe(TypeBuilder<SnowmanSlipping>& type)
    {
        type.Name("Kwex.Valdor.SnowmanSlipping");
        type.Base<Component>();
        type.Base<IAbilityController>();
        type.Required("EffectArea", &SnowmanSlipping::EffectArea);
        type.Required("ColliderSnowman", &SnowmanSlipping::ColliderSnowman);
        type.Member("EffectReapplyInterval", &SnowmanSlipping::EffectReapplyInterval);
    }

    SnowmanSlipping() : PlacedAbility(static_cast<Component&>(*this)) {}
    ~SnowmanSlipping() override = default;

    void Show(AbilityUse use) override
    {
        // Read before the use is moved away in the next step.
        SnowmanConfig = Require::NotNull(use.Config.As<Valdor::SnowmanConfig>(), "SnowmanConfig");
        Begin(std::move(use));
        DebuffDurationAfterExit = ValueOf(ModifierType::Debuff);
        Flight = CallAfter(Throw(), [this] { Land(); });
    }

    // It came late by its flight, so it goes late by as much.
    void Hide() override
    {
        CallAfter(NominalTravelDuration(), [this] { Melt(); });
    }

private:
    void OnTriggerStay(const Touch& touch) override
    {
        if (!Active)
            return;
        const ObjectRef<PawnController> pawn = PawnManager::GetPawnPlayedHere(touch.Other);
        // Touches are reported continually, so the list holds back a pawn that has just had the
        // effect. With an interval of 0.5 it gets it at most about twice a second.
        if (!pawn || IsOwnerInvulnerablePawn(*pawn) || Contains(PawnsCurrentlyImmune, pawn))
            return;
        PawnsCurrentlyImmune.push_back(pawn);
        CallAfter(EffectReapplyInterval, [this, pawn] { std::erase(PawnsCurrentlyImmune, pawn); });
        pawn->SnowmanEffect(SnowmanConfig->GetGameplayConfig(), DebuffDurationAfterExit);
    }

    void Land()
    {
        EffectArea->PlayEffect(false);
        ColliderSnowman->SetEnabled(true);
        Active = true;
        // Started on landing, so that the flight takes nothing from the owner's spared time.
        StartOwnerInvulnerableMode();
    }

    void Melt()
    {
        // If a usual flight takes 1 second, this one 1.5, and Hide comes after 0.3, Melt runs at
        // 1.3. Without the stop, Land would switch the ice on again at 1.5.
        Flight.Stop(); // a long throw may still be on its way
        Active = false;
        ColliderSnowman->SetEnabled(false);
        EffectArea->KillAoe();
        // Timers still running for these pawns then find nothing to erase, which does no harm.
        PawnsCurrentlyImmune.clear();
    }

    ObjectRef<AbilityEffectArea> EffectArea;
    ObjectRef<Collider> ColliderSnowman;
    float EffectReapplyInterval = 0;

    Ref<Valdor::SnowmanConfig> SnowmanConfig;
    std::vector<ObjectRef<PawnController>> PawnsCurrentlyImmune;
    float DebuffDurationAfterExit = 0;
    RoutineHandle Flight;
};

LIST_TYPE(SnowmanSlipping);

} // namespace

} // namespace Kwex::Valdor

#include "game/match/abilities/SnowmanSlipping.h"

#include "engine/base/Checked.h"
#include "engine/base/Require.h"
#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/match/abilities/AbilityEffectArea.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/abilities/SnowmanConfig.h"

namespace Kwex::Valdor {

void SnowmanSlipping::Describe(TypeBuilder<SnowmanSlipping>& type)
{
    type.Name("Kwex.Valdor.SnowmanSlipping");
    type.Base<Component>();
    type.Base<IAbilityController>();
    type.Required("EffectArea", &SnowmanSlipping::EffectArea);
    type.Required("ColliderSnowman", &SnowmanSlipping::ColliderSnowman);
    type.Member("EffectReapplyInterval", &SnowmanSlipping::EffectReapplyInterval);
}
LIST_TYPE(SnowmanSlipping);

SnowmanSlipping::SnowmanSlipping() : PlacedAbility(static_cast<Component&>(*this)) {}

SnowmanSlipping::~SnowmanSlipping() = default;

void SnowmanSlipping::Show(AbilityUse use)
{
    SnowmanConfig = Require::NotNull(use.Config.As<Valdor::SnowmanConfig>(), "SnowmanConfig");
    Begin(std::move(use));
    DebuffDurationAfterExit = ValueOf(ModifierType::Debuff);
    Flight = CallAfter(Throw(), [this] { Land(); });
}

void SnowmanSlipping::Land()
{
    EffectArea->PlayEffect(false);
    ColliderSnowman->SetEnabled(true);
    Active = true;
    StartOwnerInvulnerableMode();
}

// It came late by its flight, so it goes late by as much.
void SnowmanSlipping::Hide()
{
    CallAfter(NominalTravelDuration(), [this] { Melt(); });
}

void SnowmanSlipping::Melt()
{
    Flight.Stop(); // a long throw may still be on its way
    Active = false;
    ColliderSnowman->SetEnabled(false);
    EffectArea->KillAoe();
    PawnsCurrentlyImmune.clear();
}

void SnowmanSlipping::OnTriggerStay(const Touch& touch)
{
    if (!Active)
        return;
    const ObjectRef<PawnController> pawn = PawnManager::GetPawnPlayedHere(touch.Other);
    if (!pawn || IsOwnerInvulnerablePawn(*pawn) || Contains(PawnsCurrentlyImmune, pawn))
        return;
    PawnsCurrentlyImmune.push_back(pawn);
    CallAfter(EffectReapplyInterval, [this, pawn] { std::erase(PawnsCurrentlyImmune, pawn); });
    pawn->SnowmanEffect(SnowmanConfig->GetGameplayConfig(), DebuffDurationAfterExit);
}

} // namespace Kwex::Valdor

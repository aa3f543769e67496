/*
 * Uses one ability within a single Init call: it finds the slot, works out the cooldown and the
 * place, sends the command to the server, starts the use on the pawn and tells the listener. The
 * state then pops itself, and the one below receives PawnStateResult::UsingAbility.
 */
#include "game/pawns/states/UsingAbilityState.h"

#include "engine/base/Finally.h"
#include "engine/base/Lists.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/pawns/abilities/PawnAbilityPositionController.h"
#include "game/session/output/IServerOutputSystem.h"

#include <fmt/format.h>

namespace Kwex::Valdor {
namespace {

Vector3 PlaceOfRelease(const PawnAbilityPositionController& places, const AbilityConfig& config)
{
    // None has no place to release at, so it throws. DropBackward goes behind the pawn, and all
    // other types go in front.
    if (config.ExhibitionType == ExhibitionType::None)
        throw InvalidOperationError(
            fmt::format("Exibição da \"{}\" mal configurada \"{}\".", NameOf(config.Ability), NameOf(config.ExhibitionType)));
    return config.ExhibitionType == ExhibitionType::DropBackward ? places.GetBackwardPosition() : places.GetForwardPosition();
}

} // namespace

void UsingAbilityState::Init()
{
    // Runs on leaving the scope, also when Use throws, so a failed use can't leave this state
    // stuck on top.
    const Finally leave([this] { PopState(); });
    Use();
}

void UsingAbilityState::Use()
{
    PawnController& pawn = Pawn();
    const auto* const slot = FindBy(pawn.PlayerAbilities->Slots, &PlayerAbilitySlot::Number, SlotNumber);
    if (!slot)
        throw InvalidOperationError(fmt::format("The player has no ability slot {}.", SlotNumber));

    const AbilityName ability = (*slot)->Ability;
    const Ref<AbilityConfig> config = pawn.AbilityConfigManager->GetActiveAbility(ability);
    const float cooldown = pawn.PlayerAbilities->CalculateModifier(
        ability, ModifierType::CooldownToUse, config->GetInitialAttributeValue(ModifierType::CooldownToUse));

    // Worked out before anything is sent, so that a misconfigured ability throws with no command
    // sent and no use begun.
    const Vector3 place = PlaceOfRelease(*pawn.AbilityPositionController, *config);
    pawn.ServerOutputSystem->SendCreateAbilityCommand(ability, place, pawn.PawnPlayer.ServerID);
    pawn.UseAbility(config);
    if (pawn.ActionsListener)
        pawn.ActionsListener->OnAbilityPerformed(SlotNumber, cooldown);
}

} // namespace Kwex::Valdor

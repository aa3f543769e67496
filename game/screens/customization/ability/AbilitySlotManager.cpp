/*
 * Puts an ability from the open detail into one of the slots. PrepareOrEquipSlot keeps the ability
 * in AbilitySelected; then either EquipAbility runs at once, or the slots come to the front and
 * OnSlotSelected runs it after a tap. The ability has to be kept before EquipAbility starts, as it
 * is read from there and not passed. What the slots show is changed by OnPlayerUpdated, not by the
 * equip itself.
 */
#include "game/screens/customization/ability/AbilitySlotManager.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/Toggle.h"
#include "framework/application/Lookups.h"
#include "game/domain/player/Player.h"
#include "game/screens/customization/ability/AbilityDetailController.h"
#include "game/screens/customization/ability/AbilitySlotController.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TooltipController.h"

namespace Kwex::Valdor {

void AbilitySlotManager::Describe(TypeBuilder<AbilitySlotManager>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.Ability.AbilitySlotManager");
    type.Base<Component>();
    type.Member("Slots", &AbilitySlotManager::Slots);
    type.Required("Content", &AbilitySlotManager::Content);
    type.Required("LockedOverlay", &AbilitySlotManager::LockedOverlay);
    type.Required("LockedDetailOverlay", &AbilitySlotManager::LockedDetailOverlay);
    type.Required("AbilityDetailController", &AbilitySlotManager::AbilityDetailController);
    type.Required("ActiveAbilityToggle", &AbilitySlotManager::ActiveAbilityToggle);
    type.Required("SelectSlotTooltipController", &AbilitySlotManager::SelectSlotTooltipController);
}
LIST_TYPE(AbilitySlotManager);

void AbilitySlotManager::Init()
{
    GetService<IAccountService>()->RegisterListener(Ref(this));
    for (const ObjectRef<AbilitySlotController>& slot : Slots) {
        slot->Init();
        slot->OnSlotSelected.Subscribe(*this, &AbilitySlotManager::OnSlotSelected);
    }
    AbilityDetailController->OnEquipActiveAbility.Subscribe(*this, &AbilitySlotManager::PrepareOrEquipSlot);
    ActiveAbilityToggle->ValueChanged.Subscribe(*this, &AbilitySlotManager::ActiveTabIsChanged);
    ActiveTabIsChanged(true);
    // A tap around the slots calls the choice off. AbilitySelected stays as it is until the next
    // PrepareOrEquipSlot replaces it.
    LockedOverlay->SetClick([this] { PrepareToDetailsFocus(); });
    LockedOverlay->SetActive(false);
}

void AbilitySlotManager::ShowOrHide(bool isShow)
{
    Content->Owner().SetActive(isShow);
}

void AbilitySlotManager::OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal)
{
    if (playerLocal->Abilities)
        for (const ObjectRef<AbilitySlotController>& slot : Slots)
            slot->UpdateSlot(*playerLocal->Abilities);
}

void AbilitySlotManager::ActiveTabIsChanged(bool isActive)
{
    Content->SetAlpha(isActive ? 1 : 0.5f);
    Content->SetInteractable(isActive);
    for (const ObjectRef<AbilitySlotController>& slot : Slots)
        slot->SetSlotUnlockedButtonInteractable(isActive);
}

void AbilitySlotManager::PrepareOrEquipSlot(Ref<IPlayerAbility> ability)
{
    AbilitySelected = std::move(ability);
    // With a count of 1 the ability goes into slot number 1 unasked; any other count leads to the
    // choice.
    if (GetService<IAccountService>()->PlayerLocal()->Abilities->SlotsUnlockedCount() == 1)
        EquipAbility(1).Forget();
    else
        PrepareToSelectSlot();
}

void AbilitySlotManager::PrepareToSelectSlot()
{
    LockedDetailOverlay->SetActive(false);
    LockedOverlay->SetActive(true);
    // Both go last, the content after the overlay, so the siblings end as detail, overlay,
    // content. Swapped, the overlay would lie over the slots.
    LockedOverlay->Owner().SetAsLastSibling();
    Content->Owner().SetAsLastSibling();
    SetInteractable(true);
    SelectSlotTooltipController->Show(TextKey::customize_select_slot);
}

// Each call places its object directly beneath the detail, so the one placed last is nearest to
// it: LockedOverlay, LockedDetailOverlay, Content, detail. Changing the order of the calls changes
// what covers what.
void AbilitySlotManager::PrepareToDetailsFocus()
{
    PutBeneathDetail(LockedOverlay->Owner());
    LockedOverlay->SetActive(false);
    PutBeneathDetail(*LockedDetailOverlay);
    LockedDetailOverlay->SetActive(true);
    PutBeneathDetail(Content->Owner());
    SetInteractable(false);
}

// With the object at 0 and the detail at 2, setting index 2 outright would slide the detail to 1
// and leave the object above it. Moved to the end first, the object lets the detail slide to 1,
// then takes 1 itself and pushes the detail back to 2.
void AbilitySlotManager::PutBeneathDetail(SceneObject& object) const
{
    object.SetAsLastSibling(); // from below the detail, its place would be the one above
    object.SetSiblingIndex(AbilityDetailController->Owner().SiblingIndex());
}

void AbilitySlotManager::OnSlotSelected(int slotNumber)
{
    PrepareToDetailsFocus();
    EquipAbility(slotNumber).Forget();
}

void AbilitySlotManager::SetInteractable(bool isInteractable)
{
    for (const ObjectRef<AbilitySlotController>& slot : Slots)
        slot->SetSlotButtonInteractable(isInteractable);
}

/// The slots follow with the player's push.
Task<> AbilitySlotManager::EquipAbility(int slotNumber)
{
    if (!AbilitySelected)
        throw InvalidOperationError("Not Active Ability Selected");
    // Copied before the wait, so the call does not depend on AbilitySelected, which another pick
    // may replace meanwhile.
    const AbilityName ability = AbilitySelected->AbilityName;
    const auto response = co_await AsyncResponseCaller::Call(
        [ability, slotNumber] { return GetService<IAbilityService>()->EquipActiveAbility(ability, slotNumber); });
    if (!response.Fail())
        AbilitySelected = nullptr;
}

} // namespace Kwex::Valdor

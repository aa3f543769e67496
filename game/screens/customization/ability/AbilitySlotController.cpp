/*
 * Draws one slot as locked, empty or filled, and reports taps on it. UpdateSlot works out the
 * state from the player's abilities and switches the parts; if the equipped ability has changed,
 * ShowAbility sets its icon and rarity. EquippedAbility remembers the last one, so repeated
 * updates with the same ability don't replay the effects. Initialized keeps the first update
 * quiet, as it shows what was equipped already. Init sets the click handlers and should come
 * before the slot is used.
 */
#include "game/screens/customization/ability/AbilitySlotController.h"

#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/AudioClip.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/audio/AudioManager.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TooltipController.h"

namespace Kwex::Valdor {

void AbilitySlotController::Describe(TypeBuilder<AbilitySlotController>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.Ability.AbilitySlotController");
    type.Base<Component>();
    type.Required("LayoutChangerRarity", &AbilitySlotController::LayoutChangerRarity);
    type.Required("LockedComponents", &AbilitySlotController::LockedComponents);
    type.Required("EmptyComponents", &AbilitySlotController::EmptyComponents);
    type.Required("ImageSkill", &AbilitySlotController::ImageSkill);
    type.Member("SlotNumber", &AbilitySlotController::SlotNumber);
    type.Required("AbilityConfigManager", &AbilitySlotController::AbilityConfigManager);
    type.Required("SelectSlotButton", &AbilitySlotController::SelectSlotButton);
    type.Required("UnlockedSlotTooltipController", &AbilitySlotController::UnlockedSlotTooltipController);
    type.Required("UnlockedSlotTooltipButton", &AbilitySlotController::UnlockedSlotTooltipButton);
    type.Required("KinomatorSequencer", &AbilitySlotController::KinomatorSequencer);
    type.Required("SfxEquip", &AbilitySlotController::SfxEquip);
}
LIST_TYPE(AbilitySlotController);

void AbilitySlotController::Init()
{
    SelectSlotButton->SetClick([this] { OnSlotSelected(SlotNumber); });
    // Taps are refused until the owner allows them through this same method.
    SetSlotButtonInteractable(false);
    UnlockedSlotTooltipButton->SetClick([this] { UnlockedSlotTooltipController->Show(TextKey::customize_slot_unlocked); });
}

void AbilitySlotController::UpdateSlot(const IPlayerAbilities& abilities)
{
    // A locked slot isn't asked for its content and never counts as filled, so exactly one of the
    // three states holds.
    const bool isLocked = abilities.IsSlotBlocked(SlotNumber);
    const bool isFilled = !isLocked && abilities.HasAbilityEquippedOnSlot(SlotNumber);
    LockedComponents->SetActive(isLocked);
    // Despite its name, this button is there while the slot is locked; a tap on it shows the
    // tooltip.
    UnlockedSlotTooltipButton->SetActive(isLocked);
    EmptyComponents->SetActive(!isLocked && !isFilled);
    ImageSkill->Owner().SetActive(isFilled);
    LayoutChangerRarity->Owner().SetActive(isFilled);

    // Unknown stands for a slot without an ability, locked or empty, and spares the lookup of an
    // entry that may not exist.
    const AbilityName ability = isFilled ? abilities.GetAbilitySlot(SlotNumber)->Ability : AbilityName::Unknown;
    // The exchange must stand first, as it has to store the value for an empty slot too. If an
    // ability is taken out and put back, Unknown is stored in between, so the second time counts
    // as a change and is shown again.
    if (std::exchange(EquippedAbility, ability) != ability && isFilled)
        ShowAbility(ability);
    // Set after the first update, whether or not it showed an ability, so that equipping into an
    // empty slot later does play the effects.
    Initialized = true;
}

void AbilitySlotController::ShowAbility(AbilityName ability)
{
    // The icon comes from the config asset, the rarity from the service's catalogue; both are
    // looked up by the ability's name.
    ImageSkill->SetSprite(AbilityConfigManager->GetActiveAbility(ability)->Icon.Get());
    LayoutChangerRarity->ChangeTo(NameOf(GetService<IAbilityService>()->Config()->GetAbility(ability)->Rarity));
    // Icon and rarity are needed at the first update too; just the animation and the sound are
    // held back.
    if (!Initialized)
        return;
    KinomatorSequencer->PlayAnimation(KinomationPreset::Action);
    AudioManager::Instance()->PlaySfx(SfxEquip.Get());
}

void AbilitySlotController::SetSlotButtonInteractable(bool isInteractable)
{
    SelectSlotButton->SetInteractable(isInteractable);
}

// Concerns the tooltip button of a locked slot, not the button that selects the slot.
void AbilitySlotController::SetSlotUnlockedButtonInteractable(bool isInteractable)
{
    UnlockedSlotTooltipButton->SetInteractable(isInteractable);
}

} // namespace Kwex::Valdor

/*
 * Shows one ability with its level, attributes and costs, and lets the player buy, raise or equip
 * it. Setup stores the ability and the player's state of it, and UpdateInfo and UpdateButtons
 * derive the whole display from this pair. LevelUp sends the request but doesn't touch the
 * display: a later OnPlayerUpdated swaps in the new state and redraws. Closing and equipping are
 * passed on as events, so the owner decides what follows. Init has to come before the buttons can
 * do anything, and Setup before a tap on them, since their handlers use the stored ability.
 */
#include "game/screens/customization/ability/AbilityDetailController.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/scenes/SceneManager.h"
#include "game/pawns/abilities/AbilityConfig.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/screens/abilities/AbilityAttributeManager.h"
#include "game/screens/abilities/AbilityCardView.h"
#include "game/screens/abilityupgrade/AbilityUpgradeSceneData.h"
#include "game/screens/customization/ability/AbilityExhibitionController.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/screens/shop/ShopSceneData.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/TooltipController.h"

namespace Kwex::Valdor {

void AbilityDetailController::Describe(TypeBuilder<AbilityDetailController>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.Ability.AbilityDetailController");
    type.Base<Component>();
    type.Required("AbilityConfigManager", &AbilityDetailController::AbilityConfigManager);
    type.Required("KinomatorWindow", &AbilityDetailController::KinomatorWindow);
    type.Required("RarityLayout", &AbilityDetailController::RarityLayout);
    type.Required("AbilityName", &AbilityDetailController::AbilityName);
    type.Required("CloseButton", &AbilityDetailController::CloseButton);
    type.Required("CardView", &AbilityDetailController::CardView);
    type.Required("AbilityDescription", &AbilityDetailController::AbilityDescription);
    type.Required("CurrentLevel", &AbilityDetailController::CurrentLevel);
    type.Required("IncreaseArrow", &AbilityDetailController::IncreaseArrow);
    type.Required("NextLevel", &AbilityDetailController::NextLevel);
    type.Required("AbilityAttributeManager", &AbilityDetailController::AbilityAttributeManager);
    type.Required("EquipButton", &AbilityDetailController::EquipButton);
    type.Required("PurchaseButton", &AbilityDetailController::PurchaseButton);
    type.Required("PurchaseCostLabel", &AbilityDetailController::PurchaseCostLabel);
    type.Required("UpgradeButton", &AbilityDetailController::UpgradeButton);
    type.Required("UpgradeCostLabel", &AbilityDetailController::UpgradeCostLabel);
    type.Required("ButtonMaxLevel", &AbilityDetailController::ButtonMaxLevel);
    type.Required("InfoTooltipButton", &AbilityDetailController::InfoTooltipButton);
    type.Required("InfoTooltipPopup", &AbilityDetailController::InfoTooltipPopup);
    type.Required("NotCardEnoughTooltipButton", &AbilityDetailController::NotCardEnoughTooltipButton);
    type.Required("NotCardEnoughPopup", &AbilityDetailController::NotCardEnoughPopup);
    type.Required("KinomatorNotEnoughCards", &AbilityDetailController::KinomatorNotEnoughCards);
    type.Required("GoToShopButton", &AbilityDetailController::GoToShopButton);
    type.Required("AbilityExhibitionController", &AbilityDetailController::AbilityExhibitionController);
}
LIST_TYPE(AbilityDetailController);

void AbilityDetailController::Init()
{
    // Just raises the event. The window closes when a subscriber answers with OpenClose(false).
    CloseButton->SetClick([this] { OnCloseDetails(); });
    // The member is read at the tap, so one handler set in Init serves whichever ability is shown
    // by then.
    EquipButton->SetClick([this] { OnEquipActiveAbility(CurrentPlayerAbility); });
    // Buying and upgrading are the same step, from the current level to the next, so both buttons
    // share LevelUp. Forget lets the click handler return without waiting for it.
    PurchaseButton->SetClick([this] { LevelUp().Forget(); });
    UpgradeButton->SetClick([this] { LevelUp().Forget(); });
    NotCardEnoughTooltipButton->SetClick([this] { OpenNotCardEnoughToLevelUp(); });
    InfoTooltipButton->SetClick(
        [this] { InfoTooltipPopup->Show(AbilityConfigManager->GetAbilityCard(*CurrentAbility)->AbilityDescription); });
    GoToShopButton->SetClick([] {
        GetManager<SceneManager>()->Push(
            MakeRef<ShopSceneData>(ShopAnalyticsSourceElement::SeeOnShop, SourceScene::Customization, ShopInitTab::CardsTab));
    });
}

// Takes both references by value and moves them into the members, which UpdateInfo reads; they
// must be set before it is called.
void AbilityDetailController::Setup(Ref<IPlayerAbility> playerAbility, Ref<IAbility> ability)
{
    CurrentAbility = std::move(ability);
    CurrentPlayerAbility = std::move(playerAbility);
    const Ref<AbilityConfig> config = AbilityConfigManager->GetAbilityCard(*CurrentAbility);
    RarityLayout->ChangeTo(NameOf(CurrentAbility->Rarity));
    AbilityName->SetTextKey(config->AbilityName);
    AbilityDescription->SetTextKey(config->AbilityDescription);
    UpdateInfo();
    // Passive abilities get no demonstration by the figure.
    if (CurrentAbility->AbilityType == AbilityType::Active)
        AbilityExhibitionController->ExhibitAbility(config);
}

void AbilityDetailController::OpenClose(bool open)
{
    // The exchange stores the new state and compares it with the old one, so opening an open
    // window or closing a closed one plays no animation. The exhibition is stopped on every close,
    // even a repeated one.
    if (std::exchange(IsOpen, open) != open)
        KinomatorWindow->PlayAnimation(open ? KinomationPreset::Intro : KinomationPreset::Outro);
    if (!open)
        AbilityExhibitionController->StopExhibition();
}

void AbilityDetailController::OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal)
{
    // Updates can arrive before a card was ever opened, when there is no ability to look up yet,
    // or with a player that has no abilities.
    if (!CurrentAbility || !playerLocal->Abilities)
        return;
    // The old state object may hold an outdated level, so it is replaced before the display is
    // drawn again.
    CurrentPlayerAbility = playerLocal->Abilities->GetAbility(*CurrentAbility);
    UpdateInfo();
}

void AbilityDetailController::UpdateInfo()
{
    const IPlayerAbility& owned = *CurrentPlayerAbility;
    // A next level exists just for an ability that is unlocked and not at its end. At level 3 of 5
    // the window shows 3, the arrow and 4, and the attributes compare 3 with 4. A locked one shows
    // the attributes of level 1, a finished one those of its highest level.
    const bool hasStep = !owned.IsBlocked() && !owned.MaxLevel;
    CardView->Init(CurrentAbility);
    CurrentLevel->SetVariables(owned.Level);
    CurrentLevel->Owner().SetActive(!owned.IsBlocked());
    IncreaseArrow->SetActive(hasStep);
    NextLevel->SetVariables(owned.Level + 1);
    // Switches the parent, not the label itself, so that the frame around the number vanishes too.
    NextLevel->Owner().Parent()->SetActive(hasStep);
    if (hasStep)
        AbilityAttributeManager->SetupDifferenceLevels(*CurrentAbility, owned.Level, owned.Level + 1);
    else
        AbilityAttributeManager->SetupCurrentLevel(*CurrentAbility, owned.IsBlocked() ? 1 : CurrentAbility->MaxLevel);
    UpdateButtons();
}

// Sorts the ability into one of three cases. Locked shows the purchase button, unlocked with
// levels left shows the upgrade button, and at the end the max level mark replaces both. Equipping
// is offered in the last two cases if the ability can be equipped at all.
void AbilityDetailController::UpdateButtons()
{
    const IPlayerAbility& owned = *CurrentPlayerAbility;
    const bool isAtEnd = !owned.IsBlocked() && owned.MaxLevel;
    // Either check is enough, because the one that applies depends on whether the ability is still
    // locked.
    const bool hasCards = owned.CanPurchase() || owned.CanUpgrade();
    EquipButton->SetActive(CurrentAbility->CanEquipAbility() && !owned.IsBlocked());
    ButtonMaxLevel->SetActive(isAtEnd);
    PurchaseButton->SetActive(owned.IsBlocked());
    UpgradeButton->SetActive(!owned.IsBlocked() && !isAtEnd);
    // Appears exactly when the purchase or upgrade button is visible but can't be used, and a tap
    // on it tells how many cards are missing.
    NotCardEnoughTooltipButton->SetActive(!isAtEnd && !hasCards);
    // At the end there is no further level to price and no button left to set.
    if (isAtEnd)
        return;
    (owned.IsBlocked() ? PurchaseButton : UpgradeButton)->SetInteractable(hasCards);
    (owned.IsBlocked() ? PurchaseCostLabel : UpgradeCostLabel)
        ->SetText(fmt::to_string(CurrentAbility->GetCostToLevelUp(owned.Level)));
}

/// The window itself follows with the player's push.
Task<> AbilityDetailController::LevelUp()
{
    // A player update during the wait may replace CurrentPlayerAbility, and the player may open
    // another card. The local copy keeps the request tied to the ability that was tapped.
    const Ref<IPlayerAbility> owned = CurrentPlayerAbility;
    // Built before the request, while the level is still the old one: from level 2 it announces 2
    // to 3. Built after it, the levels could already be one too high.
    const auto reveal = MakeRef<AbilityUpgradeSceneData>(CurrentAbility, owned->Level, owned->Level + 1);
    const auto response
        = co_await AsyncResponseCaller::Call([owned] { return GetService<IAbilityService>()->AbilityLevelUp(owned); });
    // Without a success there is nothing to reveal, and the window stays as it is.
    if (response.Fail() || response.Data->State != LevelUpState::Success)
        co_return;
    co_await GetManager<SceneManager>()->WhenIdle();
    (void)co_await GetManager<SceneManager>()->OpenOverlay(reveal);
}

void AbilityDetailController::OpenNotCardEnoughToLevelUp()
{
    // Asks the account anew instead of using the stored state, so the number shown is the one that
    // holds at the tap.
    const int missing = GetService<IAccountService>()->GetAbility(*CurrentAbility)->CardsNeededToLevelUp();
    NotCardEnoughPopup->Show(TextKey::customize_not_card_enough, {fmt::to_string(missing)});
    KinomatorNotEnoughCards->PlayAnimation(KinomationPreset::Action);
}

} // namespace Kwex::Valdor

/*
 * Declares the detail window and the contract its owner has to keep. The owner calls Init once,
 * then Setup before each opening, and passes on player updates, which are ignored until the first
 * Setup. It also subscribes to the events, since the window neither closes itself nor equips
 * anything on its own.
 */
#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/player/Player.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class AbilityAttributeManager;
class AbilityCardView;
class AbilityConfigManager;
class AbilityExhibitionController;
class ButtonController;
class TextController;
class TooltipController;

/// The window about one ability, where the player unlocks, raises and equips it.
class AbilityDetailController final : public Component {
public:
    static void Describe(TypeBuilder<AbilityDetailController>& type);

    void Init();
    // Can be called again for another ability without closing first; the new pair replaces the old
    // one and everything is redrawn.
    void Setup(Ref<IPlayerAbility> playerAbility, Ref<IAbility> ability);
    void OpenClose(bool open);
    // Redraws from the new player data, but starts no exhibition, so a running one isn't
    // interrupted.
    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal);

    // Carries the player's state of the ability shown at the tap.
    Event<Ref<IPlayerAbility>> OnEquipActiveAbility;
    Event<> OnCloseDetails;

private:
    void UpdateInfo();
    void UpdateButtons();
    Task<> LevelUp();
    void OpenNotCardEnoughToLevelUp();

    // The type needs its namespace because the member has the same name and hides it within the
    // class. The same goes for the other members written this way.
    AssetRef<Valdor::AbilityConfigManager> AbilityConfigManager;
    ObjectRef<KinomatorBase> KinomatorWindow;
    ObjectRef<DsLayoutChanger> RarityLayout;
    ObjectRef<TextController> AbilityName;
    ObjectRef<ButtonController> CloseButton;
    ObjectRef<AbilityCardView> CardView;
    ObjectRef<TextController> AbilityDescription;
    ObjectRef<TextController> CurrentLevel;
    ObjectRef<SceneObject> IncreaseArrow;
    ObjectRef<TextController> NextLevel; // its parent is the chip that comes and goes with it
    ObjectRef<Valdor::AbilityAttributeManager> AbilityAttributeManager;

    ObjectRef<ButtonController> EquipButton;
    ObjectRef<ButtonController> PurchaseButton;
    ObjectRef<TextController> PurchaseCostLabel;
    ObjectRef<ButtonController> UpgradeButton;
    ObjectRef<TextController> UpgradeCostLabel;
    ObjectRef<SceneObject> ButtonMaxLevel;
    ObjectRef<ButtonController> InfoTooltipButton;
    ObjectRef<TooltipController> InfoTooltipPopup;
    ObjectRef<ButtonController> NotCardEnoughTooltipButton; // over whichever of the two buttons is off
    ObjectRef<TooltipController> NotCardEnoughPopup;
    ObjectRef<KinomatorBase> KinomatorNotEnoughCards;
    ObjectRef<ButtonController> GoToShopButton;
    ObjectRef<Valdor::AbilityExhibitionController> AbilityExhibitionController;

    // Null until the first Setup, which OnPlayerUpdated uses to tell whether there is anything to
    // refresh.
    Ref<IAbility> CurrentAbility;
    // UpdateInfo and UpdateButtons dereference this without a check, so it must be set before
    // either runs.
    Ref<IPlayerAbility> CurrentPlayerAbility;
    bool IsOpen = false;
};

} // namespace Kwex::Valdor

/*
 * Declares a slot that knows its number and shows whatever the player's abilities hold for it. The
 * owner calls Init, passes the abilities to UpdateSlot whenever they change, and decides through
 * the two setters when taps count.
 */
#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"
#include "game/domain/abilities/PlayerAbilities.h"

namespace Orbis {
class AudioClip;
class Image;
} // namespace Orbis

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class AbilityConfigManager;
class ButtonController;
class TooltipController;

/// A slot for an active ability: filled, empty or locked.
class AbilitySlotController final : public Component {
public:
    static void Describe(TypeBuilder<AbilitySlotController>& type);

    void Init();
    void UpdateSlot(const IPlayerAbilities& abilities);
    void SetSlotButtonInteractable(bool isInteractable);
    void SetSlotUnlockedButtonInteractable(bool isInteractable);

    // Raised with SlotNumber, so one handler can serve several slots.
    Event<int> OnSlotSelected;

private:
    void ShowAbility(AbilityName ability);

    ObjectRef<DsLayoutChanger> LayoutChangerRarity;
    ObjectRef<SceneObject> LockedComponents;
    ObjectRef<SceneObject> EmptyComponents;
    ObjectRef<Image> ImageSkill;
    // Used for the lookups in the player's abilities as well as in the event, so two slots with
    // the same number would show the same content.
    int SlotNumber = 1;
    AssetRef<Valdor::AbilityConfigManager> AbilityConfigManager;
    ObjectRef<ButtonController> SelectSlotButton;
    ObjectRef<TooltipController> UnlockedSlotTooltipController;
    ObjectRef<ButtonController> UnlockedSlotTooltipButton;
    ObjectRef<KinomatorBase> KinomatorSequencer;
    AssetRef<AudioClip> SfxEquip;

    // Starts as Unknown, so the first filled update counts as a change and draws the icon.
    AbilityName EquippedAbility = AbilityName::Unknown;
    bool Initialized = false;
};

} // namespace Kwex::Valdor

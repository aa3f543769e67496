#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/services/account/IAccountService.h"

#include <vector>

namespace Orbis {
class CanvasGroup;
class Toggle;
} // namespace Orbis

namespace Kwex::Valdor {

class AbilityDetailController;
class AbilitySlotController;
class ButtonController;
class TooltipController;

/// The two slots. With one unlocked an ability goes straight into it; with two, they come to the front for the player to pick.
class AbilitySlotManager final : public Component, public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<AbilitySlotManager>& type);

    void Init();
    void ShowOrHide(bool isShow);
    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal) override;

private:
    void ActiveTabIsChanged(bool isActive);
    void PrepareOrEquipSlot(Ref<IPlayerAbility> ability);
    void PrepareToSelectSlot();
    void PrepareToDetailsFocus();
    void OnSlotSelected(int slotNumber);
    void PutBeneathDetail(SceneObject& object) const;
    void SetInteractable(bool isInteractable);
    Task<> EquipAbility(int slotNumber);

    std::vector<ObjectRef<AbilitySlotController>> Slots;

    // These four are siblings.
    ObjectRef<CanvasGroup> Content;
    ObjectRef<ButtonController> LockedOverlay;  // around the slots, while one is being chosen
    ObjectRef<SceneObject> LockedDetailOverlay; // around the open detail
    ObjectRef<Valdor::AbilityDetailController> AbilityDetailController;

    ObjectRef<Toggle> ActiveAbilityToggle;
    ObjectRef<TooltipController> SelectSlotTooltipController;
    Ref<IPlayerAbility> AbilitySelected;
};

} // namespace Kwex::Valdor

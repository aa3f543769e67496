#include "game/match/input/ActionsController.h"

#include "engine/input/OnScreenButton.h"
#include "engine/objects/SceneObject.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/match/input/AbilityButtonController.h"
#include "game/match/input/ButtonCooldownController.h"
#include "game/pawns/abilities/AbilityConfigManager.h"

namespace Kwex::Valdor {

void ActionsController::Describe(TypeBuilder<ActionsController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Input.Gamepad.ActionsController");
    type.Base<Component>();
    type.Member("AbilityConfigManager", &ActionsController::AbilityConfigManager);
    type.Required("JumpButton", &ActionsController::JumpButton);
    type.Required("DashButton", &ActionsController::DashButton);
    type.Required("AbilityButtons", &ActionsController::AbilityButtons);
}
LIST_TYPE(ActionsController);

void ActionsController::Init(GameInputType inputType, const std::vector<Ref<PlayerAbilitySlot>>& slots)
{
    JumpButton->Owner().SetActive(inputType == GameInputType::Jump);
    DashButton->Owner().SetActive(inputType == GameInputType::Dash);
    for (std::size_t index = 0; index < AbilityButtons.size(); index++) {
        const bool isFilled = index < slots.size() && slots[index]->Ability != AbilityName::Unknown;
        if (isFilled)
            AbilityButtons[index]->Init(*AbilityConfigManager->GetActiveAbility(slots[index]->Ability));
        AbilityButtons[index]->Owner().SetActive(isFilled);
    }
}

void ActionsController::OnDashPerformed(float cooldown)
{
    DashButton->PlayCooldown(cooldown);
}

void ActionsController::OnAbilityPerformed(int slotNumber, float usedAbilityCooldown, float globalCooldown)
{
    int slot = 1;
    for (const ObjectRef<AbilityButtonController>& button : AbilityButtons)
        button->OnAbilityPerformed(slot++ == slotNumber ? usedAbilityCooldown : globalCooldown);
}

} // namespace Kwex::Valdor

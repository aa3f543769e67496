#include "game/match/input/AbilityButtonController.h"

#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "game/match/input/ButtonCooldownController.h"
#include "game/pawns/abilities/AbilityConfig.h"

namespace Kwex::Valdor {

void AbilityButtonController::Describe(TypeBuilder<AbilityButtonController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Input.Gamepad.AbilityButtonController");
    type.Base<Component>();
    type.Required("CooldownController", &AbilityButtonController::CooldownController);
    type.Required("ImageAbility", &AbilityButtonController::ImageAbility);
}
LIST_TYPE(AbilityButtonController);

void AbilityButtonController::Init(const AbilityConfig& config)
{
    ImageAbility->SetSprite(config.GameplayIcon.Get());
}

void AbilityButtonController::OnAbilityPerformed(float cooldown)
{
    CooldownController->PlayCooldown(cooldown);
}

} // namespace Kwex::Valdor

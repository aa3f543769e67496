#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/widgets/modes/GameModeKinds.h"

namespace Orbis {
class OnScreenButton;
}

namespace Kwex::Valdor {

class AbilityButtonController;
class AbilityConfigManager;
class ButtonCooldownController;
class PlayerAbilitySlot;

/// The gamepad's buttons.
class ActionsController final : public Component {
public:
    static void Describe(TypeBuilder<ActionsController>& type);

    /// Shows the mode's action button, and one for each slot that holds an ability.
    void Init(GameInputType inputType, const std::vector<Ref<PlayerAbilitySlot>>& slots);

    void OnDashPerformed(float cooldown);
    void OnAbilityPerformed(int slotNumber, float usedAbilityCooldown, float globalCooldown);

private:
    AssetRef<Valdor::AbilityConfigManager> AbilityConfigManager;
    ObjectRef<OnScreenButton> JumpButton;
    ObjectRef<ButtonCooldownController> DashButton;
    std::vector<ObjectRef<AbilityButtonController>> AbilityButtons; // by slot
};

} // namespace Kwex::Valdor

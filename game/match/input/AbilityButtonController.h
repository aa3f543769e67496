#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Image;
}

namespace Kwex::Valdor {

class AbilityConfig;
class ButtonCooldownController;

class AbilityButtonController final : public Component {
public:
    static void Describe(TypeBuilder<AbilityButtonController>& type);

    void Init(const AbilityConfig& config);
    void OnAbilityPerformed(float cooldown);

private:
    ObjectRef<ButtonCooldownController> CooldownController;
    ObjectRef<Image> ImageAbility;
};

} // namespace Kwex::Valdor

#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/abilities/AbilityName.h"
#include "game/services/account/IAccountService.h"

namespace Orbis {
class Image;
} // namespace Orbis

namespace Kwex::Valdor {

class AbilityConfigManager;
class ButtonController;
class DebugInputField;

/// A row that shows the player's level of one ability, and has the backend set another.
class DebugAbilityLevel final : public Component, public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<DebugAbilityLevel>& type);

    void Init(AbilityName abilityName, int currentValue);
    void SetLevel(const std::string& value);

    /// Sends nothing unless the level has changed. Throws where the backend refuses, and may then be tried again.
    Task<> SetAbilityLevel();

    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal) override;

private:
    void OnDisabled() override;

    AssetRef<AbilityConfigManager> AbilityConfig;
    ObjectRef<Image> AbilityIcon;
    ObjectRef<DebugInputField> InputField;
    ObjectRef<ButtonController> SaveButton;

    Ref<IAccountService> Account; // while this listens
    AbilityName Ability = AbilityName::Unknown;
    int Level = 0;
    bool ValueChanged = false;
};

} // namespace Kwex::Valdor

/*
 * Ties one ability's level to a text field, a save button and the account's player updates. Init
 * has to run first, as it sets the ability and starts listening. Typed text goes through SetLevel
 * into Level, and a click sends that to the ability service.
 */
#include "game/debug/round/tuning/DebugAbilityLevel.h"

#include "engine/base/Text.h"
#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "framework/application/Lookups.h"
#include "game/debug/round/tuning/DebugInputField.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/player/Player.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void DebugAbilityLevel::Describe(TypeBuilder<DebugAbilityLevel>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugAbilityLevel");
    type.Base<Component>();
    type.Required("AbilityConfig", &DebugAbilityLevel::AbilityConfig);
    type.Required("AbilityIcon", &DebugAbilityLevel::AbilityIcon);
    type.Required("InputField", &DebugAbilityLevel::InputField);
    type.Required("SaveButton", &DebugAbilityLevel::SaveButton);
}
LIST_TYPE(DebugAbilityLevel);

void DebugAbilityLevel::Init(AbilityName abilityName, int currentValue)
{
    Ability = abilityName;
    Level = currentValue;
    AbilityIcon->SetSpriteKey(AbilityConfig->GetAbilityCard(Ability)->Icon.Key);
    // Uses Init and not InitNumber, since a level is a whole number and SetLevel does its own
    // parsing.
    InputField->Init(NameOf(Ability), std::to_string(Level), [this](const std::string& text) { SetLevel(text); });
    SaveButton->SetClick([this] { SetAbilityLevel().Forget(); });
    Account = GetService<IAccountService>();
    Account->RegisterListener(Ref(this));
}

// Account is emptied before the listener is removed, so being disabled again, or before Init, does
// nothing.
void DebugAbilityLevel::OnDisabled()
{
    if (Account)
        std::exchange(Account, nullptr)->RemoveListener(Ref(this));
}

void DebugAbilityLevel::SetLevel(const std::string& value)
{
    // Text that is no whole number leaves both the last good level and the flag as they were.
    if (const std::optional<int> level = ParseNumber<int>(Trim(value))) {
        Level = *level;
        ValueChanged = true;
    }
}

Task<> DebugAbilityLevel::SetAbilityLevel()
{
    if (!ValueChanged)
        co_return;
    const ServiceResponse response = co_await GetService<IAbilityService>()->DebugSetCardLevel(Ability, Level);
    if (!response.Ok)
        throw InvalidOperationError("Error on Set Card Level");
    // Reached only when the backend has agreed; a refusal throws above and leaves the flag set for
    // another click.
    ValueChanged = false;
}

void DebugAbilityLevel::OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal)
{
    // An update may come without abilities, and then there is no level to show.
    if (!playerLocal->Abilities)
        return;
    const int level = playerLocal->Abilities->GetAbility(*GetService<IAbilityService>()->Config()->GetAbility(Ability))->Level;
    InputField->UpdateValue(static_cast<float>(level));
}

} // namespace Kwex::Valdor

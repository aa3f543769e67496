#include "game/widgets/debug/DebugSwitches.h"

#include "engine/assets/StoredSettings.h"
#include "engine/base/Text.h"
#include "framework/utilities/TextForms.h"

namespace Kwex::Valdor {

bool DebugSwitchBase::ReadSwitch(std::string_view key, bool otherwise)
{
    const StoredSettings& settings = StoredSettings::Current();
    if (!settings.Has(key))
        return otherwise;
    const std::string stored = settings.GetText(key);
    return EqualIgnoringCase(Trim(stored), FlagText(true));
}

void DebugSwitchBase::StoreSwitch(std::string_view key, bool isEnabled)
{
    StoredSettings::Current().SetText(key, std::string(FlagText(isEnabled)));
}

void DebugScreenManager::Describe(TypeBuilder<DebugScreenManager>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugScreenManager");
    type.Base<Component>();
}
LIST_TYPE(DebugScreenManager);

void DebugPawnStateManager::Describe(TypeBuilder<DebugPawnStateManager>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugPawnStateManager");
    type.Base<Component>();
}
LIST_TYPE(DebugPawnStateManager);

} // namespace Kwex::Valdor

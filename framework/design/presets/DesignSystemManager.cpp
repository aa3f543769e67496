/*
 * Starts with the presets of the engine's theme, selects an override set by index, and lets go of
 * the theme and the sets when stopped.
 */
#include "framework/design/presets/DesignSystemManager.h"

#include "engine/canvas/Theme.h"
#include "engine/host/Engine.h"
#include "framework/design/presets/ThemePresets.h"

namespace Kwex::Tamber {

DesignSystemManager::DesignSystemManager() : ActiveDsConfigManager(PresetsOf(Theme::Current())) {}

DesignSystemManager& DesignSystemManager::Current()
{
    return Engine::Get<DesignSystemManager>();
}

const DsConfigManagerOverride* DesignSystemManager::DsConfigManagerOverride() const
{
    // A negative index turns into a huge one here, so it too ends in null.
    const auto index = std::size_t(OverrideManagerIndex);
    return index < OverrideDsConfigManagerList.size() ? OverrideDsConfigManagerList[index].Get() : nullptr;
}

void DesignSystemManager::SetOverride(int index)
{
    UseOverride = index != -1;
    if (UseOverride)
        OverrideManagerIndex = index;
}

void DesignSystemManager::Stop()
{
    // An empty manager rather than null, since the look-ups dereference it.
    ActiveDsConfigManager = MakeRef<DsConfigManager>();
    OverrideDsConfigManagerList.clear();
}

} // namespace Kwex::Tamber

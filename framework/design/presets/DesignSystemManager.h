#pragma once
#include "engine/host/System.h"
#include "framework/design/presets/DsConfigManager.h"

namespace Kwex::Tamber {

/// Answers for presets: from the selected override set, or else from the active theme, which starts as `PresetsOf` the
/// engine's. A change here reaches an element when it is next given a preset.
class DesignSystemManager final : public System {
public:
    DesignSystemManager();
    static DesignSystemManager& Current();

    Ref<DsConfigManager> ActiveDsConfigManager;
    std::vector<Ref<Tamber::DsConfigManagerOverride>> OverrideDsConfigManagerList;
    int OverrideManagerIndex = 0;
    bool UseOverride = false;
    /// Whether elements take on their presets when they are created.
    bool UpdateOnAwake = true;
    bool UpdateOnSaveOrReserialize = false;

    bool CanUseOverride() const { return UseOverride && (UpdateOnSaveOrReserialize || UpdateOnAwake); }
    /// The selected set, or null.
    const Tamber::DsConfigManagerOverride* DsConfigManagerOverride() const;
    /// -1 turns overrides off and leaves the index.
    void SetOverride(int index);
    void SetActiveConfigManager(Ref<DsConfigManager> dsConfigManager) { ActiveDsConfigManager = std::move(dsConfigManager); }

    template <class Parameters>
    const DsComponentConfigBase<Parameters>* GetPresetComponentById(const std::string& id) const
    {
        const auto* const set = UsedOverride();
        const auto* const preset = set ? set->GetPresetComponentById<Parameters>(id) : nullptr;
        return preset ? preset : ActiveDsConfigManager->GetPresetComponentById<Parameters>(id);
    }

    template <class Parameters>
    const DsComponentConfigBase<Parameters>* GetPresetComponentByName(std::string_view name, int& index) const
    {
        const auto* const set = UsedOverride();
        const auto* const preset = set ? set->GetPresetComponentByName<Parameters>(name, index) : nullptr;
        return preset ? preset : ActiveDsConfigManager->GetPresetComponentByName<Parameters>(name, index);
    }

    template <class Parameters>
    std::string GetPresetIdByIndex(int index) const
    {
        return ActiveDsConfigManager->GetPresetIdByIndex<Parameters>(index);
    }

    template <class Parameters>
    int GetPresetIndexById(std::string_view id) const
    {
        return ActiveDsConfigManager->GetPresetIndexById<Parameters>(id);
    }

    template <class Parameters>
    std::vector<std::string> GetPresetsList(bool showRawName) const
    {
        return ActiveDsConfigManager->GetPresetsList<Parameters>(showRawName);
    }

    /// Whether the theme has this very id, where a look-up would fall back on the first preset.
    template <class Parameters>
    bool HasPreset(const std::string& id) const
    {
        return ActiveDsConfigManager->GetDsConfigBaseByType<Parameters>().FindById(id);
    }

    void Stop() override;

private:
    const Tamber::DsConfigManagerOverride* UsedOverride() const { return CanUseOverride() ? DsConfigManagerOverride() : nullptr; }
};

} // namespace Kwex::Tamber

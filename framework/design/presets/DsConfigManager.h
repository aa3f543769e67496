#pragma once
#include "framework/design/presets/DsConfigBase.h"

#include <tuple>

namespace Kwex::Tamber {

/// A list of presets for each of the four kinds.
class DsConfigManagerBase : public Shared {
public:
    std::string ConfigDisplayName;

    template <class Parameters>
    DsConfigBase<Parameters>& GetDsConfigBaseByType()
    {
        return std::get<DsConfigBase<Parameters>>(Lists);
    }
    template <class Parameters>
    const DsConfigBase<Parameters>& GetDsConfigBaseByType() const
    {
        return std::get<DsConfigBase<Parameters>>(Lists);
    }

    /// The first of that name. Without one it gives null, and the index is the length of the list.
    template <class Parameters>
    const DsComponentConfigBase<Parameters>* GetPresetComponentByName(std::string_view name, int& index) const
    {
        const auto& list = GetDsConfigBaseByType<Parameters>();
        index = list.IndexOf(&DsComponentConfigBase<Parameters>::Name, name);
        return list.At(index);
    }

private:
    std::tuple<DsConfigSolid, DsConfigColor, DsConfigText, DsConfigImage> Lists;
};

/// A theme.
class DsConfigManager final : public DsConfigManagerBase {
public:
    /// An unknown id gives the first preset; only an empty list gives null.
    template <class Parameters>
    const DsComponentConfigBase<Parameters>* GetPresetComponentById(const std::string& id) const
    {
        const auto& list = GetDsConfigBaseByType<Parameters>();
        const auto* const preset = list.FindById(id);
        return preset ? preset : list.At(0);
    }

    /// Outside the list, that of the first preset.
    template <class Parameters>
    std::string GetPresetIdByIndex(int index) const
    {
        const auto& list = GetDsConfigBaseByType<Parameters>();
        const auto* const preset = list.At(list.At(index) ? index : 0);
        return preset ? preset->Id : std::string();
    }

    /// For an unknown id, the length of the list.
    template <class Parameters>
    int GetPresetIndexById(std::string_view id) const
    {
        return GetDsConfigBaseByType<Parameters>().IndexOf(&DsComponentConfigBase<Parameters>::Id, id);
    }

    template <class Parameters>
    std::vector<std::string> GetPresetsList(bool showRawName) const
    {
        return Select(GetDsConfigBaseByType<Parameters>().GetList(),
            [&](const auto& preset) { return showRawName ? preset.Name : preset.Name + preset.ExtraData(); });
    }

    template <class Parameters>
    bool PresetNameExists(std::string_view presetName) const
    {
        int index = 0;
        return GetPresetComponentByName<Parameters>(presetName, index);
    }
};

/// Presets that stand in for those of the theme with the same id, as for a season.
class DsConfigManagerOverride final : public DsConfigManagerBase {
public:
    /// Null unless it is here and marked `Override`.
    template <class Parameters>
    const DsComponentConfigBase<Parameters>* GetPresetComponentById(const std::string& id) const
    {
        const auto* const preset = GetDsConfigBaseByType<Parameters>().FindById(id);
        return preset && preset->Override ? preset : nullptr;
    }

    template <class Parameters>
    bool PresetNameExists(std::string_view presetName) const
    {
        return FindFirst(GetDsConfigBaseByType<Parameters>().GetList(), [&](const auto& preset) {
            return preset.Name == presetName && GetPresetComponentById<Parameters>(preset.Id) == &preset;
        });
    }
};

} // namespace Kwex::Tamber

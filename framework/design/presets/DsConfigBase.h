#pragma once
#include "engine/base/Lists.h"
#include "framework/design/presets/ColorComponentParameters.h"
#include "framework/design/presets/ImageComponentParameters.h"
#include "framework/design/presets/SolidComponentParameters.h"
#include "framework/design/presets/TextComponentParameters.h"

#include <unordered_map>

namespace Kwex::Tamber {

/// One preset. Throughout the design system, the type of the parameters says which kind of preset is meant.
template <class Parameters>
struct DsComponentConfigBase {
    /// Only with it does a preset of an override set count.
    bool Override = false;
    std::string Name;
    /// What elements store.
    std::string Id;
    Parameters ComponentParameters;

    Parameters Instance() const { return ComponentParameters; }
    /// What lists show after the name.
    std::string ExtraData() const { return ComponentParameters.ExtraData(); }
};

using DsColorComponentConfig = DsComponentConfigBase<ColorComponentParameters>;
using DsSolidComponentConfig = DsComponentConfigBase<SolidComponentParameters>;
using DsTextComponentConfig = DsComponentConfigBase<TextComponentParameters>;
using DsImageComponentConfig = DsComponentConfigBase<ImageComponentParameters>;

/// The presets of one kind, in their author's order. What the look-ups give is valid until the next Add.
template <class Parameters>
class DsConfigBase {
public:
    using Preset = DsComponentConfigBase<Parameters>;

    void Add(Preset preset)
    {
        PlaceOfId[preset.Id] = DsComponentConfigList.size();
        DsComponentConfigList.push_back(std::move(preset));
    }

    /// Gives the preset of that id new values. Whether there is one.
    bool Update(const std::string& id, Parameters parameters)
    {
        const auto found = PlaceOfId.find(id);
        if (found == PlaceOfId.end())
            return false;
        DsComponentConfigList[found->second].ComponentParameters = std::move(parameters);
        return true;
    }

    const std::vector<Preset>& GetList() const { return DsComponentConfigList; }

    /// The last with this id, or null.
    const Preset* FindById(const std::string& id) const
    {
        const auto found = PlaceOfId.find(id);
        return found == PlaceOfId.end() ? nullptr : &DsComponentConfigList[found->second];
    }

    /// The position of the first whose name or id is this, or the length of the list.
    int IndexOf(std::string Preset::* key, std::string_view value) const
    {
        return int(std::ranges::find(DsComponentConfigList, value, key) - DsComponentConfigList.begin());
    }

    /// Null outside the list.
    const Preset* At(int index) const
    {
        return std::size_t(index) < DsComponentConfigList.size() ? &DsComponentConfigList[std::size_t(index)] : nullptr;
    }

private:
    std::vector<Preset> DsComponentConfigList;
    std::unordered_map<std::string, std::size_t> PlaceOfId;
};

using DsConfigColor = DsConfigBase<ColorComponentParameters>;
using DsConfigSolid = DsConfigBase<SolidComponentParameters>;
using DsConfigText = DsConfigBase<TextComponentParameters>;
using DsConfigImage = DsConfigBase<ImageComponentParameters>;

} // namespace Kwex::Tamber

/*
 * Gives a component record the parameters that it shows. A record holds an id, and GetParameters
 * has UpdateComponentConfig fetch that preset from the current DesignSystemManager and copy its
 * parameters into the record, where they stay until the id changes. BlendComponent works on the
 * same copy and then freezes it, so that no later fetch undoes the blend. The Describe functions
 * tell the type system the members of each record, and how one plain text becomes a record.
 */
#include "framework/design/presets/DsComponents.h"

#include "engine/base/Authored.h"
#include "engine/graphics/Sprite.h"
#include "framework/design/DsLogger.h"
#include "framework/design/presets/DesignSystemManager.h"

namespace Kwex::Tamber {

/// A file cannot name a preset that the theme lacks: at run time the first one would show, and nobody be told.
template <class Record, class Parameters>
static Record ReadId(const Authored& id, std::string_view expected)
{
    if (!DesignSystemManager::Current().HasPreset<Parameters>(id.Text()))
        id.Fail(expected);
    return Record::OfPreset(id.Text());
}

// Each component's own Describe calls this. The freeze and the last id are left out, being state
// of the running program.
template <class Record, class Parameters>
void DsComponentBase<Record, Parameters>::DescribeMembers(TypeBuilder<Record>& type)
{
    type.Member("SelectedIndex", &Record::SelectedIndex);
    type.Member("SelectedId", &Record::SelectedId);
    type.Member("ComponentParameters", &Record::ComponentParameters);
}

// Only the id is set. The last id is still empty, so the first GetParameters fetches.
template <class Record, class Parameters>
Record DsComponentBase<Record, Parameters>::OfPreset(std::string id)
{
    Record record;
    record.SelectedId = std::move(id);
    return record;
}

// The id stays empty, which makes UpdateComponentConfig return early and keep these parameters.
template <class Record, class Parameters>
Record DsComponentBase<Record, Parameters>::OfParameters(Parameters parameters)
{
    Record record;
    record.ComponentParameters = std::move(parameters);
    return record;
}

template <class Record, class Parameters>
Record DsComponentBase<Record, Parameters>::Instance() const
{
    Record copy = static_cast<const Record&>(*this);
    // With the last id cleared, a record with an id counts as changed. The freeze is copied too,
    // so a copy of a blended record keeps its blended parameters.
    copy.LastSelectedId.clear();
    return copy;
}

// Asking also records the id, so a second call in a row gives false. Whoever gets true has to do
// the fetch.
template <class Record, class Parameters>
bool DsComponentBase<Record, Parameters>::ShouldUpdateConfig() const
{
    if (SelectedId == LastSelectedId)
        return false;
    LastSelectedId = SelectedId;
    return true;
}

template <class Record, class Parameters>
void DsComponentBase<Record, Parameters>::UpdateComponentConfig() const
{
    // The freeze is tested first, so a frozen record doesn't even record its id. An unchanged id
    // is fetched only while no parameters are held. Going from "a" to an empty id keeps the
    // parameters of "a", and going back to "a" fetches again.
    if (FreezeComponentUpdateByPreset || (!ShouldUpdateConfig() && ComponentParameters) || SelectedId.empty())
        return;
    if (const auto* const preset = DesignSystemManager::Current().GetPresetComponentById<Parameters>(SelectedId))
        ComponentParameters = preset->ComponentParameters;
}

template <class Record, class Parameters>
void DsComponentBase<Record, Parameters>::SetIdByPresetName(std::string_view presetName)
{
    // A local index, so that a failed look-up leaves SelectedIndex alone. The parameters follow at
    // the next GetParameters, which sees the new id.
    int index = 0;
    if (const auto* const preset = DesignSystemManager::Current().GetPresetComponentByName<Parameters>(presetName, index)) {
        SelectedIndex = index;
        SelectedId = preset->Id;
    }
}

template <class Record, class Parameters>
const Parameters& DsComponentBase<Record, Parameters>::GetParameters() const
{
    // Static, because a reference to it is returned. Otherwise the reference is to the record's
    // own copy, which a later fetch or blend changes.
    static const Parameters Defaults;
    UpdateComponentConfig();
    return ComponentParameters ? *ComponentParameters : Defaults;
}

template <class Record, class Parameters>
void DsComponentBase<Record, Parameters>::BlendComponent(
    const std::optional<Record>& toComponentToBlend, float percentage, bool updateFromConfig, bool updateToConfig)
{
    // Image parameters have no BlendTowards, so for them the whole body falls away, the logged
    // error included.
    if constexpr (requires(Parameters one) { one.BlendTowards(one, 0); }) {
        if (!toComponentToBlend)
            return DsLogger::DsLogError(TypeOf<Record>().Name, "Componente destino é nulo");
        // A copy, so that fetching doesn't touch the caller's record.
        const Record target = toComponentToBlend->Instance();
        if (updateToConfig || !target.ComponentParameters)
            target.UpdateComponentConfig();
        // Leaves before the freeze, so the record can still follow its preset.
        if (!target.ComponentParameters)
            return;
        // Has to come before the freeze, after which UpdateComponentConfig does nothing. A second
        // blend therefore goes on from the blended values: a radius of 0 towards 100, twice by
        // 0.5, is 50 and then 75.
        if (updateFromConfig || !ComponentParameters)
            UpdateComponentConfig();
        FreezeComponentUpdateByPreset = true;
        if (!ComponentParameters)
            ComponentParameters = Parameters();
        // From 1 on the target is copied whole, which also brings over what BlendTowards leaves
        // alone, such as EnableFill. At 0 or below the record is only frozen as it is.
        if (percentage >= 1) {
            // Whoever asks what it shows now is told the target.
            SelectedId = target.SelectedId;
            SelectedIndex = target.SelectedIndex;
            ComponentParameters = target.ComponentParameters;
        } else if (percentage > 0) {
            ComponentParameters->BlendTowards(*target.ComponentParameters, percentage);
        }
    }
}

// The bodies of the template are in this file and the header declares these as extern, so a new
// kind of component needs a line in both places.
template class DsComponentBase<DsColorComponent, ColorComponentParameters>;
template class DsComponentBase<DsSolidComponent, SolidComponentParameters>;
template class DsComponentBase<DsTextComponent, TextComponentParameters>;
template class DsComponentBase<DsImageComponent, ImageComponentParameters>;

void DsColorComponent::Describe(TypeBuilder<DsColorComponent>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.Core.Components.DsColorComponent");
    type.Member("Brightness", &DsColorComponent::Brightness);
    DescribeMembers(type);
    // A text that spells a colour goes to Named, which still prefers a preset of that id. Any
    // other text must be a preset.
    type.ShortForm([](const Authored& name) {
        return Colour::Parse(name.Text()) ? Named(name.Text())
                                          : ReadId<DsColorComponent, ColorComponentParameters>(name, "a colour");
    });
}

DsColorComponent DsColorComponent::Named(const std::string& name)
{
    const bool isPreset = DesignSystemManager::Current().HasPreset<ColorComponentParameters>(name);
    // The spelling is tried only where no preset has that id. A text that is neither becomes an
    // id, unchecked.
    const std::optional<Colour> spelled = isPreset ? std::nullopt : Colour::Parse(name);
    return spelled ? OfColour(*spelled) : OfPreset(name);
}

CornerColours DsColorComponent::GetCorners() const
{
    const ColorComponentParameters& colours = GetParameters();
    // Takes Simple and FourCorners as the lowest and highest orientation. One added outside that
    // span would get the default corners.
    const bool isKnown = colours.GetOrientation >= Orientation::Simple && colours.GetOrientation <= Orientation::FourCorners;
    return isKnown ? colours.GetColors(Brightness) : CornerColours();
}

void DsSolidComponent::Describe(TypeBuilder<DsSolidComponent>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.Core.Components.DsSolidComponent");
    DescribeMembers(type);
    // The text is checked against the theme here, but the parameters are fetched only at first
    // use.
    type.ShortForm(
        [](const Authored& id) { return ReadId<DsSolidComponent, SolidComponentParameters>(id, "a box of the theme"); });
}

void DsTextComponent::Describe(TypeBuilder<DsTextComponent>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.Core.Components.DsTextComponent");
    DescribeMembers(type);
    type.ShortForm(
        [](const Authored& id) { return ReadId<DsTextComponent, TextComponentParameters>(id, "a text of the theme"); });
}

void DsImageComponent::Describe(TypeBuilder<DsImageComponent>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.Core.Components.DsImageComponent");
    type.Member("Sprite", &DsImageComponent::Sprite);
    type.Member("Empty", &DsImageComponent::Empty);
    DescribeMembers(type);
    type.ShortForm([](const Authored& name) {
        // A slash or a dot marks the key of a sprite: "toys/coin" is one, while "coin" has to be a
        // preset.
        if (name.Text().find_first_of("/.") != std::string::npos)
            return OfSprite(AssetRef<Orbis::Sprite>(name.Text()));
        return ReadId<DsImageComponent, ImageComponentParameters>(name, "an image of the theme, or the key of a sprite");
    });
}

DsImageComponent DsImageComponent::OfSprite(AssetRef<Orbis::Sprite> sprite)
{
    DsImageComponent record;
    record.Sprite = std::move(sprite);
    return record;
}

Ref<Sprite> DsImageComponent::GetSprite() const
{
    // Inside the class, Sprite is the member, so the type needs its namespace.
    const AssetRef<Orbis::Sprite>& preset = GetParameters().OverrideSprite;
    return (preset.IsEmpty() ? Sprite : preset).Get();
}

} // namespace Kwex::Tamber

/*
 * Applies a preset to several layout changers and buttons at once. A preset holds only indices,
 * and position i in its lists belongs to position i in the matching field list, so these must grow
 * together. OnMembersChanged builds both sides from authored paths and names through ReadChoice
 * and Choose. ChangeTo then hands each index to its component, or leaves that to OnEnabled while
 * the object is inactive. The index last handed out stays in the field, and UpdatePreset gathers
 * new presets from there.
 */
#include "framework/design/layouts/DsLayoutHelper.h"

#include "engine/base/Lists.h"
#include "engine/objects/SceneObject.h"
#include "framework/design/DsLogger.h"
#include "framework/design/elements/DsButton.h"
#include "framework/design/layouts/DsLayoutChanger.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

namespace {

// A name that is not listed gives the size of the list, one past the last index.
int IndexOf(const std::vector<std::string>& names, std::string_view name)
{
    return int(std::ranges::find(names, name) - names.begin());
}

/// Has one preset choose an index for the component. A new component is listed, with `usual` in all presets.
template <class T>
void Choose(std::vector<DsLayoutHelperComponentField<T>>& fields, ObjectRef<T> component, int usual,
    std::vector<LayoutHelperPreset>& presets, std::vector<int> LayoutHelperPreset::* indices, std::size_t preset, int chosen)
{
    const auto field
        = std::size_t(std::ranges::find_if(fields, [&](const auto& one) { return one.Component == component; }) - fields.begin());
    // Every preset gets an entry for the new field, which keeps the lists parallel. With three
    // presets, a usual index of 0 and preset 1 choosing 2, the new column reads 0, 2, 0.
    if (field == fields.size()) {
        fields.push_back({component->OwnerName(), component, usual});
        for (LayoutHelperPreset& each : presets)
            (each.*indices).push_back(usual);
    }
    (presets[preset].*indices)[field] = chosen;
}

} // namespace

// Fields for changers and for buttons share one type name and differ only in what Component refers
// to.
template <class T>
void DsLayoutHelperComponentField<T>::Describe(TypeBuilder<DsLayoutHelperComponentField>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsLayoutHelperComponentField");
    type.Member("Name", &DsLayoutHelperComponentField::Name);
    type.Member("Component", &DsLayoutHelperComponentField::Component);
    type.Member("SelectedIndex", &DsLayoutHelperComponentField::SelectedIndex);
}

void LayoutHelperPreset::Describe(TypeBuilder<LayoutHelperPreset>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutHelperPreset");
    type.Member("PresetName", &LayoutHelperPreset::PresetName);
    type.Member("DsBaseFieldIndexList", &LayoutHelperPreset::DsBaseFieldIndexList);
    type.Member("DsButtonFieldIndexList", &LayoutHelperPreset::DsButtonFieldIndexList);
}

void DsLayoutHelper::Describe(TypeBuilder<DsLayoutHelper>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsLayoutHelper");
    type.Base<Component>();
    type.Member("PresetsList", &DsLayoutHelper::PresetsList);
    type.Member("DsBaseFieldList", &DsLayoutHelper::DsBaseFieldList);
    type.Member("DsButtonFieldList", &DsLayoutHelper::DsButtonFieldList);
    type.Member("SelectedPresetIndex", &DsLayoutHelper::SelectedPresetIndex);
    type.Shorthand({"Presets"}, &DsLayoutHelper::NotePresets);
    type.Method("ChangeTo", &DsLayoutHelper::ChangeToName);
}
LIST_TYPE(DsLayoutHelper);

void DsLayoutHelper::OnMembersChanged()
{
    // Taken out so that the text is read once. Without text the lists stay as they were set.
    const std::optional<Authored> presets = std::exchange(UnreadPresets, std::nullopt);
    if (!presets)
        return;
    // All presets must exist before the first choice is read, because Choose adds a new
    // component's usual index to each of them.
    PresetsList = Select(presets->Names(), [](const std::string& name) { return LayoutHelperPreset{name, {}, {}}; });
    // The new presets start with empty index lists, so the fields have to start empty as well.
    DsBaseFieldList.clear();
    DsButtonFieldList.clear();
    for (std::size_t preset = 0; preset < PresetsList.size(); preset++)
        for (const auto& [path, names] : (*presets)[preset].Members())
            for (const Authored& name : names.IsList() ? names.Items() : std::vector{names})
                ReadChoice(preset, path, name);
}

/// An object with both a changer and a button gets the name wherever it is known.
void DsLayoutHelper::ReadChoice(std::size_t preset, const std::string& path, const Authored& name)
{
    const SceneObject* const object = Owner().FindAt(path);
    // The code below uses the object without another check and so relies on Fail not returning.
    // The same holds for the second Fail.
    if (!object)
        name.Fail("the path of an object", fmt::format("\"{}\"", path));
    const ObjectRef<DsLayoutChanger> changer = object->Find<DsLayoutChanger>();
    const ObjectRef<DsButton> button = object->Find<DsButton>();
    const bool isLayout = changer && changer->HasLayoutName(name.Text());
    // An optional, so that a button's preset with index 0 still counts as found.
    const std::optional<int> look = button ? button->FindPreset(name.Text()) : std::nullopt;
    if (!isLayout && !look)
        name.Fail(fmt::format("a layout or a button's preset of \"{}\"", path));
    if (isLayout) {
        const std::vector<std::string> layouts = changer->GetLayoutNameList();
        // The template argument is spelt out because the field list holds DsBase references while
        // the changer has its own type. Presets that do not mention the changer get the layout it
        // has now.
        Choose<DsBase>(DsBaseFieldList, changer, IndexOf(layouts, changer->LayoutName), PresetsList,
            &LayoutHelperPreset::DsBaseFieldIndexList, preset, IndexOf(layouts, name.Text()));
    }
    if (look)
        Choose(DsButtonFieldList, button, button->SelectedPresetIndex, PresetsList, &LayoutHelperPreset::DsButtonFieldIndexList,
            preset, *look);
}

void DsLayoutHelper::OnEnabled()
{
    // The flag is cleared first, since ChangeTo sets it again if the object is still inactive.
    if (std::exchange(ChangeOnEnable, false))
        ChangeTo(SelectedPresetIndex);
}

void DsLayoutHelper::ChangeTo(std::string_view presetName)
{
    // The position counts from 0 and ChangeTo from 1, so the second preset gives 1 + 1 = 2.
    if (const LayoutHelperPreset* const preset = FindBy(PresetsList, &LayoutHelperPreset::PresetName, presetName))
        ChangeTo(int(preset - PresetsList.data()) + 1);
}

void DsLayoutHelper::ChangeTo(int presetIndex)
{
    // With two presets, 0, 1 and 2 pass. A negative index becomes huge in the cast and is turned
    // away.
    if (std::size_t(presetIndex) > PresetsList.size())
        return;
    SelectedPresetIndex = presetIndex;
    // Selecting none writes nothing back. It also calls off a waiting change, as OnEnabled then
    // arrives here with 0.
    if (presetIndex == 0)
        return;
    ChangeOnEnable = !Owner().IsActive();
    if (ChangeOnEnable)
        return;
    const LayoutHelperPreset& preset = At(PresetsList, presetIndex - 1);
    // Layouts go first because their entries may set button presets too. The helper's own choice
    // for the same button is then written last.
    ApplyLayouts(preset.DsBaseFieldIndexList);
    ApplyButtons(preset.DsButtonFieldIndexList);
}

void DsLayoutHelper::ReportMissingField(std::size_t index) const
{
    DsLogger::DsLogError(*this,
        fmt::format(
            "está com erro de configuração, objeto não existente em index {}. Verificar 'Config Data' do DsLayoutHelper", index),
        DsLogger::SolutionType::Reimport);
}

// A bad entry is logged and the rest still applied. Fields beyond the end of `indices` are left
// alone.
void DsLayoutHelper::ApplyLayouts(const std::vector<int>& indices)
{
    for (std::size_t i = 0; i < indices.size(); i++) {
        if (i >= DsBaseFieldList.size()) {
            ReportMissingField(i);
        } else if (const ObjectRef<DsLayoutChanger> changer = DsBaseFieldList[i].Component.As<DsLayoutChanger>()) {
            // Stored even if the changer then rejects the index or has to wait, so it records what
            // was asked for.
            DsBaseFieldList[i].SelectedIndex = indices[i];
            changer->ChangeTo(indices[i]);
        } else {
            DsLogger::DsLogError(*this,
                fmt::format(
                    "não tem um componente DsLayoutChanger no index {}. Verificar componente DsLayoutHelper no objeto.", i),
                DsLogger::SolutionType::Reimport);
        }
    }
}

void DsLayoutHelper::ApplyButtons(const std::vector<int>& indices)
{
    for (std::size_t i = 0; i < indices.size(); i++) {
        // A field that does not exist and one whose button is gone are reported alike.
        if (i >= DsButtonFieldList.size() || !DsButtonFieldList[i].Component) {
            ReportMissingField(i);
            continue;
        }
        DsButtonFieldList[i].SelectedIndex = indices[i];
        DsButtonFieldList[i].Component->ChangeTo(indices[i]);
    }
}

std::vector<std::string> DsLayoutHelper::GetPresetsList() const
{
    std::vector<std::string> names = Select(PresetsList, &LayoutHelperPreset::PresetName);
    names.insert(names.begin(), "None");
    return names;
}

bool DsLayoutHelper::HasPreset(std::string_view presetName) const
{
    return FindBy(PresetsList, &LayoutHelperPreset::PresetName, presetName);
}

void DsLayoutHelper::CreatePreset(std::string presetName)
{
    PresetsList.push_back({std::move(presetName), {}, {}});
    // UpdatePreset counts from 0: a third preset is filled as 2 here, but selected with
    // ChangeTo(3).
    UpdatePreset(int(PresetsList.size()) - 1);
}

// Takes one index from every field, so the lists come out at full length. A change made directly
// on a changer or button is not seen, as SelectedIndex holds only what went through this helper.
void DsLayoutHelper::UpdatePreset(int index)
{
    LayoutHelperPreset& preset = At(PresetsList, index);
    preset.DsBaseFieldIndexList = Select(DsBaseFieldList, &DsLayoutHelperComponentField<DsBase>::SelectedIndex);
    preset.DsButtonFieldIndexList = Select(DsButtonFieldList, &DsLayoutHelperComponentField<DsButton>::SelectedIndex);
}

void DsLayoutHelper::RenamePreset(int index, std::string newName)
{
    At(PresetsList, index).PresetName = std::move(newName);
}

} // namespace Kwex::Tamber

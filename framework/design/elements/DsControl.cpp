/*
 * Turns named presets into the look of a control in each of its states. Reading a file fills
 * ShortPresets with plain words; PrepareConfigs later translates them, once, into
 * TransitionConfigList, and UpdateByPreset applies the entry at SelectedPresetIndex for the state
 * it is given. Choosing a preset only changes that index and asks the derived control to show
 * itself again. Several methods cast the object to Selectable by reference, so a class derived
 * from DsControl must be a Selectable too, or the cast throws.
 */
#include "framework/design/elements/DsControl.h"

#include "engine/base/DataReader.h"
#include "engine/base/Lists.h"
#include "framework/design/elements/ControlFace.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

static ControlPreset ReadPreset(std::string name, const Authored& states)
{
    // A bare word stands for a look with a Normal state only: "mint" becomes {Normal: "mint"}.
    if (states.IsText())
        return {std::move(name), {{SelectionState::Normal, states.Text()}}};
    return {std::move(name), ReadAs<std::map<SelectionState, std::string>>(states)};
}

void ControlPreset::Describe(TypeBuilder<ControlPreset>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsTransition.ControlPreset");
    type.Member("PresetName", &ControlPreset::PresetName);
    type.Member("States", &ControlPreset::States);
}

void DsControl::Describe(TypeBuilder<DsControl>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsControl");
    type.Member("SelectedPresetIndex", &DsControl::SelectedPresetIndex);
    type.Member("TransitionConfigList", &DsControl::TransitionConfigList);
    type.Member("ShortPresets", &DsControl::ShortPresets);
    type.Shorthand({"Presets", "States", "Preset"}, &DsControl::ReadPresets);
}

void DsControl::ReadPresets(const Authored& whole)
{
    if (const auto states = whole.Find("States"))
        ShortPresets = {ReadPreset("Default", *states)};
    if (const auto presets = whole.Find("Presets")) {
        // "Presets" replaces what "States" gave: when both are written, the "Default" preset is
        // gone.
        ShortPresets.clear();
        for (const auto& [name, states] : presets->Members())
            ShortPresets.push_back(ReadPreset(name, states));
    }
    // Looked up last, because FindPreset searches the names that the two blocks above have just
    // filled in.
    if (const auto name = whole.Find("Preset")) {
        const std::optional<int> index = FindPreset(name->Text());
        if (!index)
            name->Fail("the name of one of its presets");
        SelectedPresetIndex = *index;
    }
}

std::vector<std::string> DsControl::GetPresetsList() const
{
    // Configs, whether written out or already prepared, take precedence over the short words.
    if (TransitionConfigList.empty())
        return Select(ShortPresets, &ControlPreset::PresetName);
    return Select(TransitionConfigList, &DsTransitionConfig::PresetName);
}

std::optional<int> DsControl::FindPreset(std::string_view presetName) const
{
    const std::vector<std::string> names = GetPresetsList();
    const auto found = std::ranges::find(names, presetName);
    return found == names.end() ? std::nullopt : std::optional(int(found - names.begin()));
}

void DsControl::ChangeTo(int index)
{
    SelectedPresetIndex = index;
    UpdateDesignFromDsLayoutChanger();
}

void DsControl::ChangeTo(std::string_view presetName)
{
    // Even an unknown name shows the control anew, with the index it already has.
    ChangeTo(FindPreset(presetName).value_or(SelectedPresetIndex));
}

void DsControl::CheckPresets() const
{
    // Looks at the short words only; a written out TransitionConfigList is not checked. The first
    // unknown word ends the check.
    const ControlFace face(dynamic_cast<const Selectable&>(*this));
    for (const ControlPreset& preset : ShortPresets)
        for (const auto& [state, word] : preset.States)
            if (!face.Knows(word))
                throw NotFoundError(fmt::format(
                    "The preset \"{}\" names \"{}\": no such layout, or look of a DsImageSolid.", preset.PresetName, word));
}

/// Not while the file is read: whoever uses the template may still give the face another style.
void DsControl::PrepareConfigs()
{
    // A second call does nothing, so the words are translated against the face as it is at the
    // first call.
    if (std::exchange(IsPrepared, true))
        return;
    auto& control = dynamic_cast<Selectable&>(*this);
    const ControlFace face(control);
    // A list written out in the file is kept, and the short words are then not translated.
    if (TransitionConfigList.empty())
        TransitionConfigList = Select(ShortPresets, [&](const ControlPreset& preset) { return face.ConfigOf(preset); });
    if (face.HasSolid())
        control.DisabledTint = Colour::White();
}

void DsControl::UpdateByPreset(SelectionState selectionState)
{
    if (selectionState < SelectionState::Normal || selectionState > SelectionState::Disabled)
        throw ArgumentError("selectionState");
    // A negative index wraps to a huge number, so the one comparison below covers both ends: -1
    // and size() both give no config.
    const auto index = std::size_t(SelectedPresetIndex);
    const DsTransitionConfig* const config = index < TransitionConfigList.size() ? &TransitionConfigList[index] : nullptr;
    const bool hasOwnLook
        = config && FindBy(config->TransitionStateConfigList, &TransitionStateConfig::DsSelectionState, selectionState);
    // Runs for every state, not just Disabled, so that leaving Disabled also takes the lock off
    // again.
    ControlFace(dynamic_cast<Selectable&>(*this)).SetLocked(selectionState == SelectionState::Disabled && !hasOwnLook);
    if (config)
        DsTransitionUtil::UpdateByPreset(*config, selectionState);
}

} // namespace Kwex::Tamber

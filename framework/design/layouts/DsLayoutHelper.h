#pragma once
#include "engine/base/Authored.h"
#include "engine/objects/Component.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

class DsBase;
class DsButton;

template <class T>
struct DsLayoutHelperComponentField {
    static void Describe(TypeBuilder<DsLayoutHelperComponentField>& type);

    std::string Name;
    ObjectRef<T> Component;
    /// As last applied.
    int SelectedIndex = 0;
};

/// For each of a helper's changers a layout, and for each of its buttons a preset, by index.
struct LayoutHelperPreset {
    static void Describe(TypeBuilder<LayoutHelperPreset>& type);

    std::string PresetName;
    std::vector<int> DsBaseFieldIndexList;
    std::vector<int> DsButtonFieldIndexList;
};

/// Switches several layout changers and buttons together. Files name, by path, a layout or a button's preset for each
/// (or a list of both); what a preset leaves out is as it is written:
///
///     {"_t": "DsLayoutHelper", "Presets": {"SignIn": {".": "Yes", "Tag": "Hidden"}, "SignOut": {".": "Quiet"}}}
class DsLayoutHelper final : public Component {
public:
    static void Describe(TypeBuilder<DsLayoutHelper>& type);

    /// An unknown name or index changes nothing. On an inactive object the change waits until it is switched on.
    void ChangeTo(std::string_view presetName);
    /// Counted from 1; 0 selects none.
    void ChangeTo(int presetIndex);
    /// "None" comes first, so that positions are indices.
    std::vector<std::string> GetPresetsList() const;
    bool HasPreset(std::string_view presetName) const;

    /// These take the fields' selected indices, and count presets from 0.
    void CreatePreset(std::string presetName);
    void UpdatePreset(int index);
    void RenamePreset(int index, std::string newName);

    std::vector<LayoutHelperPreset> PresetsList;
    std::vector<DsLayoutHelperComponentField<DsBase>> DsBaseFieldList;
    std::vector<DsLayoutHelperComponentField<DsButton>> DsButtonFieldList;
    int SelectedPresetIndex = 0;

private:
    void OnMembersChanged() override;
    void OnEnabled() override;

    void NotePresets(const Authored& whole) { UnreadPresets = whole["Presets"]; }
    void ReadChoice(std::size_t preset, const std::string& path, const Authored& name);
    void ChangeToName(std::string presetName) { ChangeTo(presetName); }
    void ApplyLayouts(const std::vector<int>& indices);
    void ApplyButtons(const std::vector<int>& indices);
    void ReportMissingField(std::size_t index) const;

    std::optional<Authored> UnreadPresets;
    bool ChangeOnEnable = false;
};

} // namespace Kwex::Tamber

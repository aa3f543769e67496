#pragma once
#include "framework/design/elements/DsTransitionConfig.h"

#include <map>

namespace Kwex::Tamber {

/// A named look of a control in the theme's words. Each state has a style ("small sun"), a colour for the shape that the
/// face has ("sun"), or the name of a layout of the changer on the control's object.
struct ControlPreset {
    static void Describe(TypeBuilder<ControlPreset>& type);

    std::string PresetName;
    std::map<SelectionState, std::string> States;
};

/// What DsButton and DsToggle share: named presets that restyle the control for each of its states.
///
/// The face is the DsImageSolid that is the control's target, or the one on its object. Texts and icons on it take the colour
/// that is written on the face's, and a locked control lies flat as the theme says, unless its preset has a look for
/// `Disabled`. Without presets that is all, and code or layouts may restyle the face at any time. With presets the face is
/// theirs ({} is the face as it is written):
///   "Presets": {"Yes": "mint", "Quiet": {"Normal": "paper", "Highlighted": "sun"}}, "Preset": "Quiet"
///   "States": {"Normal": "well", "Selected": "small sun"}      for a single preset
/// or `TransitionConfigList` written out, part by part.
class DsControl {
public:
    static void Describe(TypeBuilder<DsControl>& type);

    virtual ~DsControl() = default;

    /// Both show the present state at once. An unknown name keeps the preset.
    void ChangeTo(int index);
    void ChangeTo(std::string_view presetName);
    std::vector<std::string> GetPresetsList() const;
    /// The first of that name.
    std::optional<int> FindPreset(std::string_view presetName) const;
    /// Shows the present state anew.
    virtual void UpdateDesignFromDsLayoutChanger() = 0;

    /// For the content checker: throws for a word that is neither style, colour nor layout.
    void CheckPresets() const;

    /// Beyond the presets nothing is restyled.
    int SelectedPresetIndex = 0;
    /// Made from the short words when it is first needed.
    std::vector<DsTransitionConfig> TransitionConfigList;

protected:
    /// Throws ArgumentError for a state that there isn't.
    void UpdateByPreset(SelectionState selectionState);
    void PrepareConfigs();

private:
    friend class TypeBuilder<DsControl>;

    void ReadPresets(const Authored& whole);

    std::vector<ControlPreset> ShortPresets;
    bool IsPrepared = false;
};

} // namespace Kwex::Tamber

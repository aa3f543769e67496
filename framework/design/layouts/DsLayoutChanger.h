#pragma once
#include "engine/base/Authored.h"
#include "engine/objects/Event.h"
#include "framework/design/elements/DsBase.h"

namespace Kwex::Tamber {

struct ConfigParameters;
struct DsLayoutConfigParameters;
struct DsLayoutParamRectTransform;
struct ObjectParameter;

/// Switches its object and chosen ones below between named looks, its layouts. It takes on `LayoutName` when it is created.
///
/// Files say of each layout only what differs from the objects as they are written, by path ("." is this object):
///
///     {"_t": "DsLayoutChanger", "LayoutName": "Waiting", "Layouts": {
///         "Waiting": {"Tick": false},
///         "Ready":   {".": {"Solid": "card mint"}, "Tick": true, "Name": {"Text": "heading", "Colour": "ink"}}}}
///
/// LayoutText.h lists the words. Without a "LayoutName" it begins with the first.
class DsLayoutChanger final : public DsBase {
public:
    static void Describe(TypeBuilder<DsLayoutChanger>& type);

    DsLayoutChanger();
    ~DsLayoutChanger() override;

    /// An unknown name applies nothing, but becomes the current one. On an inactive object the last change that was asked
    /// for waits until it is switched on. `setDirty` has no effect in the running game.
    void ChangeTo(std::string_view layoutName, bool setDirty = false);
    /// An index outside the layouts is a logged error.
    void ChangeTo(int index, bool setDirty = false);
    void CheckAndUpdate() override;

    /// A layout has been applied. Carries the name of the one before.
    Event<const std::string&> Changed;

    std::vector<std::string> GetLayoutNameList() const;
    const std::string& GetCurrentLayoutName() const { return LayoutName; }
    bool HasLayoutName(std::string_view layoutName) const;

    /// For animations: also makes it the current layout. An unknown name is a logged error.
    std::optional<DsLayoutConfigParameters> GetConfigParameterByLayoutName(std::string_view layoutName);
    /// The entries that this changer may touch. Buttons are not among them: they take their presets here and now.
    std::vector<ObjectParameter> GetFilteredList(ConfigParameters& layout);

    /// Replaces the first layout of the same name, or comes last.
    void AddToConfigParameterList(ConfigParameters layout);
    void DeleteFromConfigParameterList(std::string_view layoutName);
    void RenameLayout(std::string newLayoutName, int layoutIndex);
    bool HasLayout() const;
    /// More than one.
    bool HasConfigParameter() const;
    /// The first layout's.
    std::vector<ObjectParameter> GetObjectParameterList() const;
    bool HasObject(const SceneObject& object) const;

    /// Of several with one name, the first counts.
    std::vector<ConfigParameters> ConfigParameterList;
    std::string LayoutName;
    /// No layout touches this object.
    bool IgnoreByParentDsLayoutChanger = false;
    /// Whether a layout's entry for this object counts. Files that name "." have it.
    bool UpdateSelf = false;
    /// What this object's rectangle keeps through every change; anchors and pivot it always keeps.
    bool IgnorePosition = true;
    bool IgnoreRotation = true;
    bool IgnoreScale = true;
    bool IgnoreWidth = true;
    bool IgnoreHeight = true;
    /// Those five as they start.
    void Reset();

private:
    void OnMembersChanged() override;
    void OnCreated() override;
    void OnEnabled() override;

    void NoteLayouts(const Authored& whole);
    void ChangeToName(std::string layoutName) { ChangeTo(layoutName); }
    void Apply(ConfigParameters& layout);
    void Apply(const ObjectParameter& entry, bool hasRectangle) const;
    void PutBack(const DsLayoutParamRectTransform& original) const;
    bool IsEligible(ObjectParameter& entry, const ConfigParameters& layout) const;

    /// Read once the objects that it names have their own members.
    std::optional<Authored> UnreadLayouts;
    std::optional<std::string> OnEnableLayoutName;
};

} // namespace Kwex::Tamber

/*
 * Switches a set of scene objects from one named look to another by writing the values stored for
 * each. Authored layouts are first kept as text and become ConfigParameterList in
 * OnMembersChanged. A change by name or by index ends in the same ChangeTo, which either puts the
 * name by for OnEnabled or goes through the layout's entries: IsEligible filters them and the two
 * Apply methods write them. Animations get the same filtered entries as copies from
 * GetConfigParameterByLayoutName and write them on their own.
 */
#include "framework/design/layouts/DsLayoutChanger.h"

#include "engine/base/Lists.h"
#include "engine/canvas/Rectangle.h"
#include "framework/design/DsLogger.h"
#include "framework/design/layouts/ConfigParameters.h"
#include "framework/design/layouts/DsLayoutIgnore.h"
#include "framework/design/layouts/LayoutText.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

namespace {

// Writes the first record of the list if its component is still there, and tells whether it did.
// IsEligible needs that answer for buttons.
template <class Record>
bool UpdateParam(const std::vector<Record>& records)
{
    const Record* const record = ValidParamOf(records);
    if (record)
        record->UpdateParam();
    return record;
}

bool Lists(const ConfigParameters& layout, const SceneObject& object)
{
    return FindFirst(layout.ObjectParameterList, [&](const ObjectParameter& entry) { return entry.Obj.Get() == &object; });
}

// A marker on the object itself decides alone: with its IgnoreSelf off the object is not ignored,
// whatever a marker further up says. A marker above counts only in layouts that list the marker's
// own object.
bool IsIgnored(const SceneObject& object, const ConfigParameters& layout)
{
    const ObjectRef<DsLayoutIgnore> marker = object.FindAbove<DsLayoutIgnore>();
    if (!marker)
        return false;
    return &marker->Owner() == &object ? marker->IgnoreSelf : marker->IgnoreChildren && Lists(layout, marker->Owner());
}

} // namespace

void DsLayoutChanger::Describe(TypeBuilder<DsLayoutChanger>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsLayoutChanger");
    type.Base<DsBase>();
    type.Member("ConfigParameterList", &DsLayoutChanger::ConfigParameterList);
    type.Member("LayoutName", &DsLayoutChanger::LayoutName);
    type.Member("IgnoreByParentDsLayoutChanger", &DsLayoutChanger::IgnoreByParentDsLayoutChanger);
    type.Member("UpdateSelf", &DsLayoutChanger::UpdateSelf);
    type.Member("IgnorePosition", &DsLayoutChanger::IgnorePosition);
    type.Member("IgnoreRotation", &DsLayoutChanger::IgnoreRotation);
    type.Member("IgnoreScale", &DsLayoutChanger::IgnoreScale);
    type.Member("IgnoreWidth", &DsLayoutChanger::IgnoreWidth);
    type.Member("IgnoreHeight", &DsLayoutChanger::IgnoreHeight);
    // The text goes to NoteLayouts and not straight into ConfigParameterList, because its paths
    // can only be resolved later.
    type.Shorthand({"Layouts"}, &DsLayoutChanger::NoteLayouts);
    type.Method("ChangeTo", &DsLayoutChanger::ChangeToName);
}
LIST_TYPE(DsLayoutChanger);

DsLayoutChanger::DsLayoutChanger() = default;
DsLayoutChanger::~DsLayoutChanger() = default;

// Settles what can be known from the text alone. If "Waiting" has no "." but "Ready" has one,
// UpdateSelf becomes true for both. A LayoutName that is not among the layouts gives way to the
// first of them.
void DsLayoutChanger::NoteLayouts(const Authored& whole)
{
    UnreadLayouts = whole["Layouts"];
    const auto layouts = UnreadLayouts->Members();
    UpdateSelf = FindFirst(layouts, [](const auto& layout) { return layout.second.Has("."); });
    if (!layouts.empty() && !UnreadLayouts->Has(LayoutName))
        LayoutName = layouts.front().first;
}

void DsLayoutChanger::OnMembersChanged()
{
    // Taking the text out makes this happen once. A later call finds nothing and leaves layouts
    // that were added or renamed since as they are.
    if (const std::optional<Authored> text = std::exchange(UnreadLayouts, std::nullopt))
        ConfigParameterList = ReadLayouts(*text, Owner());
}

/// A change that waits would only undo the work.
void DsLayoutChanger::OnCreated()
{
    if (!OnEnableLayoutName)
        DsBase::OnCreated();
}

void DsLayoutChanger::OnEnabled()
{
    // The name is taken out before the change, since ChangeTo stores it again if the object is
    // inactive once more.
    if (const std::optional<std::string> waiting = std::exchange(OnEnableLayoutName, std::nullopt))
        ChangeTo(*waiting);
}

void DsLayoutChanger::CheckAndUpdate()
{
    ChangeTo(LayoutName);
}

void DsLayoutChanger::ChangeTo(std::string_view layoutName, bool)
{
    if (ConfigParameterList.empty())
        return;
    // The view may point into LayoutName or into a layout's own name, as it does from
    // CheckAndUpdate and the overload by index. The copy outlasts whatever the change does to
    // those.
    std::string name(layoutName);
    if (!Owner().IsActive()) {
        OnEnableLayoutName = std::move(name);
        return;
    }
    OnEnableLayoutName.reset();            // a parent that wakes first may ask for a newer one
    const Ref<DsLayoutChanger> kept(this); // what is switched on may destroy it at once
    if (ConfigParameters* const layout = FindBy(ConfigParameterList, &ConfigParameters::LayoutName, name))
        Apply(*layout);
    // LayoutName is already the new name when listeners run, and they are handed the old one. This
    // also happens for a name that no layout has.
    Changed(std::exchange(LayoutName, std::move(name)));
}

void DsLayoutChanger::ChangeTo(int index, bool setDirty)
{
    // The cast turns a negative index into a huge one, so -1 fails this one comparison too. The
    // layout is then looked up by its name, so with equal names the first is applied.
    if (std::size_t(index) < ConfigParameterList.size())
        ChangeTo(ConfigParameterList[std::size_t(index)].LayoutName, setDirty);
    else
        DsLogger::DsLogError(
            *this, fmt::format("DsLayoutChanger não tem layout em index {}.", index), DsLogger::SolutionType::Reimport);
}

void DsLayoutChanger::Apply(ConfigParameters& layout)
{
    // Taken before any entry is written, as PutBack needs the rectangle from before the change.
    // Without a rectangle the record stays empty, and the entries get their plain transform
    // records.
    DsLayoutParamRectTransform original;
    original.SaveParam(Rectangle::Of(Owner()));
    for (ObjectParameter& entry : layout.ObjectParameterList) {
        // Asked anew for each entry, because switching on an earlier one may have destroyed this
        // changer or changed what stands above the next.
        if (!IsAlive() || !IsEligible(entry, layout))
            continue;
        entry.Obj->SetActive(entry.Active);
        // The object is checked a second time because SetActive may have led to its end.
        if (!entry.Active || !entry.Obj)
            continue;
        Apply(entry, original.ValidParam());
        // Has to follow the records, which have just overwritten the rectangle with the layout's
        // values.
        if (entry.IsSelf && original.ValidParam() && !entry.DsLayoutParamRectTransform.empty())
            PutBack(original);
        if (Rectangle* const place = Rectangle::Of(*entry.Obj))
            place->MarkLayout();
    }
}

// `hasRectangle` tells of the changer's own object, not of the entry's, so all entries of one
// change use the same kind of record. Button records are not written here, as IsEligible has dealt
// with them.
void DsLayoutChanger::Apply(const ObjectParameter& entry, bool hasRectangle) const
{
    UpdateParam(entry.DsLayoutParamDsImage);
    UpdateParam(entry.DsLayoutParamDsSolid);
    UpdateParam(entry.DsLayoutParamDsText);
    UpdateParam(entry.DsLayoutParamDsSpriteRenderer);
    // The changer's own record would set its LayoutName in the middle of the change that is under
    // way.
    if (!entry.IsSelf)
        UpdateParam(entry.DsLayoutParamDsLayoutChanger);
    if (hasRectangle)
        UpdateParam(entry.DsLayoutParamRectTransform);
    else
        UpdateParam(entry.DsLayoutParamTransform);
    UpdateParam(entry.DsLayoutParamCanvasGroup);
    UpdateParam(entry.DsLayoutParamLayoutGroup);
    UpdateParam(entry.DsLayoutParamGridLayoutGroup);
    UpdateParam(entry.DsLayoutParamAspectRatioFitter);
    UpdateParam(entry.DsLayoutParamContentSizeFitter);
    UpdateParam(entry.DsLayoutParamCanvas);
    UpdateParam(entry.DsLayoutParamLayoutElement);
}

void DsLayoutChanger::PutBack(const DsLayoutParamRectTransform& original) const
{
    Rectangle& place = *original.Param;
    if (IgnorePosition)
        place.SetAnchoredPosition(original.AnchoredPosition);
    if (IgnoreRotation)
        Owner().SetLocalAngles(original.LocalEulerAngles);
    if (IgnoreScale)
        Owner().SetLocalScale(original.Scale);
    // glm::mix takes the second value where the flag is true. With only IgnoreWidth set, a present
    // size of (200, 80) and an original of (120, 40) give (120, 80).
    const glm::bvec2 keeps{IgnoreWidth, IgnoreHeight};
    place.SetSizeDelta(glm::mix(place.SizeDelta(), original.SizeDelta, keeps));
    place.SetAskedSize(glm::mix(place.AskedSize(), original.SizeInGroup, keeps));
    place.SetAnchors(original.AnchorMin, original.AnchorMax);
    place.SetPivot(original.Pivot);
}

// Not a plain question: it sets IsSelf and applies button presets, so each call for an entry has
// effects. GetFilteredList has them too.
bool DsLayoutChanger::IsEligible(ObjectParameter& entry, const ConfigParameters& layout) const
{
    if (!entry.Obj)
        return false;
    const SceneObject& object = *entry.Obj;
    entry.IsSelf = &object == &Owner();
    if ((entry.IsSelf && !UpdateSelf) || IsIgnored(object, layout))
        return false;
    // An entry whose button took its preset is finished here. Its Active flag and other records
    // are not used.
    if (!entry.IsSelf && UpdateParam(entry.DsLayoutParamDsButton))
        return false;
    // What stands below another changer belongs to that one's layouts.
    const ObjectRef<DsLayoutChanger> nearest = object.FindAbove<DsLayoutChanger>();
    // An object with a changer of its own may still be touched from outside, unless that changer
    // forbids it. If Panel has one and Label stands below Panel, an outer layout reaches Panel but
    // not Label.
    if (nearest && &nearest->Owner() == &object)
        return !nearest->IgnoreByParentDsLayoutChanger;
    return !nearest || nearest.Get() == this;
}

std::vector<std::string> DsLayoutChanger::GetLayoutNameList() const
{
    // Names are known even while the text is unread, so a DsLayoutHelper can check them whether or
    // not this changer has read its layouts yet.
    return UnreadLayouts ? UnreadLayouts->Names() : Select(ConfigParameterList, &ConfigParameters::LayoutName);
}

bool DsLayoutChanger::HasLayoutName(std::string_view layoutName) const
{
    return Contains(GetLayoutNameList(), layoutName);
}

std::optional<DsLayoutConfigParameters> DsLayoutChanger::GetConfigParameterByLayoutName(std::string_view layoutName)
{
    ConfigParameters* const layout = FindBy(ConfigParameterList, &ConfigParameters::LayoutName, layoutName);
    if (!layout) {
        DsLogger::DsLogError(*this, fmt::format("No layout name: {}", layoutName));
        return std::nullopt;
    }
    LayoutName = layout->LayoutName;
    // Filled by position, so the order must match the fields of DsLayoutConfigParameters. Swapped
    // flags would still compile.
    return {{UpdateSelf, IgnorePosition, IgnoreRotation, IgnoreScale, IgnoreWidth, IgnoreHeight, GetFilteredList(*layout)}};
}

std::vector<ObjectParameter> DsLayoutChanger::GetFilteredList(ConfigParameters& layout)
{
    std::vector<ObjectParameter> eligible;
    for (ObjectParameter& entry : layout.ObjectParameterList)
        if (IsEligible(entry, layout))
            eligible.push_back(entry);
    return eligible;
}

void DsLayoutChanger::AddToConfigParameterList(ConfigParameters layout)
{
    // Replacing in place keeps the positions of all layouts, which the presets of a DsLayoutHelper
    // refer to.
    if (ConfigParameters* const known = FindBy(ConfigParameterList, &ConfigParameters::LayoutName, layout.LayoutName))
        *known = std::move(layout);
    else
        ConfigParameterList.push_back(std::move(layout));
}

void DsLayoutChanger::DeleteFromConfigParameterList(std::string_view layoutName)
{
    const auto found = std::ranges::find(ConfigParameterList, layoutName, &ConfigParameters::LayoutName);
    // Later layouts move down by one: after the first of three is erased, index 1 means what index
    // 2 meant before.
    if (found != ConfigParameterList.end())
        ConfigParameterList.erase(found);
}

void DsLayoutChanger::RenameLayout(std::string newLayoutName, int layoutIndex)
{
    const std::string& oldName = At(ConfigParameterList, layoutIndex).LayoutName;
    FindBy(ConfigParameterList, &ConfigParameters::LayoutName, oldName)->LayoutName = std::move(newLayoutName);
}

bool DsLayoutChanger::HasLayout() const
{
    return !ConfigParameterList.empty();
}

bool DsLayoutChanger::HasConfigParameter() const
{
    return ConfigParameterList.size() > 1;
}

std::vector<ObjectParameter> DsLayoutChanger::GetObjectParameterList() const
{
    return HasLayout() ? ConfigParameterList.front().ObjectParameterList : std::vector<ObjectParameter>();
}

void DsLayoutChanger::Reset()
{
    IgnorePosition = IgnoreRotation = IgnoreScale = IgnoreWidth = IgnoreHeight = true;
}

bool DsLayoutChanger::HasObject(const SceneObject& object) const
{
    // Looks only at layouts that have been read, not at those still in UnreadLayouts.
    return FindFirst(ConfigParameterList, [&](const ConfigParameters& layout) { return Lists(layout, object); });
}

} // namespace Kwex::Tamber

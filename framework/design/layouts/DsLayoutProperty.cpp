/*
 * Copies an object's active state, rectangle, linear group and layout element into a snapshot, and
 * writes them to the same object or another. The parameter records do the copying, and WriteTo
 * points them at the target first.
 */
#include "framework/design/layouts/DsLayoutProperty.h"

#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LinearGroup.h"
#include "engine/canvas/Rectangle.h"

namespace Kwex::Tamber {

// Works on a copy of the record, so the snapshot keeps its own component. If the target has none,
// nothing is written.
template <class Record>
static void WriteTo(Record record, ObjectRef<typename Record::Target> component)
{
    record.Param = component;
    record.UpdateParam();
}

void DsLayoutProperty::Describe(TypeBuilder<DsLayoutProperty>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.DsLayoutProperty");
    type.Member("Id", &DsLayoutProperty::Id);
    type.Member("Enabled", &DsLayoutProperty::Enabled);
    type.Member("PropertyTransform", &DsLayoutProperty::PropertyTransform);
    type.Member("HasLayoutGroupProperty", &DsLayoutProperty::HasLayoutGroupProperty);
    type.Member("PropertyLayoutGroup", &DsLayoutProperty::PropertyLayoutGroup);
    type.Member("HasLayoutElementProperty", &DsLayoutProperty::HasLayoutElementProperty);
    type.Member("PropertyLayoutElement", &DsLayoutProperty::PropertyLayoutElement);
}

void DsLayoutProperty::SaveObjectProperty(Rectangle& rectTransform, std::string id)
{
    const SceneObject& object = rectTransform.Owner();
    Id = std::move(id);
    Enabled = object.IsActiveSelf();
    PropertyTransform.SaveParam(rectTransform);

    const ObjectRef<LayoutGroup> group = object.Find<LayoutGroup>();
    // A group that is not running counts as none, so it is switched off on the target.
    HasLayoutGroupProperty = group && group->IsRunning();
    PropertyLayoutGroup.reset();
    // For another kind of group only its presence is kept: the target's group is switched on and
    // its values stay.
    if (HasLayoutGroupProperty && group.As<LinearGroup>()) {
        PropertyLayoutGroup = DsLayoutParamLayoutGroup();
        PropertyLayoutGroup->SaveParam(group.As<LinearGroup>());
    }
    if (const ObjectRef<LayoutElement> element = object.Find<LayoutElement>()) {
        HasLayoutElementProperty = true;
        PropertyLayoutElement.SaveParam(element);
    }
}

void DsLayoutProperty::SetObjectProperty(Rectangle& rectTransform, bool isMainObj) const
{
    SceneObject& object = rectTransform.Owner();
    object.SetActive(Enabled);
    // Also ends here when the object itself is switched on but something above it is not.
    if (!object.IsActive())
        return;
    if (const ObjectRef<LayoutGroup> group = object.Find<LayoutGroup>())
        group->SetEnabled(HasLayoutGroupProperty);
    if (PropertyLayoutGroup)
        WriteTo(*PropertyLayoutGroup, object.Find<LinearGroup>());
    if (HasLayoutElementProperty)
        WriteTo(PropertyLayoutElement, object.Find<LayoutElement>());
    if (!isMainObj)
        WriteTo(PropertyTransform, rectTransform);
}

} // namespace Kwex::Tamber

/*
 * Matches an icon's parts with the records that say how they should look.
 * `FindVoraFxCustomizeBaseList` collects the parts, `GetPropertyList` reads their looks into
 * records, and `SetupByPropertiesList` hands records back by name. `SetupOnInstance` passes the
 * call on to each part.
 */
#include "framework/effects/flying/VoraFxUfoCustomizer.h"

#include "engine/base/TypeBuilder.h"
#include "engine/objects/SceneObject.h"
#include "framework/logging/Log.h"
#include "framework/utilities/TextForms.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

void VoraFxUfoCustomizer::Describe(TypeBuilder<VoraFxUfoCustomizer>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Core.VoraFxUfoCustomizer");
    type.Member("VoraFxCustomizeBaseList", &VoraFxUfoCustomizer::VoraFxCustomizeBaseList);
    type.Member("Customize", &VoraFxUfoCustomizer::Customize);
    type.Member("VoraFxCustomizePropertiesList", &VoraFxUfoCustomizer::VoraFxCustomizePropertiesList);
}

bool VoraFxUfoCustomizer::CheckChange(
    const std::vector<VoraFxCustomizeProperties>* fromList, const std::vector<VoraFxCustomizeProperties>* toList)
{
    Log::I(fmt::format("{} - {}", FlagText(!fromList), FlagText(!toList)));
    // Only presence and length are compared. Two lists of three records with different contents
    // count as unchanged, as do two nulls; one null against a list is a change.
    return fromList && toList ? fromList->size() != toList->size() : fromList != toList;
}

void VoraFxUfoCustomizer::SetupByPropertiesList(const std::vector<VoraFxCustomizeProperties>& list) const
{
    // Parts that share a name all get the record, and a record whose name fits no part has no
    // effect.
    for (const ObjectRef<VoraFxCustomizeBase>& part : VoraFxCustomizeBaseList)
        for (const VoraFxCustomizeProperties& properties : list)
            if (properties.Name == part->Name)
                part->CustomizeProperties(properties);
}

void VoraFxUfoCustomizer::SetupOnInstance() const
{
    for (const ObjectRef<VoraFxCustomizeBase>& part : VoraFxCustomizeBaseList)
        part->SetupOnInstance();
}

void VoraFxUfoCustomizer::FindVoraFxCustomizeBaseList(const SceneObject& root)
{
    VoraFxCustomizeBaseList = root.FindAllBelow<VoraFxCustomizeBase>(Inactive::Include);
    // Keeps a part only if it is the one that `Find` gives for its object, so an object with two
    // parts is listed once.
    std::erase_if(VoraFxCustomizeBaseList,
        [](const ObjectRef<VoraFxCustomizeBase>& part) { return part != part->Owner().Find<VoraFxCustomizeBase>(); });
}

std::vector<VoraFxCustomizeProperties> VoraFxUfoCustomizer::GetPropertyList() const
{
    std::vector<VoraFxCustomizeProperties> list;
    for (const ObjectRef<VoraFxCustomizeBase>& part : VoraFxCustomizeBaseList)
        if (part)
            part->SetProperties(list.emplace_back());
    return list;
}

} // namespace Kwex::Tamber

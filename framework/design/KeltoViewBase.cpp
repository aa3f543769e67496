/*
 * Tells the type system which fields the toolkit's view and asset bases have, each under a fixed
 * name. An item view names KeltoViewBase as its base and so doesn't repeat the headings;
 * KeltoSoBase is no component and lists its own name and id.
 */
#include "framework/design/KeltoViewBase.h"

namespace Kwex::Tamber {

void KeltoViewBase::Describe(TypeBuilder<KeltoViewBase>& type)
{
    type.Name("Kwex.Tamber.Kelto.KeltoViewBase");
    type.Base<Component>();
    type.Member("InspectorTitle", &KeltoViewBase::InspectorTitle);
    type.Member("InspectorSubTitle", &KeltoViewBase::InspectorSubTitle);
}

void KeltoUItemViewBase::Describe(TypeBuilder<KeltoUItemViewBase>& type)
{
    type.Name("Kwex.Tamber.Kelto.KeltoUItemViewBase");
    type.Base<KeltoViewBase>();
    type.Member("ItemName", &KeltoUItemViewBase::ItemName);
    type.Member("Id", &KeltoUItemViewBase::Id);
}

void KeltoSoBase::Describe(TypeBuilder<KeltoSoBase>& type)
{
    type.Name("Kwex.Tamber.Kelto.KeltoSoBase");
    type.Member("ItemName", &KeltoSoBase::ItemName);
    type.Member("Id", &KeltoSoBase::Id);
}

} // namespace Kwex::Tamber

/*
 * Describes the marker whose two flags DsLayoutChanger asks for before it lets a layout touch an
 * object.
 */
#include "framework/design/layouts/DsLayoutIgnore.h"

namespace Kwex::Tamber {

void DsLayoutIgnore::Describe(TypeBuilder<DsLayoutIgnore>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsLayoutIgnore");
    type.Base<Component>();
    type.Member("IgnoreSelf", &DsLayoutIgnore::IgnoreSelf);
    type.Member("IgnoreChildren", &DsLayoutIgnore::IgnoreChildren);
}
LIST_TYPE(DsLayoutIgnore);

} // namespace Kwex::Tamber

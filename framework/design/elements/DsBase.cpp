/*
 * Gives an element its look on creation, if the manager's switch allows it. UpdateDesign doesn't
 * ask that switch.
 */
#include "framework/design/elements/DsBase.h"

#include "framework/design/presets/DesignSystemManager.h"

namespace Kwex::Tamber {

void DsElement::UpdateOnAwake()
{
    if (DesignSystemManager::Current().UpdateOnAwake)
        CheckAndUpdate();
}

void DsBase::Describe(TypeBuilder<DsBase>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsBase");
    type.Base<Component>();
}

} // namespace Kwex::Tamber

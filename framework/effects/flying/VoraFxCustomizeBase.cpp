/*
 * Holds what customisable icon parts share: a name, the inspector's titles and the last look
 * applied.
 */
#include "framework/effects/flying/VoraFxCustomizeBase.h"

#include "engine/base/TypeBuilder.h"

namespace Kwex::Tamber {

void VoraFxCustomizeBase::Describe(TypeBuilder<VoraFxCustomizeBase>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.Customize.Components.VoraFxCustomizeBase");
    type.Base<KeltoViewBase>();
    type.Member("Name", &VoraFxCustomizeBase::Name);
}

// The name is only a starting value, since the member is public and registered.
VoraFxCustomizeBase::VoraFxCustomizeBase(std::string usualName, std::string inspectorSubTitle) : Name(std::move(usualName))
{
    InspectorTitle = "Vora Fx Customizer";
    InspectorSubTitle = std::move(inspectorSubTitle);
}

// The record must be stored before the hook runs: `UpdateProperties` takes no argument, so an
// override finds the new look only in the member.
void VoraFxCustomizeBase::CustomizeProperties(const Tamber::VoraFxCustomizeProperties& properties)
{
    VoraFxCustomizeProperties = properties;
    UpdateProperties();
}

} // namespace Kwex::Tamber

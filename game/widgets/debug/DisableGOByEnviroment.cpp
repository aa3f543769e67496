/*
 * Once its object is created, the component checks one of three flags and, where that flag is off,
 * switches the object off or destroys it, as DisableStrategy says.
 */
#include "game/widgets/debug/DisableGOByEnviroment.h"

#include "engine/objects/SceneObject.h"
#include "framework/settings/BuildKind.h"
#include "framework/settings/DeveloperTools.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<DisableMode>& type)
{
    type.Name("Kwex.Valdor.Debug.DisableMode");
    type.Value<DisableMode::Disable>();
    type.Value<DisableMode::Destroy>();
}

void DisableGOByEnviroment::Describe(TypeBuilder<DisableGOByEnviroment>& type)
{
    type.Name("Kwex.Valdor.Debug.DisableGOByEnviroment");
    type.Base<Component>();
    type.Member("AvailableOnDev", &DisableGOByEnviroment::AvailableOnDev);
    type.Member("AvailableOnHom", &DisableGOByEnviroment::AvailableOnHom);
    type.Member("AvailableOnPrd", &DisableGOByEnviroment::AvailableOnPrd);
    type.Member("DisableStrategy", &DisableGOByEnviroment::DisableStrategy);
}
LIST_TYPE(DisableGOByEnviroment);

void DisableGOByEnviroment::OnCreated()
{
    // The kind of build counts only while the developer tools are on. A staging build with them on
    // goes by AvailableOnHom, but with them off by AvailableOnPrd. All three flags start as false,
    // so an object with none set is taken out everywhere.
    const bool isAvailableWithTools = ThisBuild == BuildKind::Staging ? AvailableOnHom : AvailableOnDev;
    if (!(DeveloperTools::AreOn() ? isAvailableWithTools : AvailableOnPrd))
        DisableThis();
}

void DisableGOByEnviroment::DisableThis()
{
    if (DisableStrategy == DisableMode::Destroy)
        Owner().Destroy();
    else
        Owner().SetActive(false);
}

} // namespace Kwex::Valdor

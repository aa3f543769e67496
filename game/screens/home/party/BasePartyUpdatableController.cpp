#include "game/screens/home/party/BasePartyUpdatableController.h"

namespace Kwex::Valdor {

void BasePartyUpdatableController::Describe(TypeBuilder<BasePartyUpdatableController>& type)
{
    type.Name("Kwex.Valdor.Controller.Home.BasePartyUpdatableController");
    type.Base<Component>();
}

} // namespace Kwex::Valdor

#include "game/pawns/looks/FootstepReceiver.h"

#include "game/pawns/looks/PawnVfxController.h"

namespace Kwex::Valdor {

void FootstepReceiver::Describe(TypeBuilder<FootstepReceiver>& type)
{
    type.Name("Kwex.Valdor.FootstepReceiver");
    type.Base<Component>();
    type.Method("Footstep", &FootstepReceiver::Footstep);
}
LIST_TYPE(FootstepReceiver);

void FootstepReceiver::Init(PawnVfxController& vfxController)
{
    VfxController = vfxController;
}

void FootstepReceiver::Footstep(int foot)
{
    if (VfxController)
        VfxController->PlayFootstep(foot);
}

} // namespace Kwex::Valdor

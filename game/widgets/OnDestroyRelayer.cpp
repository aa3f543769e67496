/*
 * Registers the component; its events are raised straight from the life cycle overrides in the
 * header.
 */
#include "game/widgets/OnDestroyRelayer.h"

namespace Kwex::Valdor {

void OnDestroyRelayer::Describe(TypeBuilder<OnDestroyRelayer>& type)
{
    type.Name("Kwex.Valdor.Controller.OnDestroyRelayer");
    type.Base<Component>();
}
LIST_TYPE(OnDestroyRelayer);

} // namespace Kwex::Valdor

#include "game/pawns/bots/IDynamicAnswer.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void IDynamicAnswer::Describe(Orbis::TypeBuilder<IDynamicAnswer>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.IDynamicAnswer");
    type.Base<Component>();
}

} // namespace Kwex::Valdor

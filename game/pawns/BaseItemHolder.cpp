#include "game/pawns/BaseItemHolder.h"

namespace Kwex::Valdor {

void BaseItemHolder::Describe(TypeBuilder<BaseItemHolder>& type)
{
    type.Name("Kwex.Valdor.BaseItemHolder");
    type.Base<Component>();
}

} // namespace Kwex::Valdor

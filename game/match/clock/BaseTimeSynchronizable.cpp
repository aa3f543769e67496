/*
 * Registers the base of all clock followers under its name, as a Component.
 */
#include "game/match/clock/BaseTimeSynchronizable.h"

namespace Kwex::Valdor {

void BaseTimeSynchronizable::Describe(TypeBuilder<BaseTimeSynchronizable>& type)
{
    type.Name("Kwex.Valdor.BaseTimeSynchronizable");
    type.Base<Component>();
}

} // namespace Kwex::Valdor

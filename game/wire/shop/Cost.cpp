/*
 * Registers the wire cost and copies its three values unchanged into the domain cost.
 */
#include "game/wire/shop/Cost.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor::Wire {

void Cost::Describe(TypeBuilder<Cost>& type)
{
    type.Name("Kwex.Valdor.Wire.Cost");
    type.Member("Type", &Cost::Type);
    type.Member("Value", &Cost::Value);
    type.Member("Offer", &Cost::Offer);
}

Valdor::Cost Cost::ToDomain() const
{
    // Filled by position; Value and Offer are both ints, so only their order tells them apart.
    return {Type, Value, Offer};
}

} // namespace Kwex::Valdor::Wire

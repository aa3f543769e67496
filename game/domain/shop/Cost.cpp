/*
 * Names the cost types and builds a cost, refusing a negative value or offer. Both may be 0, and
 * neither is compared with the other.
 */
#include "game/domain/shop/Cost.h"

#include "engine/base/Require.h"
#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<CostType>& type)
{
    type.Name("Kwex.Valdor.CostType");
    type.Value<CostType::Unknown>();
    type.Value<CostType::Coins>();
    type.Value<CostType::Gems>();
}

Cost::Cost(CostType type, int value, int offer)
    : Type(type), Value(Require::NotNegative(value, "value")), Offer(Require::NotNegative(offer, "offer"))
{
}

} // namespace Kwex::Valdor

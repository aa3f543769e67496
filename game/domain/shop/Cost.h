#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

enum class CostType { Unknown = 0, Coins = 10, Gems = 20 };
void Describe(TypeBuilder<CostType>& type);

struct Cost {
    Cost() = default;
    Cost(CostType type, int value, int offer);

    CostType Type = CostType::Unknown;
    int Value = 0; // shown as the former price where it differs
    int Offer = 0; // what is charged
};
using ICost = Cost;

} // namespace Kwex::Valdor

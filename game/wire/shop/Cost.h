/*
 * Holds a price as it stands on the wire, with Unknown as its type until one is read.
 */
#pragma once
#include "game/domain/shop/Cost.h"
#include "game/wire/Shape.h"

namespace Kwex::Valdor::Wire {

struct Cost {
    static void Describe(TypeBuilder<Cost>& type);

    Valdor::Cost ToDomain() const;

    CostType Type = CostType::Unknown;
    int Value = 0;
    int Offer = 0;
};

} // namespace Kwex::Valdor::Wire

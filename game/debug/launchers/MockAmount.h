#pragma once
#include "engine/base/Type.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Coins, cards or points in a launcher's scene file. A negative number is refused there, with its place, and not at the tap.
struct MockAmount {
    static void Describe(TypeBuilder<MockAmount>& type);

    operator int() const { return Value; }

    int Value = 0;
};

} // namespace Kwex::Valdor

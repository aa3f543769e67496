#pragma once
#include "engine/base/Type.h"
#include "game/Valdor.h"

#include <vector>

namespace Kwex::Valdor {

/// The sweet on a door. The names are also those of a hint slot's layouts.
enum class DoorType { Lollipop, Donut, CandyCane, IceCream };
void Describe(TypeBuilder<DoorType>& type);

struct WallSet {
    bool operator==(const WallSet&) const = default;

    DoorType CorrectDoor{};
    std::vector<DoorType> Doors; ///< from the wall's first slot to its last
};

} // namespace Kwex::Valdor

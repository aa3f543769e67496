#pragma once
#include "game/Valdor.h"

#include <algorithm>

namespace Kwex::Valdor {

/// The element with the least distance, and of equals the first. Null for an empty list.
template <class List, class Distance>
auto* Nearest(List&& list, Distance distance)
{
    const auto found = std::ranges::min_element(list, {}, distance);
    return found == list.end() ? nullptr : &*found;
}

} // namespace Kwex::Valdor

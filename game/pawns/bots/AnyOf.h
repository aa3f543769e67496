#pragma once
#include "engine/base/Random.h"
#include "game/Valdor.h"

#include <vector>

namespace Kwex::Valdor {

/// One by chance; of an empty list, an empty value.
template <class T>
T AnyOf(const std::vector<T>& list)
{
    return list.empty() ? T{} : list[static_cast<std::size_t>(Random::Range(0, static_cast<int>(list.size())))];
}

} // namespace Kwex::Valdor

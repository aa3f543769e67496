#pragma once
#include "engine/base/Random.h"

#include <utility>
#include <vector>

namespace Orbis::Random {

/// Every order is as likely as any other.
template <class T>
void Shuffle(std::vector<T>& items)
{
    for (int left = static_cast<int>(items.size()); left > 1; left--)
        std::swap(items[Range(0, left)], items[left - 1]);
}

} // namespace Orbis::Random

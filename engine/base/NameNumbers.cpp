/*
 * Numbers names from 0 in the order in which they are first asked for. Both functions share one
 * map under one lock, and no entry is removed, so a number keeps its name.
 */
#include "engine/base/NameNumbers.h"

#include <algorithm>
#include <map>
#include <mutex>

namespace Orbis {

namespace {

struct Names {
    std::mutex Lock;
    std::map<std::string, int, std::less<>> Numbers;
};

Names& KnownNames()
{
    static Names names;
    return names;
}

} // namespace

int NumberOfName(std::string_view name)
{
    auto& [lock, numbers] = KnownNames();
    const std::lock_guard guard(lock);
    const auto known = numbers.find(name);
    // The size before the insertion is the next free number.
    return (known != numbers.end() ? known : numbers.emplace(name, int(numbers.size())).first)->second;
}

std::string NameOfNumber(int number)
{
    auto& [lock, numbers] = KnownNames();
    const std::lock_guard guard(lock);
    return std::ranges::find(numbers, number, [](const auto& entry) { return entry.second; })->first;
}

} // namespace Orbis

/*
 * Wraps the searches of the standard library so that a miss gives either null or a thrown error.
 * The Find functions return a pointer into the container, and First, Single and LookUp build on
 * them and turn null into a NotFoundError. What comes back refers to the container's own element,
 * so it lasts only as long as that element stays in place.
 */
#pragma once
#include "engine/base/Errors.h"

#include <algorithm>
#include <iterator>
#include <utility>

// Look-ups in lists and maps whose miss is an error that a boundary can catch, never undefined behaviour.
namespace Orbis {

template <class List, std::integral Index>
auto& At(List& list, Index index)
{
    // Compared by value whatever the signs: with a plain < against an unsigned size, an index of
    // -1 would turn into a huge number. In a list of three, -1 and 3 throw, and 0 to 2 pass.
    if (std::cmp_less(index, 0) || std::cmp_greater_equal(index, std::size(list)))
        throw ArgumentError("The index is outside the list.");
    return list[static_cast<std::size_t>(index)];
}

/// The first match, or null.
template <class List, class Test>
auto* FindFirst(List& list, Test test)
{
    const auto found = std::find_if(std::begin(list), std::end(list), test);
    return found == std::end(list) ? nullptr : &*found;
}

template <class List, class Test>
auto& First(List& list, Test test)
{
    auto* const found = FindFirst(list, test);
    if (!found)
        throw NotFoundError("The list holds no matching element.");
    return *found;
}

template <class List>
auto& First(List& list)
{
    return First(list, [](const auto&) { return true; });
}

template <class List>
auto& Last(List& list)
{
    // Reading through rbegin of an empty list is undefined, so this test must come first.
    if (std::empty(list))
        throw NotFoundError("The list holds no matching element.");
    return *std::rbegin(list);
}

/// The only match, or null; several are an error.
template <class List, class Test>
auto* FindSingle(List& list, Test test)
{
    // Counts through the whole list before searching again, so the test runs more than once on
    // some elements and must answer the same each time.
    if (std::count_if(std::begin(list), std::end(list), test) > 1)
        throw InvalidOperationError("The list holds more than one matching element.");
    return FindFirst(list, test);
}

template <class List, class Test>
auto& Single(List& list, Test test)
{
    auto* const found = FindSingle(list, test);
    if (!found)
        throw NotFoundError("The list holds no matching element.");
    return *found;
}

/// The key's value, or null.
template <class Map, class Key>
auto* FindValue(Map& map, const Key& key)
{
    // Unlike operator[], find adds no entry on a miss, and it works on a const map.
    const auto found = map.find(key);
    return found == map.end() ? nullptr : &found->second;
}

template <class Map, class Key>
auto& LookUp(Map& map, const Key& key)
{
    auto* const found = FindValue(map, key);
    if (!found)
        throw NotFoundError("The key is not in the map.");
    return *found;
}

template <class List, class Value>
bool Contains(const List& list, const Value& value)
{
    return std::find(std::begin(list), std::end(list), value) != std::end(list);
}

} // namespace Orbis

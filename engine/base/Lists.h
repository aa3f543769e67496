#pragma once
#include "engine/base/Checked.h"

#include <functional>
#include <limits>
#include <map>
#include <vector>

// Small questions to lists. Wherever a function is asked for, a pointer to a member will do, also for a list of Refs.
namespace Orbis {

/// The first element whose key equals the value, or null.
template <class List, class Key, class Value>
auto* FindBy(List& list, Key key, const Value& value)
{
    return FindFirst(list, [&](const auto& element) { return std::invoke(key, element) == value; });
}

template <class T, class Test>
std::vector<T> Where(const std::vector<T>& list, Test test)
{
    std::vector<T> matches;
    for (const T& element : list)
        if (std::invoke(test, element))
            matches.push_back(element);
    return matches;
}

template <class T, class Function>
auto Select(const std::vector<T>& list, Function function)
{
    std::vector<std::remove_cvref_t<std::invoke_result_t<Function, const T&>>> results;
    results.reserve(list.size());
    for (const T& element : list)
        results.push_back(std::invoke(function, element));
    return results;
}

/// The place of each key in the list. No two elements may have the same.
template <class T, class Key>
auto ToIndexDictionary(const std::vector<T>& list, Key keySelector)
{
    std::map<std::remove_cvref_t<std::invoke_result_t<Key, const T&>>, int> places;
    for (int place = 0; place < std::ssize(list); ++place)
        if (!places.try_emplace(std::invoke(keySelector, list[place]), place).second)
            throw ArgumentError("Two elements of the list have the same key.");
    return places;
}

/// Of whole numbers, or of flags to count them. Stops at the ends of int.
template <class List, class Function>
int Sum(const List& list, Function function)
{
    std::int64_t sum = 0;
    for (const auto& element : list)
        sum += std::invoke(function, element);
    return static_cast<int>(std::clamp<std::int64_t>(sum, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

/// Lowest key first; equals keep their order. For short lists.
template <class T, class Key>
void SortBy(std::vector<T>& list, Key key)
{
    const auto isBefore = [&](const T& a, const T& b) { return std::invoke(key, a) < std::invoke(key, b); };
    for (auto next = list.begin(); next != list.end(); ++next)
        std::rotate(std::upper_bound(list.begin(), next, *next, isBefore), next, next + 1);
}

/// Empties it before its elements are destroyed: a destructor that calls back finds none, where `clear` would be at work.
template <class Container>
void DropAll(Container& container)
{
    (void)std::exchange(container, {});
}

/// Takes the first element out of a short list.
template <class T>
T Dequeue(std::vector<T>& queue)
{
    if (queue.empty())
        throw InvalidOperationError("The queue is empty.");
    T first = std::move(queue.front());
    queue.erase(queue.begin());
    return first;
}

} // namespace Orbis

#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Guid.h"

#include <boost/json.hpp>

#include <algorithm>

// What nearly every file of the backend speaks of.
namespace Kwex::Backend {

namespace json = boost::json;
using Orbis::DateTime;
using Orbis::Guid;
using Orbis::TimeSpan;

template <class Items, class Item>
bool Contains(const Items& items, const Item& item)
{
    return std::ranges::find(items, item) != items.end();
}

/// The first item whose key is the wanted one, or null.
template <class Items, class Key, class Wanted>
auto* FindBy(Items& items, Key key, const Wanted& wanted)
{
    const auto found = std::ranges::find_if(items, [&](const auto& item) { return std::invoke(key, item) == wanted; });
    return found == std::ranges::end(items) ? nullptr : &*found;
}

template <class Items, class Describe>
json::array ArrayOf(const Items& items, Describe describe)
{
    json::array array;
    for (const auto& item : items)
        array.emplace_back(describe(item));
    return array;
}

} // namespace Kwex::Backend

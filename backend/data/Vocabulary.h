#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Guid.h"
#include "engine/base/Lists.h"

#include <boost/json.hpp>

// What nearly every file of the backend speaks of.
namespace Kwex::Backend {

namespace json = boost::json;
using Orbis::Contains;
using Orbis::DateTime;
using Orbis::FindBy;
using Orbis::Guid;
using Orbis::TimeSpan;

template <class Items, class Describe>
json::array ArrayOf(const Items& items, Describe describe)
{
    json::array array;
    for (const auto& item : items)
        array.emplace_back(describe(item));
    return array;
}

} // namespace Kwex::Backend

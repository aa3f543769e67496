#pragma once
#include "engine/base/Authored.h"

#include <map>

namespace Orbis {

/// Things by name, gathered from several files.
using NamedTexts = std::map<std::string, Authored, std::less<>>;

/// Adds the members of an object. A name given twice is refused, with both places.
inline void AddNamed(NamedTexts& all, const Authored& object)
{
    for (const auto& [name, text] : object.Members())
        if (const auto [first, isNew] = all.emplace(name, text); !isNew)
            text.Fail("a name of its own", name + ", which stands at " + first->second.Place() + " too");
}

} // namespace Orbis

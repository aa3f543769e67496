#pragma once
#include "engine/base/CodeName.h"
#include "engine/base/Errors.h"
#include "framework/Tamber.h"

#include <typeindex>
#include <unordered_map>

namespace Kwex::Tamber {

/// One entry for each type.
template <class Entry>
class Registry {
public:
    /// Throws ArgumentError where the type has one already; that one stays.
    void Add(const std::type_info& type, Entry entry)
    {
        if (!Entries.try_emplace(type, std::move(entry)).second)
            throw ArgumentError(CodeNameOf(type) + " is registered already.");
    }

    /// Null where there is none.
    const Entry* Find(const std::type_info& type) const
    {
        const auto found = Entries.find(type);
        return found == Entries.end() ? nullptr : &found->second;
    }

    const Entry& Get(const std::type_info& type) const
    {
        const Entry* const found = Find(type);
        if (!found)
            throw NotFoundError(CodeNameOf(type) + " is not registered.");
        return *found;
    }

    /// Empty before the first entry's destructor runs, which may come back here.
    void Clear()
    {
        decltype(Entries) parting;
        parting.swap(Entries);
    }

private:
    std::unordered_map<std::type_index, Entry> Entries;
};

} // namespace Kwex::Tamber

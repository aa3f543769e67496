/*
 * Collects type descriptions and finds them by full name, short name or C++ type. ListTypes only
 * queues getters; AddListed later calls each one and hands the result to Add, which enters the
 * same pointer in the indexes that Find and Of read. The maps hold pointers and views of names, so
 * a Type has to outlive the registry.
 */
#include "engine/base/TypeRegistry.h"

#include <fmt/format.h>

namespace Orbis {

// A static inside the function is built on first use, so static initialisers can add to it in
// whatever order they run.
static std::vector<TypeGetter>& ListedTypes()
{
    static std::vector<TypeGetter> listed;
    return listed;
}

bool ListTypes(std::initializer_list<TypeGetter> types)
{
    ListedTypes().insert(ListedTypes().end(), types);
    return true;
}

void TypeRegistry::AddListed()
{
    for (const TypeGetter type : ListedTypes())
        Add(type());
}

void TypeRegistry::Add(const Type& type)
{
    // A taken name leaves the old entry in place. The same Type again changes nothing; another
    // Type of that name throws before the other indexes are touched.
    const auto [known, isNew] = ByName.emplace(type.Name, &type);
    if (known->second != &type)
        throw InvalidOperationError(fmt::format("Two types are named {}: give one another name in its Describe.", type.Name));
    if (!isNew)
        return;
    InOrder.push_back(&type);
    ByShortName.emplace(type.ShortName(), &type);
    ById.emplace(*type.Id, &type);
}

const Type* TypeRegistry::Find(std::string_view name, const Type* base) const
{
    const auto fits = [base](const Type* type) { return !base || type->Is(*base); };
    if (const auto found = ByName.find(name); found != ByName.end())
        return fits(found->second) ? found->second : nullptr;
    const Type* only = nullptr;
    // The exchange yields what was found before: null at the first fit, so the search goes on, and
    // non-null at the second, which makes the short name ambiguous.
    for (auto [candidate, end] = ByShortName.equal_range(name); candidate != end; ++candidate)
        if (fits(candidate->second) && std::exchange(only, candidate->second))
            return nullptr;
    return only;
}

const Type* TypeRegistry::Of(const std::type_info& id) const
{
    const auto found = ById.find(id);
    return found == ById.end() ? nullptr : found->second;
}

} // namespace Orbis

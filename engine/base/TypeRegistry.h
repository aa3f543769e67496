#pragma once
#include "engine/base/Type.h"

#include <typeindex>
#include <unordered_map>

namespace Orbis {

/// The types that data can name. Filled at the start; after that any thread may read it.
class TypeRegistry {
public:
    template <class... T>
    void Add()
    {
        (Add(TypeOf<T>()), ...);
    }
    void Add(const Type& type);

    /// All that this program has a LIST_TYPE for.
    void AddListed();

    /// By full name, or by short name among those that are a `base`. Null if there is none, or more than one.
    const Type* Find(std::string_view name, const Type* base = nullptr) const;

    /// The type that an instance was made of; null if that was never added.
    const Type* Of(const Shared& instance) const { return Of(typeid(instance)); }
    const Type* Of(const std::type_info& id) const;

    const std::vector<const Type*>& All() const { return InOrder; }

private:
    std::vector<const Type*> InOrder;
    std::unordered_map<std::string_view, const Type*> ByName;
    std::unordered_multimap<std::string_view, const Type*> ByShortName;
    std::unordered_map<std::type_index, const Type*> ById;
};

} // namespace Orbis

#pragma once
#include "engine/objects/Component.h"
#include "framework/Tamber.h"

#include <typeinfo>

namespace Kwex::Tamber {

/// Marks a component that there is one of, below the application object.
class IManager {
public:
    virtual ~IManager() = default;
};

/// Finds managers by the class they were registered under.
class IManagerProvider {
public:
    virtual ~IManagerProvider() = default;

    template <std::derived_from<IManager> T>
    ObjectRef<T> GetManager() const
    {
        return GetManager(typeid(T)).template As<T>();
    }

    /// Throws NotFoundError where there is none.
    virtual ObjectRef<Component> GetManager(const std::type_info& type) const = 0;
};

} // namespace Kwex::Tamber

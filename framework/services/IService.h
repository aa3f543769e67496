#pragma once
#include "engine/base/Ref.h"
#include "framework/Tamber.h"

#include <typeinfo>

namespace Kwex::Tamber {

/// What the application's registry holds. A service's interface derives from it virtually.
class IService {
public:
    virtual ~IService() = default;
};

/// Marks what the boot list may ask for.
class IBootable {
public:
    virtual ~IBootable() = default;
};

/// A registered service or plug-in manager that wants to hear when the application goes.
class IShutdownListener {
public:
    virtual ~IShutdownListener() = default;
    virtual void Shutdown() = 0;
};

/// Wraps one of the platform's plug-ins. Services ask for it by its interface, which derives from this.
class IPluginManager {
public:
    virtual ~IPluginManager() = default;
    virtual bool Supported() const = 0;
};

/// Finds services by the interface they were registered under. Ask when you need one: the registry is complete only after
/// the start-up.
class IServiceProvider {
public:
    virtual ~IServiceProvider() = default;

    template <std::derived_from<IService> T>
    Ref<T> GetService() const
    {
        return GetService(typeid(T)).template As<T>();
    }

    /// Throws where there is none.
    virtual Ref<IService> GetService(const std::type_info& type) const = 0;
};

} // namespace Kwex::Tamber

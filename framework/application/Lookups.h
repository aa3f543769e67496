#pragma once
#include "framework/application/BaseApplication.h"

// What the running application holds, from anywhere on the main thread. They throw where no application runs.
namespace Kwex::Tamber {

template <class T>
Ref<T> GetService()
{
    return BaseApplication::Instance()->GetService<T>();
}

template <class T>
ObjectRef<T> GetManager()
{
    return BaseApplication::Instance()->GetManager<T>();
}

template <class T>
ObjectRef<T> GetPersistentObject()
{
    return BaseApplication::Instance()->GetPersistentObject<T>();
}

} // namespace Kwex::Tamber

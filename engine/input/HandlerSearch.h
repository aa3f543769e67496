#pragma once
#include "engine/base/Console.h"
#include "engine/objects/SceneObject.h"

// How events find their handlers; for the event system's own files.
namespace Orbis {

/// The object's running components of that interface. A copy: a handler may add and destroy components.
template <class Handler>
std::vector<ObjectRef<Component>> HandlersOn(ObjectRef<SceneObject> object)
{
    std::vector<ObjectRef<Component>> handlers;
    if (object)
        for (const Ref<Component>& component : object->Components())
            if (dynamic_cast<Handler*>(component.Get()) && component->IsRunning())
                handlers.emplace_back(*component);
    return handlers;
}

/// The object itself or its nearest ancestor with a running handler that `accepts`.
template <class Handler, class Condition>
ObjectRef<SceneObject> FindHandling(ObjectRef<SceneObject> object, Condition accepts)
{
    for (; object; object = object->Parent())
        for (const ObjectRef<Component>& component : HandlersOn<Handler>(object))
            if (component && accepts(dynamic_cast<Handler&>(*component)))
                return object;
    return nullptr;
}

template <class Handler>
ObjectRef<SceneObject> FindHandling(ObjectRef<SceneObject> object)
{
    return FindHandling<Handler>(object, [](const Handler&) { return true; });
}

/// Calls all handlers on the object. What one throws is reported, and the others run.
template <class Handler, class Call, class... Arguments>
void Tell(ObjectRef<SceneObject> object, Call call, Arguments&&... arguments)
{
    for (const ObjectRef<Component>& component : HandlersOn<Handler>(object))
        if (component && component->IsRunning())
            Guard([&] { std::invoke(call, dynamic_cast<Handler&>(*component), arguments...); });
}

} // namespace Orbis

#pragma once
#include "realtime/entities/Entity.h"

namespace Kwex::Realtime {

/// A record on an entity. Its questions about components are its entity's.
class BaseComponent : public Orbis::Shared {
public:
    /// Throws once the component is destroyed.
    Realtime::Entity& Entity() const
    {
        if (!Holder)
            Orbis::ThrowNullReference();
        return *Holder;
    }

    template <class T>
    T* TryGetComponent() const
    {
        return Entity().TryGetComponent<T>();
    }

    template <class T>
    bool HasComponent() const
    {
        return Entity().HasComponent<T>();
    }

    template <class T>
    T& GetComponent() const
    {
        return Entity().GetComponent<T>();
    }

    template <class T>
    T& AddComponent() const
    {
        return Entity().AddComponent<T>();
    }

    void Destroy() { Entity().LiveRegistry().DestroyComponent(*this); }

protected:
    /// The place to clear what the next owner must not inherit.
    virtual void OnDestroy() {}

private:
    friend class EcsRegistry;

    Realtime::Entity* Holder = nullptr;
    const ComponentClass* Class = nullptr;
};

} // namespace Kwex::Realtime

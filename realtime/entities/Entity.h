#pragma once
#include "realtime/entities/EcsRegistry.h"

namespace Kwex::Realtime {

/// A numbered thing with at most one component of each class. Once destroyed, it throws at every question about them.
class Entity final : public Orbis::Shared {
public:
    std::uint32_t Id() const { return Number; }
    bool IsAlive() const { return Registry != nullptr; }

    template <class T>
    T* TryGetComponent() const
    {
        return static_cast<T*>(Find(ComponentClass::Of<T>()));
    }

    template <class T>
    bool HasComponent() const
    {
        return TryGetComponent<T>() != nullptr;
    }

    /// Throws where it has none.
    template <class T>
    T& GetComponent() const
    {
        T* const component = TryGetComponent<T>();
        if (!component)
            ThrowLacks(typeid(T));
        return *component;
    }

    /// Throws where it has one. The component may be a used one, whose fields are as they were left.
    template <class T>
    T& AddComponent()
    {
        return static_cast<T&>(LiveRegistry().AddComponent(*this, ComponentClass::Of<T>()));
    }

    template <class T>
    T& GetOrAddComponent()
    {
        T* const component = TryGetComponent<T>();
        return component ? *component : AddComponent<T>();
    }

    template <class T>
    T& AddOrReplaceComponent()
    {
        RemoveComponent<T>();
        return AddComponent<T>();
    }

    /// Destroys it, if there is one.
    template <class T>
    void RemoveComponent()
    {
        if (T* const component = TryGetComponent<T>())
            component->Destroy();
    }

    /// TryGetComponent for a class that is known only while the program runs.
    BaseComponent* Find(const ComponentClass& componentClass) const
    {
        if (!Registry)
            ThrowDestroyed();
        return componentClass.Number < Components.size() ? Components[componentClass.Number] : nullptr;
    }

    std::vector<Ref<BaseComponent>> GetComponents() const;
    void Destroy() { LiveRegistry().DestroyEntity(*this); }

private:
    friend class BaseComponent;
    friend class EcsRegistry;

    EcsRegistry& LiveRegistry() const
    {
        if (!Registry)
            ThrowDestroyed();
        return *Registry;
    }

    [[noreturn]] void ThrowDestroyed() const;
    [[noreturn]] void ThrowLacks(const std::type_info& type) const;

    EcsRegistry* Registry = nullptr;
    std::uint32_t Number = 0;
    std::vector<BaseComponent*> Components; // by the number of their class
};

} // namespace Kwex::Realtime

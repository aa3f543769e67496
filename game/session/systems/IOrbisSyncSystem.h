#pragma once
#include "game/session/systems/IEcsListener.h"
#include "realtime/entities/BaseComponent.h"
#include "realtime/entities/BaseSystem.h"

namespace Kwex::Valdor {

/// Hands the entities to the scene, and answers its questions about them. It runs only while the connection is up.
class IOrbisSyncSystem : public BaseSystem {
public:
    void RegisterListener(Ref<IEcsListener> listener) { Listener = std::move(listener); }
    void RemoveListener() { Listener = nullptr; }

    /// A copy, the oldest first. T may also be a base of the class.
    template <class T>
    std::vector<Ref<T>> ListComponents(const Realtime::ComponentClass& componentClass = Realtime::ComponentClass::Of<T>()) const
    {
        return Registry().ListComponentsOfType<T>(componentClass);
    }

    template <class T>
    Ref<T> FirstOrDefault() const
    {
        return Ref<T>(Registry().FirstOrDefaultComponentOfType<T>());
    }

    /// Whether there is one; else null is written.
    template <class T>
    bool TryFirst(Ref<T>& component) const
    {
        component = FirstOrDefault<T>();
        return bool(component);
    }

    /// Throws where there is none.
    template <class T>
    Ref<T> First() const
    {
        if (!Any<T>())
            throw NotFoundError("The round has no such component.");
        return FirstOrDefault<T>();
    }

    template <class T>
    bool Any() const
    {
        return Registry().FirstOrDefaultComponentOfType<T>() != nullptr;
    }

    template <class T>
    Ref<T> GetSystem() const
    {
        return Registry().GetSystem<T>();
    }

    /// By its own id, not the server's; or null.
    Ref<Entity> GetEntity(std::uint32_t entityId) const { return Registry().GetEntity(entityId); }
    std::vector<Ref<Entity>> ListEntities() const { return Registry().ListEntities(); }

protected:
    IOrbisSyncSystem() { Enabled = false; }

    Ref<IEcsListener> Listener;
};

} // namespace Kwex::Valdor

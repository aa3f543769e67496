#pragma once
#include "engine/base/Ref.h"
#include "engine/base/TimeSpan.h"

#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <ranges>
#include <typeindex>
#include <unordered_map>
#include <vector>

namespace Kwex::Realtime {

using Orbis::Ref;

class BaseBuilder;
class BaseComponent;
class BaseSystem;
class Entity;
struct BaseConfig;

/// A class of components. Its number is small and the same in every registry, so that a look-up is an index.
struct ComponentClass {
    template <class T>
    static const ComponentClass& Of()
    {
        static_assert(std::is_base_of_v<BaseComponent, T>, "Componentes devem herdar o tipo Component");
        static const ComponentClass only{NextNumber(), typeid(T), [] { return Ref<BaseComponent>(Orbis::MakeRef<T>()); }};
        return only;
    }

    static std::size_t NextNumber();

    std::size_t Number;
    const std::type_info& Type;
    Ref<BaseComponent> (*Make)();
};

/// The entities, components and systems of one round. Main thread only.
///
/// What is destroyed goes to a pool and comes back as something else, so drop a Ref to it when you learn of its end.
class EcsRegistry {
public:
    static constexpr std::size_t MaxPoolSize = 1000;

    EcsRegistry();
    EcsRegistry(const EcsRegistry&) = delete;
    ~EcsRegistry();

    /// Once for each class, before its first use.
    template <class... T>
    void RegisterComponent()
    {
        (RegisterComponent(ComponentClass::Of<T>()), ...);
    }
    void RegisterComponent(const ComponentClass& componentClass);

    /// Systems run in the order of these calls. One of each class.
    void RegisterSystem(Ref<BaseSystem> system);

    /// Of exactly this class; throws where there is none.
    template <class T>
    Ref<T> GetSystem() const
    {
        return Narrowed<T>(GetSystem(typeid(T)));
    }
    const std::vector<Ref<BaseSystem>>& Systems() const { return SystemsList; }

    // Found by exactly their class, as systems are. One of the same class takes the former's place.
    void RegisterBuilder(Ref<BaseBuilder> builder);
    void RegisterConfig(Ref<BaseConfig> config);

    template <class T>
    Ref<T> GetBuilder() const
    {
        return Narrowed<T>(GetBuilder(typeid(T)));
    }

    template <class T>
    Ref<T> GetConfig() const
    {
        return Narrowed<T>(GetConfig(typeid(T)));
    }

    /// One tick. A system's error is logged, and the next one runs.
    void UpdateSystems(Orbis::TimeSpan dt);
    void FixedUpdateSystems(Orbis::TimeSpan dt);

    Entity& NewEntity();
    Ref<Entity> GetEntity(std::uint32_t id) const; // or null
    std::vector<Ref<Entity>> ListEntities() const;

    /// A copy, the oldest first: things may be destroyed while it is walked. T may also be a base of the class.
    template <class T>
    std::vector<Ref<T>> ListComponentsOfType(const ComponentClass& componentClass = ComponentClass::Of<T>()) const
    {
        const std::vector<Ref<BaseComponent>>& live = StockOf(componentClass).Live;
        std::vector<Ref<T>> copy;
        copy.reserve(live.size());
        for (const Ref<BaseComponent>& component : live)
            copy.emplace_back(static_cast<T*>(component.Get()));
        return copy;
    }

    /// The same without the copy, for a walk that adds and destroys no T.
    template <class T>
    auto ComponentsOfType() const
    {
        return StockOf(ComponentClass::Of<T>()).Live
            | std::views::transform([](const Ref<BaseComponent>& component) -> T& { return static_cast<T&>(*component); });
    }

    template <class T>
    T* FirstOrDefaultComponentOfType() const
    {
        const std::vector<Ref<BaseComponent>>& live = StockOf(ComponentClass::Of<T>()).Live;
        return live.empty() ? nullptr : static_cast<T*>(live.front().Get());
    }

private:
    friend class BaseComponent;
    friend class Entity;

    struct Stock {
        std::vector<Ref<BaseComponent>> Live;
        std::deque<Ref<BaseComponent>> Pool;
    };

    template <class Base>
    using ByClass = std::unordered_map<std::type_index, Ref<Base>>;

    template <class T, class Base>
    static Ref<T> Narrowed(const Ref<Base>& registered)
    {
        return Ref<T>(static_cast<T*>(registered.Get()), registered.Whole());
    }

    Stock& StockOf(const ComponentClass& componentClass) const;
    const Ref<BaseSystem>& GetSystem(const std::type_info& type) const;
    const Ref<BaseBuilder>& GetBuilder(const std::type_info& type) const;
    const Ref<BaseConfig>& GetConfig(const std::type_info& type) const;
    BaseComponent& AddComponent(Entity& entity, const ComponentClass& componentClass);
    void DestroyComponent(BaseComponent& component);
    void DestroyEntity(Entity& entity);

    ByClass<BaseSystem> SystemsByClass;
    std::vector<Ref<BaseSystem>> SystemsList;
    ByClass<BaseBuilder> Builders;
    ByClass<BaseConfig> Configs;
    std::map<std::uint32_t, Ref<Entity>> Entities;
    std::deque<Ref<Entity>> EntityPool;
    std::vector<std::unique_ptr<Stock>> Stocks; // by the number of the class; null where it isn't registered
    std::uint32_t LastEntityId = 0;
};

} // namespace Kwex::Realtime

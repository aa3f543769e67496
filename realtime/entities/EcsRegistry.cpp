/*
 * Keeps entities, components, systems, builders and configs, and steps the systems in the order
 * they were registered. A component class must be registered before it can be added: that creates
 * its stock of live and pooled instances, indexed by the class number, as are the Components of an
 * entity. Destroyed entities and components go to bounded pools and are handed out again, so a
 * reference kept past destruction may later point to something reused.
 */
#include "realtime/entities/EcsRegistry.h"

#include "engine/base/Checked.h"
#include "engine/base/CodeName.h"
#include "framework/logging/Log.h"
#include "realtime/entities/BaseBuilder.h"
#include "realtime/entities/BaseComponent.h"
#include "realtime/entities/BaseConfig.h"
#include "realtime/entities/BaseSystem.h"

#include <fmt/format.h>

#include <atomic>

namespace Kwex::Realtime {

using namespace Orbis;

namespace {

// Oldest first: if A was freed before B, A is handed out first. A pooled object comes back in
// whatever state it was left.
template <class T, class Make>
Ref<T> TakeOldestOr(std::deque<Ref<T>>& pool, Make make)
{
    if (pool.empty())
        return make();
    Ref<T> oldest = std::move(pool.front());
    pool.pop_front();
    return oldest;
}

template <class T>
void KeepIfThereIsRoom(std::deque<Ref<T>>& pool, Ref<T> freed)
{
    // At the limit the Ref is dropped, which frees the object unless something else holds it.
    if (pool.size() < EcsRegistry::MaxPoolSize)
        pool.push_back(std::move(freed));
}

template <class ByClass>
const auto& Registered(const ByClass& all, const std::type_info& type)
{
    const auto* const found = FindValue(all, type);
    if (!found)
        throw NotFoundError(fmt::format("{} is not registered.", ShortCodeNameOf(type)));
    return *found;
}

} // namespace

// Numbers start at 0 and are shared by all registries, so one registry may see gaps; the atomic
// keeps them unique across threads.
std::size_t ComponentClass::NextNumber()
{
    static std::atomic<std::size_t> count = 0;
    return count++;
}

EcsRegistry::EcsRegistry() = default;

/// Scenes may hold entities, components and systems for longer: from now on these throw.
EcsRegistry::~EcsRegistry()
{
    for (const Ref<BaseSystem>& system : SystemsList)
        system->Owner = nullptr;
    for (const auto& [type, builder] : Builders)
        builder->Owner = nullptr;
    for (const auto& [id, entity] : Entities) {
        // Takes the list off the entity, so whoever still holds the entity cannot reach components
        // through it. OnDestroy is not called on this path.
        for (BaseComponent* const component : std::exchange(entity->Components, {}))
            if (component)
                component->Holder = nullptr;
        entity->Registry = nullptr;
    }
}

void EcsRegistry::RegisterComponent(const ComponentClass& componentClass)
{
    // Grows but never shrinks: number 5 on a list of 3 gives 6 places, with 3 and 4 null until
    // their classes are registered.
    Stocks.resize(std::max(Stocks.size(), componentClass.Number + 1));
    if (Stocks[componentClass.Number])
        throw ArgumentError(fmt::format("The component {} is registered already.", ShortCodeNameOf(componentClass.Type)));
    Stocks[componentClass.Number] = std::make_unique<Stock>();
}

void EcsRegistry::RegisterSystem(Ref<BaseSystem> system)
{
    BaseSystem& added = *system;
    if (!SystemsByClass.emplace(typeid(added), system).second)
        throw ArgumentError(fmt::format("The system {} is registered already.", ShortCodeNameOf(typeid(added))));
    added.Owner = this;
    SystemsList.push_back(std::move(system));
}

const Ref<BaseSystem>& EcsRegistry::GetSystem(const std::type_info& type) const
{
    return Registered(SystemsByClass, type);
}

void EcsRegistry::RegisterBuilder(Ref<BaseBuilder> builder)
{
    const BaseBuilder& added = *builder;
    Ref<BaseBuilder>& place = Builders[typeid(added)];
    // Clearing comes before setting, so registering the same builder twice still leaves it with
    // its owner.
    if (place)
        place->Owner = nullptr;
    builder->Owner = this;
    place = std::move(builder);
}

const Ref<BaseBuilder>& EcsRegistry::GetBuilder(const std::type_info& type) const
{
    return Registered(Builders, type);
}

void EcsRegistry::RegisterConfig(Ref<BaseConfig> config)
{
    const BaseConfig& added = *config;
    Configs[typeid(added)] = std::move(config);
}

const Ref<BaseConfig>& EcsRegistry::GetConfig(const std::type_info& type) const
{
    return Registered(Configs, type);
}

void EcsRegistry::UpdateSystems(TimeSpan dt)
{
    for (const Ref<BaseSystem>& system : SystemsList) {
        // The try sits inside the loop, so a system that throws is logged and the ones after it
        // still run.
        try {
            if (system->Enabled)
                system->Update(dt);
        } catch (...) {
            Tamber::Log::E(this, std::current_exception());
        }
    }
}

void EcsRegistry::FixedUpdateSystems(TimeSpan dt)
{
    for (const Ref<BaseSystem>& system : SystemsList)
        if (system->Enabled)
            system->FixedUpdate(dt);
}

Entity& EcsRegistry::NewEntity()
{
    const Ref<Entity> entity = TakeOldestOr(EntityPool, MakeRef<Entity>);
    entity->Registry = this;
    // A reused entity gets a new number, so an id kept from its former use does not find it.
    entity->Number = ++LastEntityId;
    Entities.emplace(entity->Number, entity);
    return *entity;
}

Ref<Entity> EcsRegistry::GetEntity(std::uint32_t id) const
{
    const Ref<Entity>* const entity = FindValue(Entities, id);
    return entity ? *entity : nullptr;
}

// Copies the Refs, so the caller can create or destroy entities while walking the result.
std::vector<Ref<Entity>> EcsRegistry::ListEntities() const
{
    const auto entities = std::views::values(Entities);
    return {entities.begin(), entities.end()};
}

EcsRegistry::Stock& EcsRegistry::StockOf(const ComponentClass& componentClass) const
{
    if (componentClass.Number >= Stocks.size() || !Stocks[componentClass.Number])
        throw NotFoundError(fmt::format("The component {} is not registered.", ShortCodeNameOf(componentClass.Type)));
    return *Stocks[componentClass.Number];
}

BaseComponent& EcsRegistry::AddComponent(Entity& entity, const ComponentClass& componentClass)
{
    if (entity.Find(componentClass))
        throw InvalidOperationError("Entidade já contém componente " + ShortCodeNameOf(componentClass.Type));
    Stock& stock = StockOf(componentClass);
    BaseComponent& component = *stock.Live.emplace_back(TakeOldestOr(stock.Pool, componentClass.Make));
    component.Holder = &entity;
    component.Class = &componentClass;
    // Classes may have been registered since the entity last grew; StockOf has already shown that
    // Number is within Stocks.
    entity.Components.resize(Stocks.size());
    entity.Components[componentClass.Number] = &component;
    return component;
}

void EcsRegistry::DestroyComponent(BaseComponent& component)
{
    // Keeps the component alive once Live lets go of it. OnDestroy then runs while Holder is still
    // set, so it can reach its entity.
    Ref<BaseComponent> freed(&component);
    component.OnDestroy();
    std::exchange(component.Holder, nullptr)->Components[component.Class->Number] = nullptr;
    Stock& stock = StockOf(*component.Class);
    std::erase(stock.Live, freed);
    KeepIfThereIsRoom(stock.Pool, std::move(freed));
}

void EcsRegistry::DestroyEntity(Entity& entity)
{
    Ref<Entity> freed(&entity);
    // Components go first, while the entity still has its registry for their OnDestroy to use.
    // DestroyComponent nulls a slot without removing it, so the loop can carry on.
    for (BaseComponent* const component : entity.Components)
        if (component)
            DestroyComponent(*component);
    entity.Registry = nullptr;
    Entities.erase(entity.Number);
    KeepIfThereIsRoom(EntityPool, std::move(freed));
}

} // namespace Kwex::Realtime

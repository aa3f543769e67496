#include "game/match/pools/ObjectPooler.h"

#include "engine/effects/Particles.h"
#include "game/match/pools/PoolingLifecycle.h"

#include <fmt/format.h>

#include <algorithm>

namespace Kwex::Valdor {

void ObjectPooler::CreatePool(const PoolingObject& pool)
{
    const auto [made, isNew] = Pools.try_emplace(pool.Uid, Pool{pool, {}});
    if (!isNew || !pool.Preload)
        return;
    for (int count = 0; count < pool.Size; count++) {
        SceneObject& object = MakeObject(pool);
        object.SetActive(false);
        made->second.Waiting.emplace_back(object);
    }
}

SceneObject& ObjectPooler::MakeObject(const PoolingObject& pool)
{
    SceneObject& object = Instantiate(pool.Template);
    object.Name = pool.Uid;
    return object;
}

ObjectRef<SceneObject> ObjectPooler::GetObject(std::string_view id, Vector3 position, Quaternion rotation)
{
    const auto found = Pools.find(id);
    if (found == Pools.end())
        return nullptr;
    auto& [pool, waiting] = found->second;

    ObjectRef<SceneObject> object;
    while (!object && !waiting.empty()) { // one may have been destroyed while it waited
        object = waiting.front();
        waiting.pop_front();
    }
    if (!object && pool.Preload && !pool.IsDynamicSize)
        return nullptr;
    if (!object)
        object = MakeObject(pool);

    object->SetPosition(position);
    object->SetRotation(rotation);
    object->SetActive(true);
    if (pool.IsVfx)
        object->FindBelow<Particles>()->Play();
    if (pool.Lifetime > 0)
        ReturnObjectAfterSeconds(*object, pool.Lifetime);
    return object;
}

void ObjectPooler::ReturnObject(std::string_view uid, SceneObject& object)
{
    const auto found = Pools.find(uid);
    if (found == Pools.end()) {
        if (!WasCleared)
            throw NotFoundError(fmt::format("There is no pool \"{}\" to return {} to.", uid, object.Path()));
        object.Destroy();
        return;
    }

    auto& waiting = found->second.Waiting;
    if (std::ranges::find(waiting, ObjectRef<SceneObject>(object)) != waiting.end())
        return; // it would be handed out twice
    object.SetParent(nullptr, Keep::WorldPlace);
    object.SetActive(false);
    waiting.emplace_back(object);
}

void ObjectPooler::ReturnObjectAfterSeconds(SceneObject& object, float seconds)
{
    object.FindOrAdd<PoolingLifecycle>().SetLifetime(seconds);
}

void ObjectPooler::ClearPools()
{
    for (const auto& [id, pool] : Pools)
        for (const ObjectRef<SceneObject>& object : pool.Waiting)
            if (object)
                object->Destroy();
    Pools.clear();
    WasCleared = true;
}

} // namespace Kwex::Valdor

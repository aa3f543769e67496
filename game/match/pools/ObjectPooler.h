#pragma once
#include "game/match/pools/PoolingObject.h"

#include <deque>
#include <map>

namespace Kwex::Valdor {

/// Keeps objects that are switched off for their next use, in one queue for each pool.
class ObjectPooler {
public:
    /// Of two with the same id, the first counts.
    void CreatePool(const PoolingObject& pool);

    /// Switched on, and without a parent. Absent for an id without a pool, and where a pool of fixed size has run out.
    ObjectRef<SceneObject> GetObject(std::string_view id, Vector3 position, Quaternion rotation);

    /// Throws for an id that never had a pool. What comes back after ClearPools is destroyed.
    void ReturnObject(std::string_view uid, SceneObject& object);
    static void ReturnObjectAfterSeconds(SceneObject& object, float seconds);

    /// Destroys what waits. What is out goes with its scene.
    void ClearPools();

private:
    struct Pool {
        PoolingObject Description;
        std::deque<ObjectRef<SceneObject>> Waiting;
    };

    static SceneObject& MakeObject(const PoolingObject& pool);

    std::map<std::string, Pool, std::less<>> Pools;
    bool WasCleared = false;
};

} // namespace Kwex::Valdor

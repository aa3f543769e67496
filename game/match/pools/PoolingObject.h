#pragma once
#include "engine/assets/Templates.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Describes a pool.
struct PoolingObject {
    static void Describe(TypeBuilder<PoolingObject>& type);

    std::string Uid; ///< also the name of each of its objects, by which that finds its way back
    Orbis::Template Template;
    int Size = 0;               ///< made at once, where it preloads
    float Lifetime = 0;         ///< seconds after which an object comes back by itself; 0 for never
    bool IsDynamicSize = false; ///< a pool that preloads may still grow
    bool Preload = false;
    bool IsVfx = false; ///< its particles are started whenever it is handed out
};

} // namespace Kwex::Valdor

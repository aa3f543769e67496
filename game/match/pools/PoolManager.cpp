#include "game/match/pools/PoolManager.h"

namespace Kwex::Valdor {

void PoolManager::Describe(TypeBuilder<PoolManager>& type)
{
    type.Name("Kwex.Valdor.PoolManager");
    type.Base<Component>();
}
LIST_TYPE(PoolManager);

void PoolManager::Init(const std::vector<PoolingObject>& pools)
{
    Pooler = {};
    for (const PoolingObject& pool : pools)
        Pooler.CreatePool(pool);
}

} // namespace Kwex::Valdor

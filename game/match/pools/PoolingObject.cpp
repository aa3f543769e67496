#include "game/match/pools/PoolingObject.h"

namespace Kwex::Valdor {

void PoolingObject::Describe(TypeBuilder<PoolingObject>& type)
{
    type.Name("Kwex.Valdor.PoolingObject");
    type.Required("Uid", &PoolingObject::Uid);
    type.Required("Template", &PoolingObject::Template);
    type.Member("Size", &PoolingObject::Size);
    type.Member("Lifetime", &PoolingObject::Lifetime);
    type.Member("IsDynamicSize", &PoolingObject::IsDynamicSize);
    type.Member("Preload", &PoolingObject::Preload);
    type.Member("IsVfx", &PoolingObject::IsVfx);
}

} // namespace Kwex::Valdor

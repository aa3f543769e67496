#include "game/match/pools/PoolingLifecycle.h"

#include "engine/tasks/Clock.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/pools/PoolManager.h"

namespace Kwex::Valdor {

void PoolingLifecycle::Describe(TypeBuilder<PoolingLifecycle>& type)
{
    type.Name("Kwex.Valdor.PoolingLifecycle");
    type.Base<Component>();
}
LIST_TYPE(PoolingLifecycle);

void PoolingLifecycle::SetLifetime(float seconds)
{
    Lifetime = seconds;
    ResetTime();
}

void PoolingLifecycle::OnUpdate()
{
    Elapsed += Clock::Current().FrameSeconds();
    if (Elapsed >= Lifetime)
        GameWorldEssentials::Essentials->PoolManager->ReturnObject(Owner());
}

} // namespace Kwex::Valdor

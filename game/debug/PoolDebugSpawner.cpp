#include "game/debug/PoolDebugSpawner.h"

#include "engine/base/Random.h"
#include "engine/input/InputActions.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/pools/PoolManager.h"

namespace Kwex::Valdor {

void PoolDebugSpawner::Describe(TypeBuilder<PoolDebugSpawner>& type)
{
    type.Name("Kwex.Valdor.Debug.PoolDebugSpawner");
    type.Base<Component>();
    type.Member("PoolIds", &PoolDebugSpawner::PoolIds);
    type.Required("InputActionAsset", &PoolDebugSpawner::InputActionAsset);
}
LIST_TYPE(PoolDebugSpawner);

void PoolDebugSpawner::OnEnabled()
{
    InputActionAsset->Enable();
    Clicks = InputActionAsset->Get("UI/Click").Performed.Subscribe([this](const InputActionEvent&) { Spawn(); });
}

void PoolDebugSpawner::OnDisabled()
{
    Clicks.End();
    InputActionAsset->Disable();
}

void PoolDebugSpawner::Spawn() const
{
    constexpr int Reach = 10;
    const auto threeOf = [](int lowest, int top) {
        return Vector3(Random::Range(lowest, top), Random::Range(lowest, top), Random::Range(lowest, top));
    };
    for (const std::string& id : PoolIds)
        GameWorldEssentials::Essentials->PoolManager->GetObject(id, threeOf(-Reach, Reach), FromAngles(threeOf(0, 360)));
}

} // namespace Kwex::Valdor

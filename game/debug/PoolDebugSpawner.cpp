/*
 * Listens for "UI/Click" while the component is enabled and, at each click, asks the match's
 * PoolManager for one object per listed pool, with a random place and rotation.
 */
#include "engine/assets/AssetRef.h"
#include "engine/base/Random.h"
#include "engine/input/InputActions.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/pools/PoolManager.h"

namespace Kwex::Valdor {

namespace {

/// At each click, throws one object of each of these pools somewhere near the origin.
class PoolDebugSpawner final : public Component {
public:
    static void Describe(TypeBuilder<PoolDebugSpawner>& type)
    {
        type.Name("Kwex.Valdor.Debug.PoolDebugSpawner");
        type.Base<Component>();
        type.Member("PoolIds", &PoolDebugSpawner::PoolIds);
        type.Required("InputActionAsset", &PoolDebugSpawner::InputActionAsset);
    }

private:
    void OnEnabled() override
    {
        InputActionAsset->Enable();
        Clicks = InputActionAsset->Get("UI/Click").Performed.Subscribe([this](const InputActionEvent&) { Spawn(); });
    }

    void OnDisabled() override
    {
        // Undoes OnEnabled in reverse: the subscription ends first, then the actions are switched
        // off.
        Clicks.End();
        InputActionAsset->Disable();
    }

    void Spawn() const
    {
        // Each axis is drawn by itself between -10 and 10, so objects land in a cube, and one near
        // a corner lies about 17 units from the origin.
        constexpr int Reach = 10;
        const auto threeOf = [](int lowest, int top) {
            return Vector3(Random::Range(lowest, top), Random::Range(lowest, top), Random::Range(lowest, top));
        };
        // An id listed twice gives two objects per click, and an empty list gives none.
        for (const std::string& id : PoolIds)
            GameWorldEssentials::Essentials->PoolManager->GetObject(id, threeOf(-Reach, Reach), FromAngles(threeOf(0, 360)));
    }

    std::vector<std::string> PoolIds;
    AssetRef<InputActions> InputActionAsset;
    Subscription Clicks;
};

LIST_TYPE(PoolDebugSpawner);

} // namespace

} // namespace Kwex::Valdor

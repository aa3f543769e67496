#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Orbis {
class InputActions;
}

namespace Kwex::Valdor {

/// At each click, throws one object of each of these pools somewhere near the origin.
class PoolDebugSpawner final : public Component {
public:
    static void Describe(TypeBuilder<PoolDebugSpawner>& type);

private:
    void OnEnabled() override;
    void OnDisabled() override;
    void Spawn() const;

    std::vector<std::string> PoolIds;
    AssetRef<InputActions> InputActionAsset;
    Subscription Clicks;
};

} // namespace Kwex::Valdor

#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class SupGameManager;

/// For whoever works on the board: takes it through quick turns without a server. `./play --scene rounds/CoinBoard` starts it.
class SupSyncSimulator final : public Component {
public:
    static void Describe(TypeBuilder<SupSyncSimulator>& type);

    /// Never ends.
    Routine GameCycle();
    void CollectCoin(int id);
    void CloseDoor(int id);

private:
    ObjectRef<Valdor::SupGameManager> SupGameManager;
};

} // namespace Kwex::Valdor

#pragma once
#include "engine/assets/Templates.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class IOrbisSyncSystem;
class PawnController;
class SwsMonsterController;
class SwsSpawningMonsterStep;

/// Every client drops, moves and drowns the monsters by itself. Only a hit goes by way of the server. It stands with the mode's
/// other managers.
class SwsMonsterManager final : public Component {
public:
    static void Describe(TypeBuilder<SwsMonsterManager>& type);

    void Init(Ref<IOrbisSyncSystem> orbisSyncSystem) { OrbisSyncSystem = std::move(orbisSyncSystem); }
    void SpawnMonster(const SwsSpawningMonsterStep& step, TimeSpan timeSinceStart);
    void Sync(TimeSpan timeSinceStart);

    std::vector<ObjectRef<SwsMonsterController>> MonsterControllers; ///< the living, as of the last tick

private:
    void OnMonsterHitPlayer(SwsMonsterController& monster, PawnController& pawn);
    void CheckMonsterHitNetworkPlayer() const;

    Template MonsterControllerPrefab;
    Ref<IOrbisSyncSystem> OrbisSyncSystem;
    std::uint8_t NextMonsterId = 0; // counts the steps, also those without a monster, so that clients agree
};

} // namespace Kwex::Valdor

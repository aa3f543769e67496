/*
 * Makes a monster for each spawning step whose platform is still dry, moves the monsters every
 * tick and removes those that drowned or hit somebody. A hit on a pawn played here is sent to the
 * server and destroys the monster at once; hits elsewhere come back as components that are no
 * longer alive, matched by id. Init must come before the first Sync.
 */
#include "game/modes/platforms/SwsMonsterManager.h"

#include "game/match/players/BasePlayerManager.h"
#include "game/modes/platforms/SwsMonsterController.h"
#include "game/modes/platforms/SwsPlatformController.h"
#include "game/modes/platforms/SwsPlatformManager.h"
#include "game/modes/platforms/SwsWaterManager.h"
#include "game/session/modes/SwsComponents.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor {

void SwsMonsterManager::Describe(TypeBuilder<SwsMonsterManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sws.SwsMonsterManager");
    type.Base<Component>();
    type.Required("MonsterControllerPrefab", &SwsMonsterManager::MonsterControllerPrefab);
}
LIST_TYPE(SwsMonsterManager);

void SwsMonsterManager::SpawnMonster(const SwsSpawningMonsterStep& step, TimeSpan timeSinceStart)
{
    // Taken before the early return, so a skipped step uses up its id too. After 255 it starts
    // again at 0.
    const std::uint8_t id = NextMonsterId++;
    if (step.PlatformHeight <= Owner().Find<SwsWaterManager>()->WaterHeightForTime(timeSinceStart))
        return;

    const SwsPlatformController& platform = *Owner().Find<SwsPlatformManager>()->PlatformControllers.at(step.Platform);
    SwsMonsterController& monster = *Instantiate(MonsterControllerPrefab, &platform.Owner()).Find<SwsMonsterController>();
    monster.OnMonsterHitPlayer.Subscribe(*this, &SwsMonsterManager::OnMonsterHitPlayer);
    // Subscribed first, as Init also creates the view and puts the monster in place.
    monster.Init(id, platform.MonsterRect(), step, timeSinceStart);
    MonsterControllers.emplace_back(monster);

    // Announced only by clients that see the drop within its first 3 seconds. One that joins 10
    // seconds after it still gets the monster, but sends nothing.
    if (monster.Age() <= SwsMonsterController::FallTime) {
        const std::uint32_t sender = Owner().Find<BasePlayerManager>()->GetLocalPlayer().ServerId;
        OrbisSyncSystem->GetSystem<ServerOutputSystem>()->SendCommand(CommandType::On, id, sender);
    }
}

void SwsMonsterManager::Sync(TimeSpan timeSinceStart)
{
    const float heightToKill = Owner().Find<SwsWaterManager>()->HeightToKill();
    // A hit since the last tick may have destroyed some of them, hence the test.
    for (const ObjectRef<SwsMonsterController>& monster : MonsterControllers)
        if (monster)
            monster->UpdatePosition(timeSinceStart, heightToKill);
    CheckMonsterHitNetworkPlayer();
    // Swept last, after drowning and reported hits, so that no loop above runs over a list that is
    // changing.
    std::erase(MonsterControllers, nullptr);
}

void SwsMonsterManager::CheckMonsterHitNetworkPlayer() const
{
    for (const Ref<Ecs::SwsMonster>& reported : OrbisSyncSystem->ListComponents<Ecs::SwsMonster>())
        for (const ObjectRef<SwsMonsterController>& monster : MonsterControllers)
            if (!reported->Alive && monster && monster->Id == reported->Id)
                monster->Owner().Destroy();
}

void SwsMonsterManager::OnMonsterHitPlayer(SwsMonsterController& monster, PawnController& pawn)
{
    // The sender is whoever was hit, which may be a bot and not the local player.
    const std::uint32_t sender = Owner().Find<BasePlayerManager>()->GetPlayer(pawn).ServerId;
    OrbisSyncSystem->GetSystem<ServerOutputSystem>()->SendCommand(CommandType::Off, monster.Id, sender);
    monster.Owner().Destroy();
}

} // namespace Kwex::Valdor

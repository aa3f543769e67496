/*
 * Spits obstacles and walls at set intervals, in a separate routine for each kind, so that
 * starting one leaves the other running. Both go through Spit, which makes the monster burp,
 * creates the object at the spawn point and sets its speed. The bot manager is then told of each
 * object, whereupon the bots choose their way anew.
 */
#include "game/modes/memorydoors/MmdObjectsSpawner.h"

#include "engine/animation/Animator.h"
#include "game/modes/memorydoors/MmdBotManager.h"
#include "game/modes/memorydoors/MmdObjectController.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

void MmdObjectsSpawner::Describe(TypeBuilder<MmdObjectsSpawner>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mmd.MmdObjectsSpawner");
    type.Base<Component>();
    type.Base<IMover>();
    type.Required("ObstacleSpawnPoint", &MmdObjectsSpawner::ObstacleSpawnPoint);
    type.Required("AnimatorMonster", &MmdObjectsSpawner::AnimatorMonster);
    type.Required("VfxMonsterBurp", &MmdObjectsSpawner::VfxMonsterBurp);
    type.Required("BotManager", &MmdObjectsSpawner::BotManager);
}
LIST_TYPE(MmdObjectsSpawner);

void MmdObjectsSpawner::SpawnObstacles(std::vector<Template> obstacles, const MmdRoundConfig& config)
{
    // Without this, the rest of the last phase would go on coming between the new obstacles.
    SpittingObstacles.Stop();
    // The routine outlives this call, so it takes the list and the two numbers by value and keeps
    // no reference to config.
    SpittingObstacles = StartRoutine(SpitObstacles(std::move(obstacles), config.DynamicElementsSpeed, config.ObstacleCooldown));
}

void MmdObjectsSpawner::SpawnWalls(std::vector<WallSet> walls, const MmdRoundConfig& config, Template wallTemplate)
{
    SpittingWalls.Stop();
    SpittingWalls
        = StartRoutine(SpitWalls(std::move(walls), std::move(wallTemplate), config.DynamicElementsSpeed, config.WallCooldown));
}

Routine MmdObjectsSpawner::SpitObstacles(std::vector<Template> obstacles, float speed, float cooldown)
{
    for (const Template& obstacle : obstacles) {
        BotManager->OnObstacleSpawned(*Spit(obstacle, speed).Find<MmdObstacleController>());
        // With a cooldown of 2, three obstacles come at 0, 2 and 4 seconds.
        co_await Seconds(cooldown);
    }
}

Routine MmdObjectsSpawner::SpitWalls(std::vector<WallSet> walls, Template wallTemplate, float speed, float cooldown)
{
    for (const WallSet& sequence : walls) {
        MmdWallController& wall = *Spit(wallTemplate, speed).Find<MmdWallController>();
        // The doors must be set before the bots hear of the wall, since OnDoorSpawned picks their
        // targets at once from the doors that are open.
        wall.SetDoorSequence(sequence);
        BotManager->OnDoorSpawned(wall);
        co_await Seconds(cooldown);
    }
}

SceneObject& MmdObjectsSpawner::Spit(const Template& source, float speed)
{
    MonsterBurp();
    SceneObject& object = Instantiate(source, ObstacleSpawnPoint.Get());
    // Looked up by the base type, which serves obstacles and walls alike; the template must carry
    // one of them.
    object.Find<MmdObjectController>()->ApplySpeedModifier(speed);
    return object;
}

void MmdObjectsSpawner::MonsterBurp()
{
    AnimatorMonster->SetTrigger("burp");
    VfxMonsterBurp->Play();
}

} // namespace Kwex::Valdor

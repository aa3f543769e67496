#pragma once
#include "game/match/playfield/Movers.h"
#include "game/modes/memorydoors/DoorType.h"
#include "game/modes/memorydoors/MmdRoundsConfig.h"

namespace Orbis {
class Animator;
}

namespace Kwex::Valdor {

class MmdBotManager;
class MmdObjectController;
class Vfx;

/// The monster. A phase begins with its first object at once, and drops what the last phase of its kind had left to spit.
class MmdObjectsSpawner final : public Component, public IMover {
public:
    static void Describe(TypeBuilder<MmdObjectsSpawner>& type);

    void SpawnObstacles(std::vector<Template> obstacles, const MmdRoundConfig& config);
    void SpawnWalls(std::vector<WallSet> walls, const MmdRoundConfig& config, Template wallTemplate);

private:
    Routine SpitObstacles(std::vector<Template> obstacles, float speed, float cooldown);
    Routine SpitWalls(std::vector<WallSet> walls, Template wallTemplate, float speed, float cooldown);
    SceneObject& Spit(const Template& source, float speed);
    void MonsterBurp();

    ObjectRef<SceneObject> ObstacleSpawnPoint;
    ObjectRef<Animator> AnimatorMonster;
    ObjectRef<Vfx> VfxMonsterBurp;
    ObjectRef<MmdBotManager> BotManager;
    RoutineHandle SpittingObstacles;
    RoutineHandle SpittingWalls;
};

} // namespace Kwex::Valdor

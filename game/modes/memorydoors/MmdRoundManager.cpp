/*
 * Turns a change of step into orders: an obstacle step sends the obstacles and shows the answers
 * to the walls that follow, a wall step hides the answers and sends the walls.
 */
#include "game/modes/memorydoors/MmdRoundManager.h"

#include "engine/base/Lists.h"
#include "game/modes/memorydoors/MmdHintView.h"
#include "game/modes/memorydoors/MmdObjectsSpawner.h"
#include "game/modes/memorydoors/MmdTurnManager.h"

namespace Kwex::Valdor {

MmdRoundManager::MmdRoundManager(MmdObjectsSpawner& spawner, MmdHintView& hint) : Spawner(spawner), Hint(hint)
{
    hint.Prepare();
}

void MmdRoundManager::Sync(const MmdTurnManager& turns)
{
    const Ref<BaseMmdStep> step = turns.CurrentStep();
    // Stores the new step and compares the old one with it, so that repeated syncs don't start a
    // phase again.
    if (std::exchange(CurrentStep, step) == step)
        return;
    if (const auto obstacles = step.As<MmdShowingObstacleStep>()) {
        Spawner->SpawnObstacles(obstacles->Obstacles, obstacles->Config);
        // Takes the right sweet of each wall in order: walls opened by Donut and then IceCream
        // give the hint Donut, IceCream.
        Hint->Show(Select(obstacles->Walls, &WallSet::CorrectDoor));
    } else if (const auto walls = step.As<MmdShowingWallsStep>()) {
        Hint->Hide();
        Spawner->SpawnWalls(walls->Walls, walls->Config, turns.RoundsConfig->WallWith(walls->Config.DoorCount));
    }
}

} // namespace Kwex::Valdor

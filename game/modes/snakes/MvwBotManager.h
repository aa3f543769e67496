#pragma once
#include "game/modes/common/bots/ErrandBotManager.h"
#include "game/modes/snakes/MvwGrid.h"

namespace Kwex::Valdor {

class MvwSnakesController;
class MvwTortoisesController;

/// Bots know each strike as it starts. A clever choice is the nearest free tile, a dumb one any free tile, across a snake if
/// need be.
class MvwBotManager final : public ErrandBotManager {
public:
    static void Describe(TypeBuilder<MvwBotManager>& type);

    void SnakesMoved(const SnakeLengths& snakes);
    void SetTarget(RunnerBotController& bot) override;

private:
    void InitBot(RunnerBotController& bot) override;
    void RandomizeTargets() const;
    std::vector<ObjectRef<SceneObject>> Tiles() const;

    ObjectRef<MvwSnakesController> SnakesController;
    ObjectRef<MvwTortoisesController> TortoisesController;
    std::vector<ObjectRef<SceneObject>> FreeTiles; // at the last strike or feint
};

} // namespace Kwex::Valdor

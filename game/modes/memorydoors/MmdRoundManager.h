#pragma once
#include "game/modes/memorydoors/MmdSteps.h"

namespace Kwex::Valdor {

class MmdHintView;
class MmdObjectsSpawner;
class MmdTurnManager;

/// Hands each phase to the monster and the hint. One who joins in the middle of a phase gets it from its start.
class MmdRoundManager {
public:
    MmdRoundManager(MmdObjectsSpawner& spawner, MmdHintView& hint);

    void Sync(const MmdTurnManager& turns);

private:
    ObjectRef<MmdObjectsSpawner> Spawner;
    ObjectRef<MmdHintView> Hint;
    Ref<BaseMmdStep> CurrentStep;
};

} // namespace Kwex::Valdor

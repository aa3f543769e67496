#pragma once
#include "game/session/Words.h"
#include "realtime/entities/BaseSystem.h"

namespace Kwex::Valdor {

// The systems that keep nothing: in each tick they derive components from those that the server sent.

/// Takes the ability off an entity that the server has ended. The entity itself is left to the sync or the scene.
class AbilitiesSystem final : public BaseSystem {
public:
    void Update(TimeSpan dt) override;
};

class QualificationProgressSystem final : public BaseSystem {
public:
    void Update(TimeSpan dt) override;
};

class EliminationProgressSystem final : public BaseSystem {
public:
    void Update(TimeSpan dt) override;
};

/// Gives each player their line of the score table. One who is missing there fails the step.
class GameScoreSystem final : public BaseSystem {
public:
    void Update(TimeSpan dt) override;
};

/// Shows a race's countdown in its last third, or as soon as the local player has qualified.
class RunEndGameCountdownSystem final : public BaseSystem {
public:
    void Update(TimeSpan dt) override;
};

/// Always shows it.
class ScoreEndGameCountdownSystem final : public BaseSystem {
public:
    void Update(TimeSpan dt) override;
};

} // namespace Kwex::Valdor

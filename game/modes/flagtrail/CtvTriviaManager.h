#pragma once
#include "engine/objects/ObjectRef.h"
#include "engine/objects/Routine.h"
#include "engine/tasks/Task.h"
#include "game/modes/flagtrail/CtvTriviaConfig.h"

namespace Orbis {
class SceneObject;
}

namespace Kwex::Valdor {

class CtvFlagManager;
class CtvTriviaSet;

/// Gives each fork its clue and its flags.
class CtvTriviaManager final : public Shared {
public:
    CtvTriviaManager(const SceneObject& setsParent, CtvFlagManager& flagManager);

    /// One fork after the other. It fails at once where the counts differ, and at the first fork with an unknown country.
    Routine Init(std::vector<Ref<Ecs::CtvTrivia>> trivias);

    const std::vector<ObjectRef<CtvTriviaSet>> TriviaSets; ///< in course order

private:
    Task<CtvTriviaConfig> GetTriviaConfig(Ref<Ecs::CtvTrivia> trivia, std::size_t index);

    ObjectRef<CtvFlagManager> FlagManager;
};

} // namespace Kwex::Valdor

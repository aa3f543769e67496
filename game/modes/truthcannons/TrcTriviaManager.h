#pragma once
#include "engine/objects/ObjectRef.h"
#include "game/Valdor.h"

#include <vector>

namespace Orbis {
class SceneObject;
}

namespace Kwex::Valdor {

namespace Ecs {
struct TrcTrivia;
}

class TrcHintController;
class TrcTriviaSet;

/// Gives each set of cannons its statement, once.
class TrcTriviaManager {
public:
    TrcTriviaManager(const SceneObject& setsParent, TrcHintController& hintController);

    /// Throws for as long as the counts differ.
    void Sync(const std::vector<Ref<Ecs::TrcTrivia>>& trivias);

    const std::vector<ObjectRef<TrcTriviaSet>> TriviaSets; ///< in course order

private:
    ObjectRef<TrcHintController> HintController;
    bool Initialized = false;
};

} // namespace Kwex::Valdor

#include "game/modes/truthcannons/TrcTriviaManager.h"

#include "engine/objects/SceneObject.h"
#include "game/modes/common/trivia/TriviaCount.h"
#include "game/modes/truthcannons/TrcHintController.h"
#include "game/modes/truthcannons/TrcTriviaSet.h"
#include "game/session/modes/TriviaComponents.h"

namespace Kwex::Valdor {

TrcTriviaManager::TrcTriviaManager(const SceneObject& setsParent, TrcHintController& hintController)
    : TriviaSets(setsParent.FindAllBelow<TrcTriviaSet>()), HintController(hintController)
{
}

void TrcTriviaManager::Sync(const std::vector<Ref<Ecs::TrcTrivia>>& trivias)
{
    if (Initialized)
        return;
    RequireTriviaForEachSet(trivias.size(), TriviaSets.size());
    for (std::size_t index = 0; index < trivias.size(); index++)
        TriviaSets[index]->Init(*trivias[index], *HintController);
    Initialized = true;
}

} // namespace Kwex::Valdor

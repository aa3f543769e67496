#include "game/modes/flagtrail/CtvTriviaManager.h"

#include "engine/objects/SceneObject.h"
#include "game/modes/common/trivia/TriviaCount.h"
#include "game/modes/flagtrail/CtvFlagManager.h"
#include "game/modes/flagtrail/CtvTriviaSet.h"

namespace Kwex::Valdor {

CtvTriviaManager::CtvTriviaManager(const SceneObject& setsParent, CtvFlagManager& flagManager)
    : TriviaSets(setsParent.FindAllBelow<CtvTriviaSet>()), FlagManager(flagManager)
{
}

Routine CtvTriviaManager::Init(std::vector<Ref<Ecs::CtvTrivia>> trivias)
{
    RequireTriviaForEachSet(trivias.size(), TriviaSets.size());
    for (std::size_t index = 0; index < trivias.size(); index++) {
        const CtvTriviaConfig first = co_await GetTriviaConfig(trivias[index], 0);
        const CtvTriviaConfig second = co_await GetTriviaConfig(trivias[index], 1);
        TriviaSets[index]->Init({trivias[index], first, second});
    }
}

Task<CtvTriviaConfig> CtvTriviaManager::GetTriviaConfig(Ref<Ecs::CtvTrivia> trivia, std::size_t index)
{
    const Ref<FlagConfig> config = FlagManager->GetFlagConfig(trivia->Flags.at(index));
    const Ref<Sprite> flag = co_await CtvFlagManager::GetFlag(config);
    co_return CtvTriviaConfig{config, flag};
}

} // namespace Kwex::Valdor

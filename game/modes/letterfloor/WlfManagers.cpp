/*
 * Connects the letter floor's synchronised components to its scene objects. WlfGameManager reports
 * whether board components are there, and turns them into sections for the boards manager. The
 * player and analytics managers add only their registration to what their bases do.
 */
#include "game/modes/letterfloor/WlfManagers.h"

#include "engine/objects/SceneObject.h"
#include "game/modes/letterfloor/WlfBoardsManager.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor {

void WlfPlayerManager::Describe(TypeBuilder<WlfPlayerManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Wlf.WlfPlayerManager");
    type.Base<BasePlayerManager>();
}
LIST_TYPE(WlfPlayerManager);

void WlfGameManager::Describe(TypeBuilder<WlfGameManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Wlf.WlfGameManager");
    type.Base<BaseMultiplayerGameManager>();
}
LIST_TYPE(WlfGameManager);

bool WlfGameManager::GameShouldRunSync()
{
    // One board is enough for a yes; the number is not checked.
    return OrbisSyncSystem->Any<Ecs::WlfBoard>();
}

void WlfGameManager::GameInit()
{
    std::vector<WlfBoardSection> sections;
    // The components may be listed in any order, since each carries the Order that picks its
    // place.
    for (const Ref<Ecs::WlfBoard>& board : OrbisSyncSystem->ListComponents<Ecs::WlfBoard>())
        sections.push_back({board->Order, board->Hint, board->Word, board->Tiles});
    Owner().Find<WlfBoardsManager>()->Init(sections);
}

void WlfPlayerAnalyticsManager::Describe(TypeBuilder<WlfPlayerAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Wlf.WlfPlayerAnalyticsManager");
    type.Base<BasePlayerAnalyticsManager>();
}
LIST_TYPE(WlfPlayerAnalyticsManager);

} // namespace Kwex::Valdor

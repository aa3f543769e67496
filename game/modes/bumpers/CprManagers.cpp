#include "game/modes/bumpers/CprManagers.h"

#include "engine/objects/SceneObject.h"
#include "game/match/analytics/SectionAnalyticsManager.h"

namespace Kwex::Valdor {

void CprPlayerManager::Describe(TypeBuilder<CprPlayerManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Cpr.CprPlayerManager");
    type.Base<BasePlayerManager>();
}
LIST_TYPE(CprPlayerManager);

void CprMultiplayerGameManager::Describe(TypeBuilder<CprMultiplayerGameManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Cpr.CprMultiplayerGameManager");
    type.Base<BaseMultiplayerGameManager>();
}
LIST_TYPE(CprMultiplayerGameManager);

void CprMultiplayerGameManager::GameInit()
{
    Owner().Find<CprPlayerAnalyticsManager>()->Init(OrbisSyncSystem);
    Owner().Find<SectionAnalyticsManager>()->Init(OrbisSyncSystem);
}

void CprPlayerAnalyticsManager::Describe(TypeBuilder<CprPlayerAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Cpr.CprPlayerAnalyticsManager");
    type.Base<BasePlayerAnalyticsManager>();
}
LIST_TYPE(CprPlayerAnalyticsManager);

void CprBotManager::Describe(TypeBuilder<CprBotManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Cpr.CprBotManager");
    type.Base<WlfBotManager>();
}
LIST_TYPE(CprBotManager);

} // namespace Kwex::Valdor

#include "game/modes/flagtrail/CtvManagers.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/match/analytics/SectionAnalyticsManager.h"
#include "game/modes/flagtrail/CtvFlagManager.h"
#include "game/modes/flagtrail/CtvTriviaFlagController.h"
#include "game/modes/flagtrail/CtvTriviaManager.h"
#include "game/modes/flagtrail/CtvTriviaSet.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor {

void CtvPlayerManager::Describe(TypeBuilder<CtvPlayerManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctv.CtvPlayerManager");
    type.Base<BasePlayerManager>();
}
LIST_TYPE(CtvPlayerManager);

void CtvPlayerAnalyticsManager::Describe(TypeBuilder<CtvPlayerAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctv.CtvPlayerAnalyticsManager");
    type.Base<BasePlayerAnalyticsManager>();
}
LIST_TYPE(CtvPlayerAnalyticsManager);

void CtvPlayerAnalyticsManager::Init(const CtvTriviaManager& triviaManager)
{
    const auto report = [](const CtvTriviaFlagController& gate, int section, TimeSpan elapsed, const std::string& clue) {
        GetService<IValdorAnalyticsService>()->TriviaAnswer(section, elapsed, clue, gate.GetIsoCode(), gate.IsCorrectAnswer());
    };
    for (const ObjectRef<CtvTriviaSet>& set : triviaManager.TriviaSets)
        Entries.push_back(set->OnLocalPlayerEnteredFlag.Subscribe(report));
}

void CtvMultiplayerGameManager::Describe(TypeBuilder<CtvMultiplayerGameManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctv.CtvMultiplayerGameManager");
    type.Base<BaseMultiplayerGameManager>();
    type.Required("SetsParent", &CtvMultiplayerGameManager::SetsParent);
    type.Required("FlagManager", &CtvMultiplayerGameManager::FlagManager);
    type.Required("PlayerAnalyticsManager", &CtvMultiplayerGameManager::PlayerAnalyticsManager);
}
LIST_TYPE(CtvMultiplayerGameManager);

bool CtvMultiplayerGameManager::GameShouldRunSync()
{
    return OrbisSyncSystem->Any<Ecs::CtvTrivia>();
}

void CtvMultiplayerGameManager::GameInit()
{
    Owner().Find<SectionAnalyticsManager>()->Init(OrbisSyncSystem);
    TriviaManager = MakeRef<CtvTriviaManager>(*SetsParent, *FlagManager);
    StartRoutine(TriviaManager->Init(OrbisSyncSystem->ListComponents<Ecs::CtvTrivia>()));
    PlayerAnalyticsManager->Init(OrbisSyncSystem);
    PlayerAnalyticsManager->Init(*TriviaManager);
}

void CtvBotManager::Describe(TypeBuilder<CtvBotManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctv.CtvBotManager");
    type.Base<WlfBotManager>();
}
LIST_TYPE(CtvBotManager);

} // namespace Kwex::Valdor

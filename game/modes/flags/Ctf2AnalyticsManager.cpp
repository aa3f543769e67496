#include "game/modes/flags/Ctf2AnalyticsManager.h"

#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/session/GameSession.h"
#include "game/session/IGameSession.h"
#include "game/session/modes/CtfComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"
#include "game/session/systems/SyncSystems.h"

namespace Kwex::Valdor {

void Ctf2AnalyticsManager::Describe(TypeBuilder<Ctf2AnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2AnalyticsManager");
    type.Base<BaseAnalyticsManager>();
}
LIST_TYPE(Ctf2AnalyticsManager);

void Ctf2AnalyticsManager::Init(Ref<IGameSession> gameSession, Ref<IOrbisSyncSystem> syncSystem)
{
    Init(std::move(syncSystem));
    GameSession = std::move(gameSession);
    ReportMedalAtVerdict();
}

void Ctf2AnalyticsManager::SendPindoOpen(const std::string& letter)
{
    AnalyticsService->PindoOpen(letter, CategoryNames(), *GameSession->Connection()->Info());
}

void Ctf2AnalyticsManager::SendLetterDiscard(const std::string& letter)
{
    AnalyticsService->PindoLetterDiscard(letter, CategoryNames(), *GameSession->Connection()->Info());
}

void Ctf2AnalyticsManager::SendPindoAnswered(
    const std::string& category, const std::string& letter, const std::string& answer, bool correct)
{
    AnalyticsService->PindoAnswered(category, letter, answer, correct, *GameSession->Connection()->Info());
}

std::vector<std::string> Ctf2AnalyticsManager::CategoryNames() const
{
    return OrbisSyncSystem->First<Ecs::PindoCategories>()->Values;
}

} // namespace Kwex::Valdor

#include "game/modes/truthcannons/TrcManagers.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/analytics/SectionAnalyticsManager.h"
#include "game/match/display/trivia/TriviaViewManager.h"
#include "game/modes/truthcannons/TrcHintController.h"
#include "game/modes/truthcannons/TrcTriviaSet.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/modes/TriviaComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor {

void TrcPlayerManager::Describe(TypeBuilder<TrcPlayerManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trc.TrcPlayerManager");
    type.Base<BasePlayerManager>();
}
LIST_TYPE(TrcPlayerManager);

void TrcMultiplayerGameManager::Describe(TypeBuilder<TrcMultiplayerGameManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trc.TrcMultiplayerGameManager");
    type.Base<BaseMultiplayerGameManager>();
    type.Required("SetsParent", &TrcMultiplayerGameManager::SetsParent);
    type.Required("HintController", &TrcMultiplayerGameManager::HintController);
}
LIST_TYPE(TrcMultiplayerGameManager);

bool TrcMultiplayerGameManager::GameShouldRunSync()
{
    return OrbisSyncSystem->Any<Ecs::TrcTrivia>();
}

void TrcMultiplayerGameManager::GameInit()
{
    Owner().Find<TrcPlayerAnalyticsManager>()->Init(OrbisSyncSystem);
    Owner().Find<SectionAnalyticsManager>()->Init(OrbisSyncSystem);
    const auto& sets = TriviaManager->TriviaSets;
    GameCanvasEssentials::Essentials->TriviaViewManager->Init({sets.begin(), sets.end()});
}

/// A wrong count must not cut the tick short, or the round would never be seen to end.
void TrcMultiplayerGameManager::GameSync(TimeSpan)
{
    try {
        TriviaManager->Sync(OrbisSyncSystem->ListComponents<Ecs::TrcTrivia>());
    } catch (const ArgumentError&) {
        Log::E(this, std::current_exception());
    }
}

void TrcPlayerAnalyticsManager::Describe(TypeBuilder<TrcPlayerAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trc.TrcPlayerAnalyticsManager");
    type.Base<BasePlayerAnalyticsManager>();
    type.Required("TriviaSetsParent", &TrcPlayerAnalyticsManager::TriviaSetsParent);
}
LIST_TYPE(TrcPlayerAnalyticsManager);

void TrcPlayerAnalyticsManager::Init(Ref<IOrbisSyncSystem> orbisSyncSystem)
{
    BasePlayerAnalyticsManager::Init(std::move(orbisSyncSystem));
    for (const ObjectRef<TrcTriviaSet>& set : TriviaSetsParent->FindAllBelow<TrcTriviaSet>())
        Entries.push_back(set->OnPlayerEnteredCannon.Subscribe(std::bind_front(&TrcPlayerAnalyticsManager::Report, this)));
}

/// This mode's reports count one section further than the others'.
void TrcPlayerAnalyticsManager::Report(const std::string& affirmation, const std::string& answer, bool gotRight)
{
    const TimeSpan time = OrbisSyncSystem->First<Ecs::ServerTime>()->TimeSinceStart;
    GetService<IValdorAnalyticsService>()->TriviaAnswer(CurrentSection() + 1, time, affirmation, answer, gotRight);
}

void TrcBotManager::Describe(TypeBuilder<TrcBotManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trc.TrcBotManager");
    type.Base<WlfBotManager>();
}
LIST_TYPE(TrcBotManager);

} // namespace Kwex::Valdor

/*
 * Starts the trivia round from its synced questions and sends the local player's answers to
 * analytics. TrvGameManager holds back until a question has arrived, then initializes two
 * analytics managers and hands the questions to TrvTriviaManager in one list.
 * TrvTriviaAnalyticsManager listens to that manager's answers while it is enabled. The managers
 * reach one another through Owner().
 */
#include "game/modes/triviadoors/TrvManagers.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/match/analytics/SectionAnalyticsManager.h"
#include "game/modes/triviadoors/doors/TrvTriviaManager.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/session/modes/TriviaComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor {

void TrvPlayerManager::Describe(TypeBuilder<TrvPlayerManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trv.TrvPlayerManager");
    type.Base<BasePlayerManager>();
}
LIST_TYPE(TrvPlayerManager);

void TrvGameManager::Describe(TypeBuilder<TrvGameManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trv.TrvGameManager");
    type.Base<BaseMultiplayerGameManager>();
}
LIST_TYPE(TrvGameManager);

bool TrvGameManager::GameShouldRunSync()
{
    return OrbisSyncSystem->Any<Ecs::TrvTrivia>();
}

void TrvGameManager::GameInit()
{
    Owner().Find<SectionAnalyticsManager>()->Init(OrbisSyncSystem);
    Owner().Find<TrvPlayerAnalyticsManager>()->Init(OrbisSyncSystem);

    std::vector<TrvTriviaSection> sections;
    // Correct is passed on as it comes, counted from 1; TriviaViewSetController compares it with
    // the door's index plus one.
    for (const Ref<Ecs::TrvTrivia>& trivia : OrbisSyncSystem->ListComponents<Ecs::TrvTrivia>())
        sections.push_back({trivia->Hint, trivia->Doors, trivia->Correct});
    Owner().Find<TrvTriviaManager>()->InitAllTrivias(sections);
}

void TrvPlayerAnalyticsManager::Describe(TypeBuilder<TrvPlayerAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trv.TrvPlayerAnalyticsManager");
    type.Base<BasePlayerAnalyticsManager>();
}
LIST_TYPE(TrvPlayerAnalyticsManager);

void TrvTriviaAnalyticsManager::Describe(TypeBuilder<TrvTriviaAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trv.TrvTriviaAnalyticsManager");
    type.Base<BaseTimeSynchronizable>();
}
LIST_TYPE(TrvTriviaAnalyticsManager);

void TrvTriviaAnalyticsManager::OnEnabled()
{
    // The callback holds a bare pointer to this component, so the subscription is kept in Answers
    // for OnDisabled to drop.
    Answers
        = Owner().Find<TrvTriviaManager>()->OnTriviaAnswered.Subscribe(std::bind_front(&TrvTriviaAnalyticsManager::Report, this));
}

void TrvTriviaAnalyticsManager::Report(const GivenAnswer& answer)
{
    // Answers of bots and other players end here. The section and time sent are those of this
    // moment, not part of the answer.
    if (answer.IsLocalPlayer())
        GetService<IValdorAnalyticsService>()->TriviaAnswer(Owner().Find<SectionAnalyticsManager>()->CurrentSection,
            TimeSpan::FromSeconds(Now()), answer.TriviaHint, answer.DoorHint, answer.IsCorrect);
}

} // namespace Kwex::Valdor

#include "game/modes/triviadoors/tutorial/TrvMiniTriviaAnalyticsManager.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/match/analytics/OnboardingAnalyticsManagers.h"
#include "game/modes/triviadoors/doors/TrvTriviaManager.h"
#include "game/services/analytics/IValdorAnalyticsService.h"

namespace Kwex::Valdor {

void TrvMiniTriviaAnalyticsManager::Describe(TypeBuilder<TrvMiniTriviaAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.TrvMini.TrvMiniTriviaAnalyticsManager");
    type.Base<BaseTimeSynchronizable>();
}
LIST_TYPE(TrvMiniTriviaAnalyticsManager);

void TrvMiniTriviaAnalyticsManager::OnCreated()
{
    Owner().Find<TrvTriviaManager>()->OnTriviaAnswered.Subscribe(*this, &TrvMiniTriviaAnalyticsManager::Report);
}

void TrvMiniTriviaAnalyticsManager::Report(const GivenAnswer& answer)
{
    const OnboardingSectionAnalyticsManager& sections = *Owner().Find<OnboardingSectionAnalyticsManager>();
    GetService<IValdorAnalyticsService>()->OnboardingTriviaAnswer(
        SessionType, sections.Elapsed(), sections.CurrentSection, answer.TriviaHint, answer.DoorHint, answer.IsCorrect);
}

} // namespace Kwex::Valdor

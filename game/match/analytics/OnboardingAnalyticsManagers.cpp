/*
 * Reports progress and knockouts during onboarding. One manager listens to every section found
 * below SectionsParent and counts those completed; the other adds that count and the elapsed time
 * to each death of the local pawn. Both must stand on the same object, and the second one's Init
 * also starts the first.
 */
#include "game/match/analytics/OnboardingAnalyticsManagers.h"

#include "framework/application/Lookups.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/analytics/AnalyticsSection.h"
#include "game/services/analytics/IValdorAnalyticsService.h"

namespace Kwex::Valdor {

void OnboardingSectionAnalyticsManager::Describe(TypeBuilder<OnboardingSectionAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Analytics.OnboardingSectionAnalyticsManager");
    type.Base<BaseTimeSynchronizable>();
    type.Required("SectionsParent", &OnboardingSectionAnalyticsManager::SectionsParent);
}
LIST_TYPE(OnboardingSectionAnalyticsManager);

void OnboardingSectionAnalyticsManager::OnCreated()
{
    for (const ObjectRef<AnalyticsSection>& section : SectionsParent->FindAllBelow<AnalyticsSection>())
        section->OnLocalPlayerCompletedSection.Subscribe(*this, &OnboardingSectionAnalyticsManager::LocalPlayerCompletedSection);
}

TimeSpan OnboardingSectionAnalyticsManager::Elapsed() const
{
    // Time comes from the provider and not from a server component, and both kinds of report use
    // it.
    return TimeSpan::FromSeconds(TimeProvider->GetCurrentTimeInSeconds());
}

void OnboardingSectionAnalyticsManager::LocalPlayerCompletedSection(int sectionNumber)
{
    GetService<IValdorAnalyticsService>()->OnboardingSectionCompleted(SessionType, Elapsed(), sectionNumber);
    // Counts completions, whatever numbers the sections carry: passing sections 2 and 5 raises it
    // by two.
    CurrentSection++;
}

void OnboardingPlayerAnalyticsManager::Describe(TypeBuilder<OnboardingPlayerAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Analytics.OnboardingPlayerAnalyticsManager");
    type.Base<Component>();
}
LIST_TYPE(OnboardingPlayerAnalyticsManager);

void OnboardingPlayerAnalyticsManager::Init(SessionType sessionType)
{
    const ObjectRef<OnboardingSectionAnalyticsManager> sections = Owner().Find<OnboardingSectionAnalyticsManager>();
    // Done before the subscription, so that the section manager is set up by the first knockout.
    sections->Init(sessionType);
    // The session type and the reference are captured by value, as they are locals that end with
    // Init. Time and section are read at the death itself.
    GameWorldEssentials::Essentials->PawnManager->OnLocalPawnDied.Subscribe(
        *this, [sessionType, sections](DeathType death, Vector3) {
            GetService<IValdorAnalyticsService>()->OnboardingPlayerKnockout(
                sessionType, sections->Elapsed(), NameOf(death), sections->CurrentSection);
        });
}

} // namespace Kwex::Valdor

/*
 * Listens to the sections found below one parent object and passes each completion to the
 * analytics service, with the time since the last change of game state. Init has to hand over the
 * sync system before the first completion arrives, because the handler reads the clock through it.
 */
#include "game/match/analytics/SectionAnalyticsManager.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/match/analytics/AnalyticsSection.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor {

void SectionAnalyticsManager::Describe(TypeBuilder<SectionAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Analytics.SectionAnalyticsManager");
    type.Base<Component>();
    type.Required("SectionsParent", &SectionAnalyticsManager::SectionsParent);
}
LIST_TYPE(SectionAnalyticsManager);

void SectionAnalyticsManager::OnCreated()
{
    for (const ObjectRef<AnalyticsSection>& section : SectionsParent->FindAllBelow<AnalyticsSection>())
        section->OnLocalPlayerCompletedSection.Subscribe(*this, &SectionAnalyticsManager::LocalPlayerCompletedSection);
}

void SectionAnalyticsManager::LocalPlayerCompletedSection(int sectionNumber)
{
    // The time runs from the state change, not from the previous section: sections finished 20 and
    // 50 seconds into one state report 20 and 50, not 20 and 30.
    const TimeSpan elapsed = OrbisSyncSystem->First<Ecs::GameState>()->ElapsedTimeAfterLastStateChange;
    GetService<IValdorAnalyticsService>()->SectionCompleted(sectionNumber, elapsed);
    CurrentSection++;
}

} // namespace Kwex::Valdor

/*
 * Watches a trigger volume for the local player's pawn and raises its event with the section's
 * number on the first entry.
 */
#include "game/match/analytics/AnalyticsSection.h"

#include "engine/physics/Touch.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

void AnalyticsSection::Describe(TypeBuilder<AnalyticsSection>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Analytics.AnalyticsSection");
    type.Base<Component>();
    type.Required("SectionNumber", &AnalyticsSection::SectionNumber);
}
LIST_TYPE(AnalyticsSection);

void AnalyticsSection::OnTriggerEnter(const Touch& touch)
{
    if (AlreadyTriggered || !touch.OtherBody)
        return;
    const ObjectRef<PawnController> pawn = touch.OtherBody->Owner().Find<PawnController>();
    if (!pawn || !pawn->IsLocalPlayer())
        return;
    // Set only after the checks above, so that other pawns or loose bodies passing through do not
    // use up the one report.
    AlreadyTriggered = true;
    OnLocalPlayerCompletedSection(SectionNumber);
}

} // namespace Kwex::Valdor

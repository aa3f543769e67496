#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// A volume at the end of a stretch of the course. It tells, once, that the local player has got there.
class AnalyticsSection final : public Component {
public:
    static void Describe(TypeBuilder<AnalyticsSection>& type);

    Event<int> OnLocalPlayerCompletedSection;
    int SectionNumber = 0;

private:
    void OnTriggerEnter(const Touch& touch) override;

    bool AlreadyTriggered = false;
};

} // namespace Kwex::Valdor

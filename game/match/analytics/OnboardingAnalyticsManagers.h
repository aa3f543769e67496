#pragma once
#include "game/domain/match/SessionType.h"
#include "game/match/clock/BaseTimeSynchronizable.h"

// What a tutorial reports, by the round's own clock. Both stand on the same object.
namespace Kwex::Valdor {

class OnboardingSectionAnalyticsManager : public BaseTimeSynchronizable {
public:
    static void Describe(TypeBuilder<OnboardingSectionAnalyticsManager>& type);

    void Init(Valdor::SessionType sessionType) { SessionType = sessionType; }
    virtual void LocalPlayerCompletedSection(int sectionNumber);
    TimeSpan Elapsed() const;

    /// One more than were completed, whatever their numbers.
    int CurrentSection = 1;

protected:
    void OnCreated() override;

    Valdor::SessionType SessionType{};

private:
    ObjectRef<SceneObject> SectionsParent;
};

/// Reports the player's knockouts.
class OnboardingPlayerAnalyticsManager final : public Component {
public:
    static void Describe(TypeBuilder<OnboardingPlayerAnalyticsManager>& type);

    /// Also that of the sections.
    void Init(SessionType sessionType);
};

} // namespace Kwex::Valdor

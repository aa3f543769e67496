#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Tasks.h"
#include "game/Valdor.h"

#include <vector>

namespace Kwex::Valdor {

class MatchResult;
class MedalResultController;
class MedalTooltipController;
struct RankingEventTheme;

/// One medal for each round of the match, in the modes that give medals.
class MedalAreaController final : public Component {
public:
    static void Describe(TypeBuilder<MedalAreaController>& type);

    void Init(const MatchResult& matchResult, const RankingEventTheme& theme);
    Task<> Show();
    void ShowMedalsImmediately();
    /// Medal by medal, sends stars to the ranking counter and icons to the daily bar. Doesn't wait for them to arrive.
    Task<> TryAnimationPoints(int currentMilestone);

    bool UseMedals() const { return IsUsed; }
    /// Whether the show has brought one of gold, silver or bronze.
    bool HasMedals() const;

    Event<int> OnCollectedRankingPoints;
    /// Once, with the first icon that arrives.
    Event<> OnCollectedDailyMedalBar;

private:
    Task<> Pause() { return Delay(TimeSpan::FromSeconds(TimeBetweenMedals), Lifetime()); }
    void CollectDailyMedal();

    ObjectRef<Valdor::MedalTooltipController> MedalTooltipController;
    Template MedalPrefab;
    ObjectRef<SceneObject> MedalHolder;
    float TimeBetweenMedals = 0;

    std::vector<ObjectRef<MedalResultController>> Medals;
    bool IsUsed = false;
    bool HasRankingPointsCurrency = false;
    bool IsInvokeCollectedDailyMedal = false;
};

} // namespace Kwex::Valdor

#pragma once
#include "engine/animation/Tween.h"
#include "engine/assets/AssetRef.h"
#include "engine/assets/Templates.h"
#include "engine/canvas/Rectangle.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/TaskSource.h"
#include "game/Valdor.h"
#include "game/domain/player/Player.h"
#include "game/services/account/IAccountService.h"

#include <optional>
#include <span>

namespace Orbis {
class AudioClip;
}

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class ButtonController;
class DailyMedalBarConfig;
class DailyMedalItemController;
class TextController;
class TooltipController;

/// How far the day's medals have come, with a cloud at each milestone that pays. Home shows it at rest; the match result
/// starts it short of the player's milestone, and lets it run up.
class DailyMedalBarController final : public Component, public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<DailyMedalBarController>& type);

    /// From now until the time of day of `resetTime` next comes; a whole day at that very moment.
    static TimeSpan GetRemainingTime(DateTime resetTime, DateTime now);

    /// `milestonesReceived` are held back, for PlayMilestonesAnimation.
    void Init(int milestonesReceived);
    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal) override;
    void Show();
    void ShowImmediately();

    Task<> PlayMilestonesAnimation();

    /// Shows what one more milestone would add.
    Task<> PlayExtraMilestonesAnimation();

    // For the clouds between the shown milestone and the reached one.
    void TryHighlightCloudDrops();
    void TryHideCloudDrops();

    int ShownMilestone() const { return CurrentMilestone; }
    void UpdateMilestone() { CurrentMilestone = TargetMilestone; }
    void TryShowRemainingTime();

    /// Before an advert: the next update of the player is held back for AnimateAfterWatchAd.
    void SetWaitExtraMilestone() { ExtraMilestone = NewSource(); }
    Task<> AnimateAfterWatchAd();

private:
    using Item = ObjectRef<DailyMedalItemController>;

    void SetUpItems();
    void UpdateLayout();
    float PlaceOf(int milestone) const;
    std::span<const Item> ItemsBetween(int from, int to) const;
    bool IsCompleted() const { return CurrentMilestone >= std::ssize(Pool); }
    Task<> AnimateProgress(Rectangle* bar, int milestone, float seconds);
    Routine UpdateRemainingTime();

    Template ItemTemplate;
    ObjectRef<SceneObject> ItemsParent;
    ObjectRef<Rectangle> Fill;
    ObjectRef<Rectangle> FillGain;
    ObjectRef<TextController> TimeToReset;
    ObjectRef<ButtonController> TooltipButton;
    ObjectRef<Valdor::TooltipController> TooltipController;
    ObjectRef<KinomatorBase> KinomatorSequencer;
    AssetRef<AudioClip> SfxBarIncrease;

    Ref<DailyMedalBarConfig> Config;
    std::vector<Item> Pool; // by milestone
    int MilestoneReceived = 0;
    int TargetMilestone = 0;  // the player's
    int CurrentMilestone = 0; // the one shown
    RoutineHandle Countdown;
    Tween Motion;
    std::optional<TaskSource<>> ExtraMilestone;
};

} // namespace Kwex::Valdor

/*
 * Feeds the levels to a recycling list and keeps what surrounds it in step with the player's
 * progress. Init stores the levels and the lowest waiting reward, then a routine sets the
 * position, starts listening for player updates and offers the tutorial. NextReward is the shared
 * state: it decides where the road opens, where the keys lead and which item the tutorial points
 * at. Scrolling moves the garden and updates the side indicator, and TakeDown undoes the
 * subscriptions before the list goes.
 */
#include "game/screens/lumoroad/LumoRoadScrollController.h"

#include "engine/base/Finally.h"
#include "engine/canvas/Rectangle.h"
#include "engine/tasks/Tasks.h"
#include "engine/widgets/ScrollView.h"
#include "framework/application/Lookups.h"
#include "game/domain/road/TrackLevels.h"
#include "game/screens/lumoroad/LumoPointsIndicatorController.h"
#include "game/screens/lumoroad/LumoRoadItemController.h"
#include "game/screens/lumoroad/LumoRoadItemView.h"
#include "game/screens/lumoroad/LumoRoadView.h"
#include "game/screens/onboarding/OnboardingController.h"
#include "game/services/account/IAccountService.h"
#include "game/services/road/ILumoRoadService.h"
#include "game/widgets/OnboardingPointerView.h"

#include <algorithm>

namespace Kwex::Valdor {

// The pause between setting the position and looking for the tutorial's item, since
// FirstWaitingItem finds nothing while the level has no cell.
static constexpr double SecondsUntilCellsStand = 0.05;

// Space after the loop item. With a template 300 wide the end margin is 380, so the item starts
// 380 before the content's end and stops 80 short of it.
static constexpr float LoopItemRightMargin = 80;

static Ref<PlayerProgress> RoadProgress()
{
    return GetService<IAccountService>()->PlayerLocal()->Level;
}

// Takes the minimum, so the rewards may come in any order: 7, 4, 5 gives 4. The check must come
// first, as the minimum of an empty range is undefined. 0 stands for no reward.
static int FirstRewardOf(const PlayerProgress& progress)
{
    return progress.HasUnlockedRewards() ? std::ranges::min(progress.UnlockedRewards) : 0;
}

void LumoRoadScrollController::Describe(TypeBuilder<LumoRoadScrollController>& type)
{
    type.Name("Kwex.Valdor.Controller.LumoRoad.LumoRoadScrollController");
    type.Base<Component>();
    type.Required("List", &LumoRoadScrollController::List);
    type.Required("SideIndicadorParent", &LumoRoadScrollController::SideIndicadorParent);
    type.Required("View", &LumoRoadScrollController::View);
    type.Required("PipkoHand", &LumoRoadScrollController::PipkoHand);
    type.Required("WayBack", &LumoRoadScrollController::WayBack);
    type.Required("LoopItemTemplate", &LumoRoadScrollController::LoopItemTemplate);
    type.Required("IndicatorTemplate", &LumoRoadScrollController::IndicatorTemplate);
    type.Required("SideIndicatorTemplate", &LumoRoadScrollController::SideIndicatorTemplate);
}
LIST_TYPE(LumoRoadScrollController);

void LumoRoadScrollController::Init(Ref<ILumoRoadService> service)
{
    LumoRoadService = std::move(service);
    Levels = LumoRoadService->TrackLevels()->Levels;
    // Levels and NextReward must be set before the list is initialized, because GetItemCount and
    // SetCell read them.
    NextReward = FirstRewardOf(*RoadProgress());
    LeadKeysBackWithoutReward();
    List->ContentEndMargin = LoopItemTemplate->Find<Rectangle>()->SizeDelta().x + LoopItemRightMargin;
    List->Initialize(ObjectRef(*this));
    StartRoutine(InitializeAsync());
}

Routine LumoRoadScrollController::InitializeAsync()
{
    co_await NextFrame(); // until then the canvas doesn't know the window's shape
    SetUpScrollPosition();
    // Registered after the position is set, so an update can't start a scroll of its own before
    // the road has opened at its place.
    GetService<IAccountService>()->RegisterListener(Ref(this));
    co_await Seconds(SecondsUntilCellsStand);
    if (const auto item = FirstWaitingItem()) {
        const RewardToRedeem reward{item->Button, item->View->PartsToHighlight(), PipkoHand};
        HoldStillDuring(GetPersistentObject<OnboardingController>()->TryStartLumoRoadOnboarding(reward)).Forget();
    }
}

void LumoRoadScrollController::LeadKeysBackWithoutReward() const
{
    // The way back takes the keys only when no reward waits; otherwise they belong to the road's
    // items.
    WayBack->SetEnabled(NextReward == 0);
}

void LumoRoadScrollController::SetUpScrollPosition()
{
    // A waiting reward goes before the current level: with a reward at 4 and the player at 9, the
    // road opens near 4.
    SnapToLevel(NextReward > 0 ? NextReward : RoadProgress()->CurrentLevel);
    List->View().Scrolled.Subscribe(*this, [this](Vector2 position) { ScrollValueChanged(position); });
    // Called once by hand, so that the layers and the side indicator fit the opening position
    // without waiting for a scroll event.
    ScrollValueChanged(List->View().Position());
}

void LumoRoadScrollController::SetCell(SceneObject& cell, int index)
{
    const Level& level = *Levels[index];
    const Ref<PlayerProgress> progress = RoadProgress();
    const LevelState state = progress->GetLevelState(level.Number);
    const bool isLast = index == GetItemCount() - 1;
    KeepInOrder(cell, index);
    SlotItemController& item = *cell.Find<SlotItemController>();
    item.Init(level, state, progress->GetLevelProgress(level.Number), progress->HasRewardForLevel(level.Number), isLast,
        LumoRoadService);
    item.LeadKeysTo(NextReward);
    // The last level gets its indicator on the loop item instead, in CreateLoopItem.
    if (!isLast && state == LevelState::InProgress)
        AddIndicator(item);
    // The last cell can be filled again as the list recycles it; the check keeps the loop item
    // single.
    if (isLast && !LoopItem)
        CreateLoopItem();
}

void LumoRoadScrollController::TakeDownCell(SceneObject& cell)
{
    cell.Find<SlotItemController>()->TakeDown();
}

/// A level's star covers the end of the bar before it.
void LumoRoadScrollController::KeepInOrder(SceneObject& cell, int index) const
{
    const ObjectRef<SceneObject> before = index > 0 ? List->CellOf(index - 1) : nullptr;
    // The first cell, or one whose predecessor has no cell now, goes beneath its siblings.
    if (!before)
        return cell.SetSiblingIndex(0);
    const int place = before->SiblingIndex();
    // Taking the cell out from below moves its predecessor down by one. With the predecessor at 4,
    // a cell coming from 1 goes to 4, because the predecessor slides to 3; a cell coming from 6
    // goes to 5.
    cell.SetSiblingIndex(cell.SiblingIndex() < place ? place : place + 1);
}

void LumoRoadScrollController::CreateLoopItem()
{
    Rectangle& content = *List->View().Content();
    SceneObject& item = Instantiate(LoopItemTemplate, &content.Owner());
    item.SetSiblingIndex(0);
    Rectangle& place = Rectangle::Require(item);
    // Puts the item into the end margin that Init reserved, behind the last cell.
    place.SetFromStart(Horizontal, content.Size().x - List->ContentEndMargin, place.Size().x);

    // The loop item shows the last level's state and progress, not a level of its own.
    const Level& level = *Levels.back();
    const Ref<PlayerProgress> progress = RoadProgress();
    const LevelState state = progress->GetLevelState(level.Number);
    LoopItem = item.Find<LoopItemController>();
    LoopItem->Init(
        level, state, progress->GetLevelProgress(level.Number), progress->HasRewardForLevel(level.Number), LumoRoadService);
    LoopItem->LeadKeysTo(NextReward);
    if (state == LevelState::InProgress)
        AddIndicator(*LoopItem);
}

void LumoRoadScrollController::OnPlayerUpdated(const Ref<IPlayerLocal>& player)
{
    const int next = FirstRewardOf(*player->Level);
    // Stores the new value and compares the old one in a single step. Updates that leave the
    // lowest reward unchanged, such as a gain of coins, stop here and don't move the road under
    // the player's finger.
    if (std::exchange(NextReward, next) == next)
        return;
    // Reaches the items that exist now; a cell filled later reads NextReward in SetCell.
    for (const auto& item : List->Owner().FindAllBelow<BaseLumoRoadItemController>())
        item->LeadKeysTo(next);
    LeadKeysBackWithoutReward();
    if (next > 0)
        ScrollToLevel(next);
}

void LumoRoadScrollController::AddIndicator(BaseLumoRoadItemController& item) const
{
    const Ref<PlayerProgress> progress = RoadProgress();
    auto& indicator = *Instantiate(IndicatorTemplate, &item.Owner()).Find<LumoPointsIndicatorController>();
    indicator.SetXpText(progress->CurrentXp, progress->TotalXpToLevelUp);
    item.SetIndicatorPosition(indicator);
}

void LumoRoadScrollController::ScrollValueChanged(Vector2 position)
{
    UpdateSideIndicator();
    View->MoveLayers(position.x);
}

void LumoRoadScrollController::UpdateSideIndicator()
{
    using Side = LumoPointsSideIndicator::Side;
    const Ref<PlayerProgress> progress = RoadProgress();
    const int current = progress->CurrentLevel - 1;
    if (List->IsIndexVisible(current))
        return HideSideIndicator();
    // The target position has the opposite sign to the view's offset. A target of -900 against an
    // offset of 1200 compares 900 with 1200, so the level lies to the left.
    const Side side = -List->GetTargetCenteredPosition(current) < List->View().Offset().x ? Side::Left : Side::Right;
    // This runs on each scroll event, so an indicator already on the right side is kept rather
    // than built anew.
    if (SideIndicator && SideIndicator->GetSide() == side)
        return;
    HideSideIndicator();
    SideIndicator = Instantiate(SideIndicatorTemplate, &*SideIndicadorParent).Find<LumoPointsSideIndicator>();
    // The level is looked up at the tap, so a level gained meanwhile is respected.
    SideIndicator->Init(side, [this] { ScrollToLevel(RoadProgress()->CurrentLevel); });
    SideIndicator->SetXpText(progress->CurrentXp, progress->TotalXpToLevelUp);
}

void LumoRoadScrollController::HideSideIndicator()
{
    // The field is emptied before Hide, so the next update may create another indicator, and a
    // second call does nothing.
    if (const auto indicator = std::exchange(SideIndicator, nullptr))
        indicator->Hide();
}

ObjectRef<BaseLumoRoadItemController> LumoRoadScrollController::FirstWaitingItem() const
{
    if (NextReward == 0)
        return nullptr;
    // The last level's reward belongs to the loop item. With 50 levels, 50 returns LoopItem, while
    // 49 looks up the cell at index 48.
    if (NextReward >= GetItemCount())
        return LoopItem;
    const ObjectRef<SceneObject> cell = List->CellOf(NextReward - 1);
    return cell ? cell->Find<BaseLumoRoadItemController>() : nullptr;
}

Task<> LumoRoadScrollController::HoldStillDuring(Task<> tutorial)
{
    const ObjectRef<ScrollView> view(List->View());
    view->SetEnabled(false);
    // Runs however the coroutine ends, also when the tutorial throws, so scrolling doesn't stay
    // locked. The view may have gone by then, hence the check.
    const Finally release([view] {
        if (view)
            view->SetEnabled(true);
    });
    co_await tutorial;
}

void LumoRoadScrollController::TakeDown()
{
    // Stops InitializeAsync first, or it could register the listener after it has been removed.
    StopAllRoutines();
    GetService<IAccountService>()->RemoveListener(Ref(this));
    List->StopMovement();
    List->View().Scrolled.Unsubscribe(*this);
    // Follows the unsubscribing, so that no scroll event brings the indicator back.
    HideSideIndicator();
    // The cells stay until the garden's outro is over; taking them down at once would empty the
    // road in plain sight.
    View->Hide(*this, [this] { List->TakeDown(); });
}

} // namespace Kwex::Valdor

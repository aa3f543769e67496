/*
 * Drives one reward cell of the road: shows a level's reward, collects it on a click and carries
 * the experience label under the bar. Init of either derived class leads to Show, which records
 * the level, sets the click and fills the view. Loading a skin and collecting are both
 * asynchronous, and cells are reused, so each compares ShownLevel with the level it began with
 * before it touches the cell again. TakeDown resets that number, which turns away work still under
 * way.
 */
#include "game/screens/lumoroad/LumoRoadItemController.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Sprite.h"
#include "engine/widgets/MainButton.h"
#include "framework/application/Lookups.h"
#include "framework/assets/AddressablesManager.h"
#include "framework/logging/Log.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/screens/lumoroad/LumoPointsIndicatorController.h"
#include "game/screens/lumoroad/LumoRoadItemView.h"
#include "game/screens/lumoroad/RewardInfo.h"
#include "game/screens/rewards/Purse.h"
#include "game/screens/rewards/RevealGrant.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/road/ILumoRoadService.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"
#include "game/services/skins/SkinDefinition.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

static constexpr float IndicatorBelowBar = 65;

void BaseLumoRoadItemController::Describe(TypeBuilder<BaseLumoRoadItemController>& type)
{
    type.Name("Kwex.Valdor.Controller.LumoRoad.BaseLumoRoadItemController");
    type.Base<Component>();
    type.Required("View", &BaseLumoRoadItemController::View);
    type.Required("Button", &BaseLumoRoadItemController::Button);
    type.Required("RewardLabel", &BaseLumoRoadItemController::RewardLabel);
    type.Required("AbilityCardAmount", &BaseLumoRoadItemController::AbilityCardAmount);
    type.Required("IndicatorParent", &BaseLumoRoadItemController::IndicatorParent);
    type.Required("AbilityConfigManager", &BaseLumoRoadItemController::AbilityConfigManager);
}

// The level must have a reward, as it is dereferenced here. SlotItemController checks this before
// it calls.
void BaseLumoRoadItemController::Show(
    const Level& level, LevelState state, float progressValue, bool rewardAvailable, Ref<ILumoRoadService> service)
{
    LumoRoadService = std::move(service);
    ProgressValue = progressValue;
    ShownLevel = level.Number;
    // A reused cell may still hold the click of its former level, which would stay if the new
    // reward is not available.
    Button->ClearClicksActions();
    if (rewardAvailable)
        Button->SetClick([this, number = level.Number] { CollectClick(number).Forget(); });

    RewardInfo reward = RewardInfo::Of(*level.Reward, *AbilityConfigManager);
    reward.Available = rewardAvailable;
    RewardLabel->SetText(reward.Label);
    AbilityCardAmount->SetText(fmt::to_string(reward.CardAmount));
    // Has to come before LoadSkin: Init disables the skin icon, and SetSkin enables it again when
    // the picture arrives.
    View->Init(progressValue, state, reward);
    if (reward.Type == RewardType::Skin)
        LoadSkin(level.Reward->SkinId).Forget();
}

/// By then the cell may show another level.
Task<> BaseLumoRoadItemController::LoadSkin(int skinNumber)
{
    // Kept across the await: if the cell showed level 7 here and shows 12 when the picture
    // arrives, the picture is dropped.
    const int level = ShownLevel;
    const Ref<ICharacterAssetsLoadingService> assets = GetService<ICharacterAssetsLoadingService>();
    const auto picture
        = co_await assets->AddressablesManager()->LoadAsset(assets->GetSkinDefinition(skinNumber)->SpriteAssetReference);
    if (picture.Fail())
        Log::E(this, Error(fmt::format("Não foi possível carregar a skin {}. {}", skinNumber, MessageOf(picture.Exception))));
    else if (IsAlive() && ShownLevel == level)
        View->SetSkin(picture.Data);
}

void BaseLumoRoadItemController::TakeDown()
{
    // No longer matches the level of a load or collection begun earlier, so these leave the cell
    // alone when they resume.
    ShownLevel = 0;
    Button->ClearClicksActions();
    View->TakeDown();
    // The field is emptied as the label is taken, so a second call finds nothing to destroy.
    if (const auto indicator = std::exchange(Indicator, nullptr))
        indicator->Owner().Destroy();
}

void BaseLumoRoadItemController::SetIndicatorPosition(LumoPointsIndicatorController& indicator)
{
    Indicator = ObjectRef(indicator);
    indicator.Owner().SetParent(&*IndicatorParent);
    const float barWidth = Rectangle::Require(View->ProgressFill->Owner()).Size().x;
    // Measured from the middle of the bar: at a width of 200, progress 0.25 gives x = -50, 0.5
    // gives 0 and 1 gives 100. ProgressValue must therefore be set before the label is placed.
    Rectangle::Require(indicator.Owner()).SetAnchoredPosition({barWidth * (ProgressValue - 0.5f), -IndicatorBelowBar});
}

void BaseLumoRoadItemController::LeadKeysTo(int level) const
{
    // Also disables the MainButton when the level differs, so calling this on each cell with one
    // number moves the keys to the matching cell. The button's object must have a MainButton.
    Button->Owner().Find<MainButton>()->SetEnabled(ShownLevel == level);
}

Task<> BaseLumoRoadItemController::CollectClick(int levelNumber)
{
    // A window that turns meanwhile may give the cell to another level. The reveal is owed all the same.
    const auto showsIt = [this, levelNumber] { return IsAlive() && ShownLevel == levelNumber; };
    // Holds the service itself instead of this, so the request does not depend on the cell still
    // existing.
    const auto redeem = [road = LumoRoadService, levelNumber] { return road->RedeemReward(levelNumber); };
    const auto response = co_await Purse::HoldPrizeOf(AsyncResponseCaller::Call(redeem));
    // On failure the click and the view stay as they were, so the reward can be tried again.
    if (response.Fail())
        co_return;
    // IsAlive is tested first within the check, because ShownLevel may be read only while the
    // component exists.
    if (showsIt()) {
        Button->ClearClicksActions();
        View->CollectReward();
    }
    co_await RevealGrant(response.Data, ProductReceivedOrigin::LumoRoad);
    // Asked again, since the cell may have changed hands during the reveal as well.
    if (showsIt())
        OnRewardCollected();
}

void BaseLumoRoadItemController::OnRewardCollected()
{
    View->OnCollectFinished();
}

void SlotItemController::Describe(TypeBuilder<SlotItemController>& type)
{
    type.Name("Kwex.Valdor.Controller.LumoRoad.SlotItemController");
    type.Base<BaseLumoRoadItemController>();
    type.Required("LevelNumber", &SlotItemController::LevelNumber);
}
LIST_TYPE(SlotItemController);

void SlotItemController::Init(const Level& level, LevelState state, float progressValue, bool rewardAvailable, bool isLastElement,
    Ref<ILumoRoadService> service)
{
    // The view assigned to this cell must be a SlotItemView, as the result of the cast is
    // dereferenced.
    SlotItemView& view = *View.As<SlotItemView>();
    const bool showsReward = level.Reward && !isLastElement;
    view.SetUpProgressBar(state, isLastElement);
    view.ShowReward(showsReward);
    // Fill and ProgressValue are set here too because Show is skipped for the last level and for
    // one without a reward, while SetIndicatorPosition still needs the progress.
    view.ProgressFill->SetFillAmount(progressValue);
    LevelNumber->SetText(fmt::to_string(level.Number));
    ProgressValue = progressValue;
    if (showsReward)
        Show(level, state, progressValue, rewardAvailable, std::move(service));
}

void LoopItemController::Describe(TypeBuilder<LoopItemController>& type)
{
    type.Name("Kwex.Valdor.Controller.LumoRoad.LoopItemController");
    type.Base<BaseLumoRoadItemController>();
}
LIST_TYPE(LoopItemController);

void LoopItemController::Init(
    const Level& level, LevelState state, float progressValue, bool rewardAvailable, Ref<ILumoRoadService> service)
{
    // A full bar counts as Completed whatever state was passed, because the view offers a reward
    // only in that state. Progress 1 with an available reward shows as obtainable, while 0.4
    // leaves the state as given.
    Show(level, progressValue >= 1 ? LevelState::Completed : state, progressValue, rewardAvailable, std::move(service));
    LoopItemView& view = *View.As<LoopItemView>();
    view.SetUpProgressBar(progressValue);
    view.ChangeBackground("Rare");
}

void LoopItemController::OnRewardCollected()
{
    // Zeroed before the label is placed, as its position is worked out from this value: on a bar
    // 200 wide it goes to x = -100, the left end.
    ProgressValue = 0;
    if (Indicator) {
        SetIndicatorPosition(*Indicator);
        // Keeps the maximum, so "500/500" becomes "0/500".
        Indicator->SetCurrentXp(0);
    }
    BaseLumoRoadItemController::OnRewardCollected();
}

} // namespace Kwex::Valdor

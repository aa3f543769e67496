/*
 * Opens and closes two kinds of tooltip that share one closing rule: a tap on the button of the
 * owner plays the panel's outro and then switches the owner off. The player's tooltip is moved to
 * the upper edge of a row, while the prize tooltip looks up the reward of a place, fills its
 * content and picks a side of the prize. Init must have run before either is shown, or no tap
 * closes them and no reward is found.
 */
#include "game/screens/ranking/RankingTooltips.h"

#include "engine/base/Lists.h"
#include "engine/canvas/Rectangle.h"
#include "framework/motion/KinomatorBase.h"
#include "game/screens/ranking/RankingEventPrizeController.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

static constexpr float PrizeTooltipGap = 36; // from the middle of the prize

void RankingTooltip::Describe(TypeBuilder<RankingTooltip>& type)
{
    type.Name("Kwex.Valdor.RankingTooltip");
    type.Base<Component>();
    type.Required("Panel", &RankingTooltip::Panel);
}

void RankingTooltip::Init()
{
    // The owner goes inactive when the outro ends, not at the tap, or the panel would vanish
    // without its animation.
    Owner().Find<ButtonController>()->SetClick(
        [this] { Panel->PlayAnimation(KinomationPreset::Outro, *this, [this] { Owner().SetActive(false); }); });
}

void RankingPlayerTooltip::Describe(TypeBuilder<RankingPlayerTooltip>& type)
{
    type.Name("Kwex.Valdor.RankingPlayerTooltip");
    type.Base<RankingTooltip>();
}
LIST_TYPE(RankingPlayerTooltip);

void RankingPlayerTooltip::ShowPlayerTooltip(const SceneObject& ownRow)
{
    Owner().SetActive(true);
    Rectangle& panel = Rectangle::Require(Panel->Owner());
    // Kept from before the move, since SetPosition changes both axes and the panel should follow
    // the row in height alone.
    const float x = panel.AnchoredPosition().x;
    const auto corners = Rectangle::Of(ownRow)->WorldCorners();
    panel.Owner().SetPosition(corners[1]); // on the upper edge, so that it hides nothing of the row
    panel.SetAnchoredPosition({x, panel.AnchoredPosition().y});
    Panel->PlayAnimation(KinomationPreset::Intro);
}

void RankingPrizeTooltip::Describe(TypeBuilder<RankingPrizeTooltip>& type)
{
    type.Name("Kwex.Valdor.RankingPrizeTooltip");
    type.Base<RankingTooltip>();
    type.Required("Tip", &RankingPrizeTooltip::Tip);
    type.Required("PrizeController", &RankingPrizeTooltip::PrizeController);
}
LIST_TYPE(RankingPrizeTooltip);

void RankingPrizeTooltip::Init(std::vector<RankingRewardItem> rewards)
{
    RankingTooltip::Init();
    RankingRewardItems = std::move(rewards);
}

const RankingRewardItem* RankingPrizeTooltip::RewardOf(int position) const
{
    return FindBy(RankingRewardItems, &RankingRewardItem::Position, position);
}

/// It hangs below the prize, or stands above it where the screen ends too soon.
void RankingPrizeTooltip::ShowPrizeTooltip(int position, Vector3 worldPosition)
{
    const RankingRewardItem* const reward = RewardOf(position);
    // An unknown place returns before anything is touched, so a tooltip that is already open stays
    // as it is.
    if (!reward)
        return;
    Owner().SetActive(true);
    PrizeController->InitEventReward(*reward);
    Rectangle& panel = Rectangle::Require(Panel->Owner());
    // The size read below has to be that of the reward just filled in, so the layout can't wait
    // for its usual turn.
    panel.LayOutNow();
    panel.Owner().SetPosition(worldPosition);
    const Vector3 prize = panel.Owner().LocalPosition();
    // The right side is the parent's lower edge, measured from its pivot. With a parent 1000 high,
    // a pivot of 0.5 and a panel 200 high, the edge is at -500: a prize at -200 gives -436 and the
    // panel hangs, one at -300 gives -536 and it stands above.
    const bool hangs = prize.y - PrizeTooltipGap - panel.Size().y >= -panel.Above()->Size().y * panel.Above()->Pivot().y;
    const Vector2 tipSide{0.5f, hangs ? 1 : 0};
    // The pivot moves to the edge that faces the prize, so that the gap is counted from there
    // whatever the panel's height. In the example the hanging panel has its top at -236, the
    // standing one its foot at -264.
    panel.SetPivot(tipSide);
    panel.Owner().SetLocalPosition({prize.x, prize.y + (hangs ? -PrizeTooltipGap : PrizeTooltipGap), 0});
    Tip->SetAnchors(tipSide, tipSide);
    Panel->PlayAnimation(KinomationPreset::Intro);
}

} // namespace Kwex::Valdor

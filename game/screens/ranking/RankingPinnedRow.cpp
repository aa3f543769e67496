#include "game/screens/ranking/RankingPinnedRow.h"

#include "engine/animation/CanvasTweens.h"
#include "engine/canvas/Rectangle.h"
#include "engine/widgets/ScrollView.h"
#include "framework/motion/KinomatorBase.h"
#include "game/screens/ranking/RankingEventPlayerView.h"

namespace Kwex::Valdor {

static constexpr float PinSlideSeconds = 0.24f;

void RankingPinnedRow::Describe(TypeBuilder<RankingPinnedRow>& type)
{
    type.Name("Kwex.Valdor.RankingPinnedRow");
    type.Base<Component>();
    type.Required("FixedRow", &RankingPinnedRow::FixedRow);
}
LIST_TYPE(RankingPinnedRow);

void RankingPinnedRow::Follow(ObjectRef<ScrollView> list, int index, float rowHeight)
{
    List = std::move(list);
    RowHeight = rowHeight;
    RowTop = rowHeight * float(index);
    List->Scrolled.Subscribe(*this, [this](Vector2) { PlayerScrollChanged(); });
}

void RankingPinnedRow::PlayerScrollChanged()
{
    const float offset = List->Offset().y;
    Pin pin = Pin::None;
    if (RowTop >= std::floor(offset + List->Viewport().Size().y))
        pin = Pin::Bottom;
    else if (RowTop + RowHeight <= std::ceil(offset))
        pin = Pin::Top;
    if (std::exchange(Pinned, pin) == pin)
        return;
    if (pin == Pin::None)
        FixedRow->Kinomator->PlayAnimation(KinomationPreset::OutroNegative);
    else
        UpdateFixLocalPlayerPosition(pin == Pin::Top ? 1 : 0);
}

/// The edge is 0 for the bottom and 1 for the top.
void RankingPinnedRow::UpdateFixLocalPlayerPosition(float edge)
{
    Rectangle& row = Rectangle::Require(FixedRow->Owner());
    row.SetAnchors({row.AnchorMin().x, edge}, {row.AnchorMax().x, edge});
    row.SetPivot({row.Pivot().x, edge});
    row.SetAnchoredPosition({row.AnchoredPosition().x, (edge - 0.5f) * RowHeight});
    PinSlide.Kill();
    PinSlide = TweenAnchoredPosition(row, Axis::Y, 0, PinSlideSeconds).SetEase(Ease::OutBack);
    FixedRow->Kinomator->PlayAnimation(KinomationPreset::IntroPositive);
}

} // namespace Kwex::Valdor

/*
 * Keeps the progress in the widget itself, either as the image's fill or as the rectangle's right
 * anchor, and BarFillingType decides which one is read and written. Animation goes through the
 * same getter and setter, and the percentage is read back late in each frame.
 */
#include "game/widgets/ProgressBarView.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Rectangle.h"
#include "engine/text/Label.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void Describe(TypeBuilder<BarFillType>& type)
{
    type.Name("Kwex.Valdor.View.BarFillType");
    type.Value<BarFillType::FillAmount>();
    type.Value<BarFillType::AnchorX>();
}

void ProgressBarView::Describe(TypeBuilder<ProgressBarView>& type)
{
    type.Name("Kwex.Valdor.View.ProgressBarView");
    type.Base<Component>();
    type.Member("BarFillingType", &ProgressBarView::BarFillingType);
    type.Member("Bar", &ProgressBarView::Bar);
    type.Member("Rect", &ProgressBarView::Rect);
    type.Member("TextPercentage", &ProgressBarView::TextPercentage);
}
LIST_TYPE(ProgressBarView);

float ProgressBarView::Progress() const
{
    return BarFillingType == BarFillType::AnchorX ? Rect->AnchorMax().x : Bar->FillAmount();
}

void ProgressBarView::SetProgress(float progress)
{
    if (BarFillingType == BarFillType::AnchorX)
        Rect->SetAnchorMax({progress, 1});
    else
        Bar->SetFillAmount(progress);
}

Task<> ProgressBarView::AnimateProgress(float progress, float seconds)
{
    // Killed first, so that two tweens never write to the bar in turn. The new one starts from
    // what the bar shows: stopped at 0.4 and sent to 1, it runs on from 0.4.
    Tween.Kill();
    const TaskSource<> arrival = NewSource();
    Tween = TweenProperty(*this, &ProgressBarView::Progress, &ProgressBarView::SetProgress, progress, seconds);
    Tween.OnComplete([arrival] { arrival.TrySet(); });
    return arrival.Task();
}

void ProgressBarView::OnLateUpdate()
{
    // The cast cuts off and does not round: 0.996 gives 99%, so 100% appears only on a full bar.
    if (TextPercentage && BarFillingType == BarFillType::FillAmount)
        TextPercentage->SetText(fmt::format("{}%", static_cast<int>(Progress() * 100)));
}

} // namespace Kwex::Valdor

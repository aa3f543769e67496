/*
 * Scrolls a list to a given place with a short tween, along whichever axis the list scrolls.
 */
#include "game/widgets/tabs/ScrollTabGroupView.h"

#include "engine/animation/CanvasTweens.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/canvas/Rectangle.h"
#include "engine/widgets/ScrollView.h"

namespace Kwex::Valdor {

static constexpr float TabGlideSeconds = 0.25f;

void ScrollTabGroupView::Describe(TypeBuilder<ScrollTabGroupView>& type)
{
    type.Name("Kwex.Valdor.View.ScrollTabGroupView");
    type.Base<Component>();
}
LIST_TYPE(ScrollTabGroupView);

void ScrollTabGroupView::MoveTab(ScrollView& scrollView, float place)
{
    // The former glide is stopped first, or two tweens would pull the same list to different
    // places.
    Glide.Kill();
    Glide = TweenScroll(scrollView, scrollView.Scrolls(Horizontal) ? Axis::X : Axis::Y, place, TabGlideSeconds);
}

} // namespace Kwex::Valdor

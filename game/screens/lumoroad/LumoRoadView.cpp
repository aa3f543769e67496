/*
 * Moves the garden behind the road. LumoRoadView passes the scroll ratio on to its layers, and
 * each slides by its own Range, which gives depth, while its animations start one after another.
 * Every new ratio replaces the slide and wave still running.
 */
#include "game/screens/lumoroad/LumoRoadView.h"

#include "engine/animation/CanvasTweens.h"
#include "engine/canvas/Rectangle.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Tasks.h"
#include "framework/motion/Kinomator.h"

namespace Kwex::Valdor {

static constexpr float LayerSlideSeconds = 0.25f;
static constexpr double SecondsBetweenSways = 0.025;

void LumoRoadLayerView::Describe(TypeBuilder<LumoRoadLayerView>& type)
{
    type.Name("Kwex.Valdor.View.LumoRoadLayerView");
    type.Base<Component>();
    type.Member("Range", &LumoRoadLayerView::Range);
}
LIST_TYPE(LumoRoadLayerView);

void LumoRoadLayerView::OnStarted()
{
    KinomatorsInside = Owner().FindAllBelow<Kinomator>();
}

void LumoRoadLayerView::Move(float ratio)
{
    Slide.Kill();
    // Centred on the middle of the road: a Range of 200 runs from -100 at ratio 0 through 0 at 0.5
    // to 100 at 1.
    Slide = TweenAnchoredPosition(Rectangle::Require(Owner()), Axis::X, Range * (ratio - 0.5f), LayerSlideSeconds);
    StopAllRoutines();
    // Compares with the previous ratio, so CurrentRatio may only be updated afterwards. Scrolling
    // back sends the wave from the last animation to the first.
    StartRoutine(Wave(/*invert=*/CurrentRatio > ratio));
    CurrentRatio = ratio;
}

Routine LumoRoadLayerView::Wave(bool invert)
{
    const std::size_t count = KinomatorsInside.size();
    for (std::size_t i = 0; i < count; i++) {
        KinomatorsInside[invert ? count - 1 - i : i]->PlayAnimation(KinomationPreset::Action);
        co_await Seconds(SecondsBetweenSways);
    }
}

void LumoRoadView::Describe(TypeBuilder<LumoRoadView>& type)
{
    type.Name("Kwex.Valdor.View.LumoRoadView");
    type.Base<Component>();
    type.Member("Layers", &LumoRoadView::Layers);
    type.Required("Kinomator", &LumoRoadView::Kinomator);
}
LIST_TYPE(LumoRoadView);

void LumoRoadView::MoveLayers(float ratio)
{
    for (const ObjectRef<LumoRoadLayerView>& layer : Layers)
        layer->Move(ratio);
}

void LumoRoadView::Hide(TweenOwner caller, std::function<void()> onHidden)
{
    Kinomator->PlayAnimation(KinomationPreset::Outro, caller, std::move(onHidden));
}

} // namespace Kwex::Valdor

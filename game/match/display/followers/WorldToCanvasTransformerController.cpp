/*
 * Moves a follower and its widgets to where the anchor appears on the canvas. Setup supplies
 * canvas, area and anchor; each late update then projects the anchor, glides or jumps to the
 * place, fades if asked to and passes the distance on to the widgets. Alpha carries SetActive and
 * the fade, while switching Content carries the on-screen rule, so neither undoes the other.
 */
#include "game/match/display/followers/WorldToCanvasTransformerController.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Rectangle.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Clock.h"
#include "game/match/display/followers/CanvasProjection.h"
#include "game/match/display/followers/DisplayObjBase.h"

namespace Kwex::Valdor {

static constexpr float JumpDistance = 0.05f; // in metres, on the canvas
static constexpr float GlideRate = 10;

void WorldToCanvasTransformerController::Describe(TypeBuilder<WorldToCanvasTransformerController>& type)
{
    type.Name("Kwex.Valdor.Controller.UiInfoDisplay.WorldToCanvasTransformerController");
    type.Base<Component>();
    type.Required("RectTransform", &WorldToCanvasTransformerController::RectTransform);
    type.Required("CanvasGroup", &WorldToCanvasTransformerController::CanvasGroup);
    type.Required("Content", &WorldToCanvasTransformerController::Content);
    type.Required("FadeCurve", &WorldToCanvasTransformerController::FadeCurve);
}
LIST_TYPE(WorldToCanvasTransformerController);

void WorldToCanvasTransformerController::Setup(
    Orbis::Canvas& canvas, Rectangle& renderArea, SceneObject& worldAnchor, Vector2 scorePadding, float margin)
{
    Canvas = canvas;
    RenderArea = renderArea;
    WorldTransform = worldAnchor;
    ScorePadding = scorePadding;
    Margin = margin;
    RectTransform->SetAnchoredPosition3D(Vector3(0));
    Owner().SetLocalScale(Vector3(1));
    Owner().SetLocalRotation(NoRotation);
}

void WorldToCanvasTransformerController::SetActive(bool active)
{
    Active = active;
    CanvasGroup->SetAlpha(active ? 1 : 0);
}

void WorldToCanvasTransformerController::AddDisplayObject(DisplayObjBase& displayObject)
{
    DisplayObjBaseList.emplace_back(displayObject);
}

void WorldToCanvasTransformerController::OnLateUpdate()
{
    // Before Setup there is no anchor either, so this test has to come first, or the follower
    // would destroy itself.
    if (!Canvas)
        return;
    if (!WorldTransform)
        return Owner().Destroy();
    Project();
    // Testing Active keeps the fade from bringing back what SetActive has hidden.
    if (Active && FadeWithDistance)
        CanvasGroup->SetAlpha(IsLocalPlayer ? 1 : FadeCurve.Evaluate(Distance));
    // Widgets get the true distance even for the local player, for whom GetDistance reports 0.
    for (const ObjectRef<DisplayObjBase>& widget : DisplayObjBaseList)
        widget->ObjDistance = Distance;
}

void WorldToCanvasTransformerController::Project()
{
    auto [position, distance] = CanvasProjection::Of(WorldTransform->Position(), *Canvas, *RenderArea);
    Distance = distance;
    // Raised by half its height, 40 for a height of 80, before the edge test, so that the test and
    // the pinning work with the raised place.
    position.y += RectTransform->Size().y / 2;
    const UsableArea usable(RenderArea->Area(), RectTransform->Size(), Margin);
    const bool isOnScreen = usable.Shows(position);
    const bool isPinned = !isOnScreen && RenderOutOfScreen;
    // What is behind the camera projects into the picture too.
    const bool isHidden = isOnScreen ? !RenderOnScreen : !isPinned && position.z < 0;
    Content->SetActive(!isHidden);
    if (!isHidden)
        MoveTo(isPinned ? usable.Pin(position, ScorePadding) : Vector2(position));
}

/// Its parent lies over the render area, so their middles are the same.
void WorldToCanvasTransformerController::MoveTo(Vector2 place)
{
    const Vector2 present = RectTransform->AnchoredPosition();
    // The world scale turns canvas units into metres: at 0.001 a gap of 60 units is 0.06 and
    // jumps, while one of 40 glides.
    const bool isFar = glm::distance(place, present) * RenderArea->Owner().WorldScale().x > JumpDistance;
    // At 60 frames a second a glide covers a sixth of the gap per frame. From 0.1 seconds a frame
    // the cap makes it the whole gap, so it can't overshoot.
    const float share = isFar ? 1 : std::min(Clock::Current().FrameSeconds() * GlideRate, 1.f);
    RectTransform->SetAnchoredPosition(glm::mix(present, place, share));
}

} // namespace Kwex::Valdor

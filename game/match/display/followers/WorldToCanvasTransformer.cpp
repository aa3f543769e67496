/*
 * Places an indicator over a followed world object, or pins it to the edge of the render area and
 * turns it towards the object. Init, called from outside or through AutoStart, must run before
 * OnLateUpdate does anything. Each late update then projects the object, limits the place, aims,
 * moves and decides visibility. With SelfDestruct, a relayer on the followed object reports when
 * it is switched or destroyed, and IsReferenceActive carries that state into the updates.
 */
#include "game/match/display/followers/WorldToCanvasTransformer.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Rectangle.h"
#include "engine/objects/SceneObject.h"
#include "game/match/display/followers/CanvasProjection.h"
#include "game/pawns/VectorExtensions.h"
#include "game/widgets/OnDestroyRelayer.h"

namespace Kwex::Valdor {

void WorldToCanvasTransformer::Describe(TypeBuilder<WorldToCanvasTransformer>& type)
{
    type.Name("Kwex.Valdor.View.GameMode.WorldToCanvasTransformer");
    type.Base<Component>();
    type.Member("WorldTransform", &WorldToCanvasTransformer::WorldTransform);
    type.Member("Content", &WorldToCanvasTransformer::Content);
    type.Required("IndicatorRect", &WorldToCanvasTransformer::IndicatorRect);
    type.Member("IndicatorAimRect", &WorldToCanvasTransformer::IndicatorAimRect);
    type.Member("Canvas", &WorldToCanvasTransformer::Canvas);
    type.Member("RenderAreaRect", &WorldToCanvasTransformer::RenderAreaRect);
    type.Member("CanvasGroup", &WorldToCanvasTransformer::CanvasGroup);
    type.Member("Margin", &WorldToCanvasTransformer::Margin);
    type.Member("ScorePadding", &WorldToCanvasTransformer::ScorePadding);
    type.Member("TopClearance", &WorldToCanvasTransformer::TopClearance);
    type.Member("UprightClearance", &WorldToCanvasTransformer::UprightClearance);
    type.Member("RenderOutOfScreen", &WorldToCanvasTransformer::RenderOutOfScreen);
    type.Member("RenderOnScreen", &WorldToCanvasTransformer::RenderOnScreen);
    type.Member("TransformToFollow", &WorldToCanvasTransformer::TransformToFollow);
    type.Member("ScreenOffset", &WorldToCanvasTransformer::ScreenOffset);
    type.Member("WorldOffset", &WorldToCanvasTransformer::WorldOffset);
    type.Member("SelfDestruct", &WorldToCanvasTransformer::SelfDestruct);
    type.Member("AutoStart", &WorldToCanvasTransformer::AutoStart);
}
LIST_TYPE(WorldToCanvasTransformer);

Vector3 WorldToCanvasTransformer::PlaneIntersect(
    Vector3 planeNormal, Vector3 planePosition, Vector3 lineDirection, Vector3 linePosition)
{
    // The cosine between normal and line; near 0 the line runs along the plane, and the division
    // below would blow up.
    const float approach = glm::dot(Normalised(planeNormal), Normalised(lineDirection));
    if (std::abs(approach) < 1e-6f)
        return Vector3(0);
    const float distance = glm::dot(Normalised(planeNormal), planePosition - linePosition) / approach;
    // Take a plane at height 2 with an upward normal and a line going straight down from height
    // 10: -8 / -1 gives 8, so they meet at height 2. A negative distance lies behind the start and
    // counts as no hit.
    return distance > 0 ? linePosition + Normalised(lineDirection) * distance : Vector3(0);
}

void WorldToCanvasTransformer::OnStarted()
{
    if (AutoStart)
        Init(*Canvas, *RenderAreaRect);
}

void WorldToCanvasTransformer::Init(Orbis::Canvas& rootCanvas, Rectangle& renderAreaRect)
{
    Canvas = rootCanvas;
    RenderAreaRect = renderAreaRect;
    Owner().SetParent(&renderAreaRect.Owner());
    IndicatorRect->SetAnchoredPosition3D(Vector3(0));
    IndicatorRect->Owner().SetLocalScale(Vector3(1));
    IndicatorRect->Owner().SetLocalRotation(NoRotation);
    IsInitialized = true;
    ListenToReference(); // which may be new
}

void WorldToCanvasTransformer::ListenToReference()
{
    if (!SelfDestruct || !WorldTransform)
        return;
    auto& relayer = WorldTransform->FindOrAdd<OnDestroyRelayer>();
    ReferenceDestroyed = relayer.OnObjectDestroyed.Subscribe([this](SceneObject& object) { HandleReferenceDestruction(object); });
    ReferenceEnabled = relayer.OnObjectEnabled.Subscribe([this](bool enable) { HandleOnEnable(enable); });
    // The events tell only of later changes, so the present state is read here, also after a spell
    // in which OnDisabled had ended both subscriptions.
    IsReferenceActive = WorldTransform->IsActive();
}

void WorldToCanvasTransformer::OnDisabled()
{
    ReferenceDestroyed.End();
    ReferenceEnabled.End();
}

void WorldToCanvasTransformer::HandleReferenceDestruction(SceneObject&)
{
    Owner().Destroy();
}

void WorldToCanvasTransformer::HandleOnEnable(bool enable)
{
    IsReferenceActive = enable;
    // Content is switched rather than the owner, since disabling the owner would end the
    // subscription that has to bring it back.
    if (Content)
        Content->SetActive(enable);
}

void WorldToCanvasTransformer::SetVisible(bool visible)
{
    CanvasGroup->SetAlpha(visible ? 1 : 0);
}

void WorldToCanvasTransformer::Attach(SceneObject& parent)
{
    TransformToFollow->SetParent(&parent);
    TransformToFollow->SetLocalPosition(WorldOffset);
}

void WorldToCanvasTransformer::OnLateUpdate()
{
    if (!IsInitialized || !WorldTransform)
        return;

    const CanvasProjection seen = CanvasProjection::Of(WorldTransform->Position(), *Canvas, *RenderAreaRect);
    Distance = seen.Distance;
    const Vector3 position = seen.Position + ScreenOffset;
    const UsableArea usable(RenderAreaRect->Area(), IndicatorRect->Size(), Margin);
    const bool isOnScreen = usable.Shows(position);
    const bool isPinned = !isOnScreen && RenderOutOfScreen;
    Vector2 place = isPinned ? usable.Pin(position, ScorePadding) : Vector2(position);
    // With the top at 500 and a clearance of 120, a pinned indicator stays at 380 or lower.
    if (isPinned)
        place.y = std::min(place.y, usable.Top() - TopClearance);
    // Holds for pinned and free indicators alike. The middle counts as the origin, so the lower
    // edge is at minus Top: with 900 and a clearance of 300 the lowest place is -600. Coming after
    // the top limit, it wins where the two conflict.
    if (const Vector2 area = RenderAreaRect->Size(); UprightClearance > 0 && area.y > area.x)
        place.y = std::max(place.y, UprightClearance - usable.Top());
    Aim(isPinned ? place : Vector2(0));
    IndicatorRect->Owner().SetPosition(RenderAreaRect->Owner().ToWorld(Vector3(place, 0)));

    const bool isHidden = isOnScreen ? !RenderOnScreen : !isPinned && position.z < 0;
    // Both conditions count, so that a visible place doesn't bring back what HandleOnEnable has
    // hidden.
    if (Content)
        Content->SetActive(!isHidden && IsReferenceActive);
}

void WorldToCanvasTransformer::Aim(Vector2 way)
{
    // An angle of 0 points down: (100, 0) gives 90 for right and (0, 100) gives 180 for up. A zero
    // way is handled apart because atan2 of 0 and -0 is 180 degrees, not 0.
    if (IndicatorAimRect)
        IndicatorAimRect->Owner().SetLocalAngles({0, 0, way == Vector2(0) ? 0 : glm::degrees(std::atan2(way.x, -way.y))});
}

} // namespace Kwex::Valdor

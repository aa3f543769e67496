#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"
#include "game/domain/CallRanks.h"

namespace Orbis {
class Canvas;
class CanvasGroup;
class Rectangle;
} // namespace Orbis

namespace Kwex::Valdor {

/// An indicator that stands over an object of the world, or at the edge of an area, pointing towards it.
class WorldToCanvasTransformer final : public Component {
public:
    static void Describe(TypeBuilder<WorldToCanvasTransformer>& type);

    /// Where a line meets a plane ahead of its start; zero where it doesn't.
    static Vector3 PlaneIntersect(Vector3 planeNormal, Vector3 planePosition, Vector3 lineDirection, Vector3 linePosition);

    /// Moves its own object into the area.
    void Init(Orbis::Canvas& rootCanvas, Rectangle& renderAreaRect);
    void SetVisible(bool visible);
    float GetDistance() const { return Distance; }

    /// Hangs `TransformToFollow` there, at `WorldOffset`.
    void Attach(SceneObject& parent);

    /// Both come from what it follows.
    void HandleReferenceDestruction(SceneObject& destroyed);
    void HandleOnEnable(bool enable);

    ObjectRef<SceneObject> WorldTransform;
    ObjectRef<SceneObject> TransformToFollow;
    Vector3 ScreenOffset{0};
    Vector3 WorldOffset{0};
    bool RenderOutOfScreen = true;
    bool RenderOnScreen = true;

private:
    int CallRank() const override { return CallRanks::NamePlate; }
    void OnEnabled() override { ListenToReference(); }
    void OnStarted() override;
    void OnLateUpdate() override;
    void OnDisabled() override;
    void ListenToReference();
    void Aim(Vector2 way);

    ObjectRef<SceneObject> Content;
    ObjectRef<Rectangle> IndicatorRect;
    ObjectRef<Rectangle> IndicatorAimRect; // points down by itself; may be left out
    ObjectRef<Orbis::Canvas> Canvas;
    ObjectRef<Rectangle> RenderAreaRect;
    ObjectRef<Orbis::CanvasGroup> CanvasGroup;
    float Margin = 0;
    Vector2 ScorePadding{0};
    float TopClearance = 0;     // pinned, it stays so far below the top edge: for a score that lies across the middle
    float UprightClearance = 0; // on an upright screen it stays so far above the lower edge, where the controls are
    bool SelfDestruct = true;   // it hides and goes with what it follows
    bool AutoStart = false;

    float Distance = 0;
    bool IsInitialized = false;
    bool IsReferenceActive = true;
    Subscription ReferenceDestroyed;
    Subscription ReferenceEnabled;
};

} // namespace Kwex::Valdor

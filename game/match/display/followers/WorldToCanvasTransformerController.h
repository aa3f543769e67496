#pragma once
#include "engine/animation/Curve.h"
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/CallRanks.h"

namespace Orbis {
class Canvas;
class CanvasGroup;
class Rectangle;
} // namespace Orbis

namespace Kwex::Valdor {

class DisplayObjBase;

/// Carries the widgets of one anchor: over it, or at the edge of the screen towards it. It goes when its anchor does.
class WorldToCanvasTransformerController final : public Component {
public:
    static void Describe(TypeBuilder<WorldToCanvasTransformerController>& type);

    void Setup(Orbis::Canvas& canvas, Rectangle& renderArea, SceneObject& worldAnchor, Vector2 scorePadding, float margin);

    /// Off, it is invisible and doesn't fade.
    void SetActive(bool active);
    void AddDisplayObject(DisplayObjBase& displayObject);
    const std::vector<ObjectRef<DisplayObjBase>>& DisplayObjects() const { return DisplayObjBaseList; }
    /// By which the plates are drawn over each other: one's own is never covered.
    float GetDistance() const { return IsLocalPlayer ? 0 : Distance; }

    ObjectRef<SceneObject> Content; // holds the widgets
    bool RenderOutOfScreen = true;
    bool RenderOnScreen = true;
    bool IsLocalPlayer = false;
    bool FadeWithDistance = false;

private:
    int CallRank() const override { return CallRanks::NamePlate; }
    void OnLateUpdate() override;
    void Project();
    void MoveTo(Vector2 place);

    ObjectRef<Rectangle> RectTransform;
    ObjectRef<Orbis::CanvasGroup> CanvasGroup;
    Curve FadeCurve; // alpha by distance

    ObjectRef<Orbis::Canvas> Canvas;
    ObjectRef<Rectangle> RenderArea;
    ObjectRef<SceneObject> WorldTransform;
    Vector2 ScorePadding{0};
    float Margin = 0;
    std::vector<ObjectRef<DisplayObjBase>> DisplayObjBaseList;
    float Distance = 0;
    bool Active = true;
};

} // namespace Kwex::Valdor

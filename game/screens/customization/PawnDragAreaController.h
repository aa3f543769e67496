#pragma once
#include "engine/input/Handlers.h"
#include "engine/input/PointerEvent.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class BaseCharacterUI;

/// A drag over it turns the figure, which spins on for a while after the finger has let go.
class PawnDragAreaController final : public Component, public IPointerDownHandler, public IDragHandler {
public:
    static void Describe(TypeBuilder<PawnDragAreaController>& type);

    void OnPointerDown(PointerEvent&) override { EndDragSpeed = Vector2(0); }
    void OnPrepareDrag(PointerEvent& event) override { event.UsesDragThreshold = false; }
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void ForceStopDrag();

private:
    void OnCreated() override;
    void OnUpdate() override;
    void Turn() const;

    ObjectRef<BaseCharacterUI> BaseCharacter;
    float DragReactionMultiplier = 1;
    float Friction = 5;
    Vector2 LastDragPosition{0};
    Vector2 EndDragSpeed{0};
    bool IsDragging = false;
};

} // namespace Kwex::Valdor

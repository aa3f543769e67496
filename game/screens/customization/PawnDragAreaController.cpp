/*
 * Turns a finger's horizontal movement over an area into rotation of the figure. While a drag
 * lasts, OnDrag sets the speed and turns at once; after OnEndDrag, OnUpdate takes over and turns
 * by a speed that friction wears down frame by frame. IsDragging keeps the two phases apart, and
 * both go through Turn. A new press or the figure's own rotation reset sets the speed to zero.
 */
#include "engine/input/Handlers.h"
#include "engine/input/PointerEvent.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Clock.h"
#include "game/Valdor.h"
#include "game/pawns/characters/BaseCharacterUI.h"

#include <algorithm>

namespace Kwex::Valdor {

namespace {

constexpr float SlowestSpin = 1;

/// 1 at thirty frames a second.
float DragFrameFactor()
{
    // A frame of 1/60 s gives 0.5, one of 1/15 s gives 2.
    return Clock::Current().FrameSeconds() * 30;
}

/// A drag over it turns the figure, which spins on for a while after the finger has let go.
class PawnDragAreaController final : public Component, public IPointerDownHandler, public IDragHandler {
public:
    static void Describe(TypeBuilder<PawnDragAreaController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Customization.PawnDragAreaController");
        type.Base<Component>();
        type.Required("BaseCharacter", &PawnDragAreaController::BaseCharacter);
        type.Member("DragReactionMultiplier", &PawnDragAreaController::DragReactionMultiplier);
        type.Member("Friction", &PawnDragAreaController::Friction);
    }

    void OnPointerDown(PointerEvent&) override { EndDragSpeed = Vector2(0); }
    void OnPrepareDrag(PointerEvent& event) override { event.UsesDragThreshold = false; }

    void OnBeginDrag(PointerEvent& event) override
    {
        IsDragging = true;
        LastDragPosition = event.Position;
    }

    void OnDrag(PointerEvent& event) override
    {
        // The exchange yields the old position and stores the new one. Since it is old minus new,
        // a finger going right from 100 to 110 gives x = -10 at factor 1.
        EndDragSpeed = (std::exchange(LastDragPosition, event.Position) - event.Position) * DragFrameFactor();
        Turn();
    }

    void OnEndDrag(PointerEvent&) override
    {
        IsDragging = false;
        EndDragSpeed *= DragFrameFactor();
    }

    void ForceStopDrag()
    {
        IsDragging = false;
        EndDragSpeed = Vector2(0);
    }

private:
    void OnCreated() override { BaseCharacter->OnResetRotation.Subscribe(*this, &PawnDragAreaController::ForceStopDrag); }

    void OnUpdate() override
    {
        if (IsDragging || EndDragSpeed == Vector2(0))
            return;
        // With Friction 5, a frame of 0.02 s leaves 0.9 of the speed. The cap at 1 keeps a frame
        // longer than 0.2 s from reversing the spin.
        EndDragSpeed *= 1 - std::min(Clock::Current().FrameSeconds() * Friction, 1.f);
        // Taking off a fraction would leave an ever smaller rest, so a speed of 1 or less is cut
        // to zero and the test above then skips the work.
        if (glm::length(EndDragSpeed) <= SlowestSpin)
            EndDragSpeed = Vector2(0);
        Turn();
    }

    void Turn() const { BaseCharacter->Rotate(DragReactionMultiplier * EndDragSpeed.x); }

    ObjectRef<BaseCharacterUI> BaseCharacter;
    float DragReactionMultiplier = 1;
    float Friction = 5;
    Vector2 LastDragPosition{0};
    Vector2 EndDragSpeed{0};
    bool IsDragging = false;
};

LIST_TYPE(PawnDragAreaController);

} // namespace

} // namespace Kwex::Valdor

#include "game/screens/customization/PawnDragAreaController.h"

#include "engine/objects/SceneObject.h"
#include "engine/tasks/Clock.h"
#include "game/pawns/characters/BaseCharacterUI.h"

#include <algorithm>

namespace Kwex::Valdor {

static constexpr float SlowestSpin = 1;

/// 1 at thirty frames a second.
static float DragFrameFactor()
{
    return Clock::Current().FrameSeconds() * 30;
}

void PawnDragAreaController::Describe(TypeBuilder<PawnDragAreaController>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.PawnDragAreaController");
    type.Base<Component>();
    type.Required("BaseCharacter", &PawnDragAreaController::BaseCharacter);
    type.Member("DragReactionMultiplier", &PawnDragAreaController::DragReactionMultiplier);
    type.Member("Friction", &PawnDragAreaController::Friction);
}
LIST_TYPE(PawnDragAreaController);

void PawnDragAreaController::OnCreated()
{
    BaseCharacter->OnResetRotation.Subscribe(*this, &PawnDragAreaController::ForceStopDrag);
}

void PawnDragAreaController::OnBeginDrag(PointerEvent& event)
{
    IsDragging = true;
    LastDragPosition = event.Position;
}

void PawnDragAreaController::OnDrag(PointerEvent& event)
{
    EndDragSpeed = (std::exchange(LastDragPosition, event.Position) - event.Position) * DragFrameFactor();
    Turn();
}

void PawnDragAreaController::OnEndDrag(PointerEvent&)
{
    IsDragging = false;
    EndDragSpeed *= DragFrameFactor();
}

void PawnDragAreaController::ForceStopDrag()
{
    IsDragging = false;
    EndDragSpeed = Vector2(0);
}

void PawnDragAreaController::OnUpdate()
{
    if (IsDragging || EndDragSpeed == Vector2(0))
        return;
    EndDragSpeed *= 1 - std::min(Clock::Current().FrameSeconds() * Friction, 1.f);
    if (glm::length(EndDragSpeed) <= SlowestSpin)
        EndDragSpeed = Vector2(0);
    Turn();
}

void PawnDragAreaController::Turn() const
{
    BaseCharacter->Rotate(DragReactionMultiplier * EndDragSpeed.x);
}

} // namespace Kwex::Valdor

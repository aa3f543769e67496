/*
 * Keeps a door open or shut by which of its two collider objects is active, and swings the leaf of
 * an open one when a pawn passes. A wall first prepares the door, then gives it its sweet and, if
 * it is the right one, opens it. The bots read the same collider state when they look for a way
 * through.
 */
#include "game/modes/memorydoors/MmdDoorView.h"

#include "engine/base/Checked.h"
#include "engine/host/Engine.h"
#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/pawns/PawnController.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

void MmdDoorView::Describe(TypeBuilder<MmdDoorView>& type)
{
    type.Name("Kwex.Valdor.View.GameMode.Mmd.MmdDoorView");
    type.Base<IDynamicAnswer>();
    type.Required("Lollipop", &MmdDoorView::Lollipop);
    type.Required("Donut", &MmdDoorView::Donut);
    type.Required("CandyCane", &MmdDoorView::CandyCane);
    type.Required("IceCream", &MmdDoorView::IceCream);
    type.Required("ColliderCorrect", &MmdDoorView::ColliderCorrect);
    type.Required("ColliderWrong", &MmdDoorView::ColliderWrong);
}
LIST_TYPE(MmdDoorView);

void MmdDoorView::Prepare()
{
    for (const ObjectRef<SceneObject>& symbol : Symbols())
        symbol->SetActive(false);
    ColliderCorrect->SetActive(false);
    ColliderWrong->SetActive(true);
}

void MmdDoorView::SetSymbol(DoorType symbol)
{
    const auto symbols = Symbols();
    // The enumerator's number is the index, so Symbols() must list the objects in the order of
    // DoorType: IceCream is 3, the last of the four.
    At(symbols, static_cast<int>(symbol))->SetActive(true);
}

void MmdDoorView::SetAsCorrect()
{
    ColliderCorrect->SetActive(true);
    ColliderWrong->SetActive(false);
}

bool MmdDoorView::IsCorrectAnswer() const
{
    return ColliderCorrect->IsActiveSelf();
}

Vector3 MmdDoorView::GetPosition() const
{
    return Owner().Position();
}

void MmdDoorCorrectCollider::Describe(TypeBuilder<MmdDoorCorrectCollider>& type)
{
    type.Name("Kwex.Valdor.View.GameMode.Mmd.MmdDoorCorrectCollider");
    type.Base<Component>();
    type.Required("Spinner", &MmdDoorCorrectCollider::Spinner);
    type.Required("SpinForce", &MmdDoorCorrectCollider::SpinForce);
    type.Required("VfxCorrect", &MmdDoorCorrectCollider::VfxCorrect);
}
LIST_TYPE(MmdDoorCorrectCollider);

void MmdDoorCorrectCollider::OnTriggerEnter(const Touch& touch)
{
    const ObjectRef<PawnController> pawn = PawnManager::GetPawnController(touch.Other);
    if (!pawn)
        return;
    // Set and not added, so a second pawn brings the leaf back to full speed instead of piling
    // speed upon speed; the angle stays as it is.
    Spin = SpinForce;
    if (pawn->IsLocalPlayer())
        VfxCorrect->Play();
}

/// A damped pendulum.
void MmdDoorCorrectCollider::OnStep()
{
    constexpr float Pull = 1500, Damping = 2.5f;
    if (Spin == 0 && Angle == 0)
        return;
    // The speed is changed first and the angle then moves by the new speed. At 30 degrees the pull
    // is 1500 * 0.5 = 750 degrees a second, taken off in each second.
    Spin -= (Pull * std::sin(glm::radians(Angle)) + Damping * Spin) * Engine::StepSeconds();
    Angle += Spin * Engine::StepSeconds();
    Spinner->SetLocalAngles({Angle, 0, 0});
}

} // namespace Kwex::Valdor

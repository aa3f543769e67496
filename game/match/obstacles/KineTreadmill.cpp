/*
 * Carries pawns by shifting them while the belt's own body stays put. KineTreadmill adds a
 * TredmillController to the body's object when enabled, hands it a fresh velocity on each step and
 * destroys it when disabled. Rollers are only for show: subclasses gather them once and roll them
 * each frame.
 */
#include "game/match/obstacles/KineTreadmill.h"

#include "engine/base/Random.h"
#include "engine/host/Engine.h"
#include "game/pawns/PlayerPart.h"
#include "game/pawns/movement/PawnMovementController.h"

namespace Kwex::Valdor {

void TredmillController::Describe(TypeBuilder<TredmillController>& type)
{
    type.Name("Kwex.Valdor.TredmillController");
    type.Base<Component>();
}
LIST_TYPE(TredmillController);

void TredmillController::OnContactStay(const Touch& touch)
{
    // Shifts the place and leaves the pawn's velocity alone. At a velocity of 3 and steps of 0.02
    // seconds that is 0.06 for each call.
    if (PlayerPart<PawnMovementController>(touch))
        touch.OtherBody->MovePosition(touch.OtherBody->Position() + Velocity * Engine::StepSeconds());
}

void KineTreadmill::Describe(TypeBuilder<KineTreadmill>& type)
{
    type.Name("Kwex.Valdor.KineTreadmill");
    type.Base<BaseTimeSynchronizable>();
    type.Base<IMover>();
    type.Required("Body", &KineTreadmill::Body);
    type.Member("AxisRotation", &KineTreadmill::AxisRotation);
    type.Member("Speed", &KineTreadmill::Speed);
}
LIST_TYPE(KineTreadmill);

void KineTreadmill::OnEnabled()
{
    Body->IsKinematic = true;
    Controller = Body->Owner().Add<TredmillController>();
}

void KineTreadmill::OnDisabled()
{
    if (Controller)
        Controller->Destroy();
}

void KineTreadmill::OnStep()
{
    // Swaps x and z: an axis of (1, 0, 0) at Speed 2 carries by (0, 0, 2), then turned with the
    // object.
    Controller->SetVelocity(Owner().Rotation() * Vector3(AxisRotation.z, AxisRotation.y, AxisRotation.x) * Speed);
}

void KineTreadmill::GatherLogs(SceneObject& parent)
{
    for (const ObjectRef<SceneObject>& log : parent.Children()) {
        log->SetLocalAngles({Random::Range(0.f, 360.f), 0, 0});
        Logs.push_back(log);
        GatherLogs(*log);
    }
}

void KineTreadmill::RollLogs(float speedModifier) const
{
    const Quaternion turn = FromAngles(AxisRotation * (Speed * speedModifier * Clock::Current().FrameSeconds()));
    // Normalised because rounding in so many products would slowly distort the rotation.
    for (const ObjectRef<SceneObject>& log : Logs)
        log->SetLocalRotation(glm::normalize(log->LocalRotation() * turn));
}

} // namespace Kwex::Valdor

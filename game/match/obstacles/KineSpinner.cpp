#include "game/match/obstacles/KineSpinner.h"

#include "engine/assets/Scenes.h"
#include "engine/host/Engine.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/pawns/Nearest.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/bots/BotJumpTrigger.h"

namespace Kwex::Valdor {

void KineSpinner::Describe(TypeBuilder<KineSpinner>& type)
{
    type.Name("Kwex.Valdor.KineSpinner");
    type.Base<BaseTimeSynchronizable>();
    type.Required("Body", &KineSpinner::Body);
    type.Member("Period", &KineSpinner::Period);
    type.Member("SpinningCurve", &KineSpinner::SpinningCurve);
    type.Member("RotationAxis", &KineSpinner::RotationAxis);
    type.Member("InitialAngle", &KineSpinner::InitialAngle);
    type.Member("TimeOffset", &KineSpinner::TimeOffset);
    type.Member("JumpCollider", &KineSpinner::JumpCollider);
}
LIST_TYPE(KineSpinner);

Curve KineSpinner::Steadily()
{
    Curve curve = Curve::Linear(0, 0, 1, 1);
    curve.Before = curve.After = CurveEnds::Repeat;
    return curve;
}

void KineSpinner::GetJumpCollider()
{
    const auto triggers = Scenes::Current().FindAll<BotJumpTrigger>();
    const auto* const nearest
        = Nearest(triggers, [&](const auto& trigger) { return glm::distance(trigger->Owner().Position(), Owner().Position()); });
    JumpCollider = nearest ? (*nearest)->Owner().Find<Collider>() : nullptr;
}

void KineSpinner::GetRigidBody()
{
    Body = Owner().FindBelow<Orbis::Body>();
}

void KineSpinner::OnStarted()
{
    InitialRotation = Body->Rotation();
}

void KineSpinner::OnStep()
{
    constexpr float ShortestPeriod = 0.001f;
    if (!HasTimeProvider() || std::abs(Period) <= ShortestPeriod)
        return;
    const float now = Now();
    const float angle = InitialAngle + SpinningCurve.Evaluate((now + TimeOffset) / Period) * 360;
    const Vector3 axis = Normalised(RotationAxis);
    const Quaternion rotation = IsZero(axis) ? InitialRotation : InitialRotation * glm::angleAxis(glm::radians(angle), axis);

    // A snap of the clock is no speed.
    const std::optional<float> last = std::exchange(LastTime, now);
    if (last && std::abs(now - *last) < 2 * Engine::StepSeconds())
        Body->MoveRotation(rotation);
    else
        Body->SetRotation(rotation);

    if (JumpCollider)
        JumpCollider->SetEnabled(std::abs(std::fmod(angle / 90, 1.f) - 0.5f) < 0.4f);
}

} // namespace Kwex::Valdor

/*
 * Works out a body's rotation from the clock on each physics step, always starting from the
 * rotation it had when the component started, so errors don't add up. The curve turns time into
 * whole turns, and the angle also decides whether the collider for bot jumps is on. The last time
 * is kept only to tell a steady clock from one that snapped.
 */
#include "engine/animation/Curve.h"
#include "engine/assets/Scenes.h"
#include "engine/base/Maths.h"
#include "engine/host/Engine.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/domain/CallRanks.h"
#include "game/match/clock/BaseTimeSynchronizable.h"
#include "game/match/playfield/Movers.h"
#include "game/pawns/Nearest.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/bots/BotJumpTrigger.h"

namespace Kwex::Valdor {

namespace {

/// Turns a body by the round's clock.
class KineSpinner final : public BaseTimeSynchronizable, public IMover {
public:
    static void Describe(TypeBuilder<KineSpinner>& type)
    {
        type.Name("Kwex.Valdor.KineSpinner");
        type.Base<BaseTimeSynchronizable>();
        type.Base<IMover>();
        type.Required("Body", &KineSpinner::Body);
        type.Member("Period", &KineSpinner::Period);
        type.Member("SpinningCurve", &KineSpinner::SpinningCurve);
        type.Member("RotationAxis", &KineSpinner::RotationAxis);
        type.Member("InitialAngle", &KineSpinner::InitialAngle);
        type.Member("TimeOffset", &KineSpinner::TimeOffset);
        type.Member("JumpCollider", &KineSpinner::JumpCollider);
    }

    // For who builds a course.

    /// The nearest bot jump trigger's.
    void GetJumpCollider()
    {
        const auto triggers = Scenes::Current().FindAll<BotJumpTrigger>();
        const auto* const nearest = Nearest(
            triggers, [&](const auto& trigger) { return glm::distance(trigger->Owner().Position(), Owner().Position()); });
        // Without any trigger in the scene this clears JumpCollider, and OnStep then skips it.
        JumpCollider = nearest ? (*nearest)->Owner().Find<Collider>() : nullptr;
    }

    /// The first on or below the object.
    void GetRigidBody() { Body = Owner().FindBelow<Orbis::Body>(); }

    ObjectRef<Orbis::Body> Body;
    float Period = 0;                 // seconds for one unit of the curve
    Curve SpinningCurve = Steadily(); // turns
    Vector3 RotationAxis = Up;        // its own
    float InitialAngle = 0;
    float TimeOffset = 0;
    ObjectRef<Collider> JumpCollider; // is off while the bar lies along the way or across it

private:
    static Curve Steadily()
    {
        Curve curve = Curve::Linear(0, 0, 1, 1);
        // Repeating lets the clock run past one Period. The drop from 1 to 0 is a full turn, so it
        // can't be seen.
        curve.Before = curve.After = CurveEnds::Repeat;
        return curve;
    }

    int CallRank() const override { return CallRanks::Obstacle; }

    void OnStarted() override { InitialRotation = Body->Rotation(); }

    void OnStep() override
    {
        constexpr float ShortestPeriod = 0.001f;
        // Guards the division by Period below. The body then stays as it is, and so does the
        // JumpCollider. A negative Period is allowed.
        if (!HasTimeProvider() || std::abs(Period) <= ShortestPeriod)
            return;
        const float now = Now();
        // With the default curve, a Period of 4 and no offset, time 5 gives 1.25, which repeats as
        // 0.25 and so adds 90 degrees to InitialAngle.
        const float angle = InitialAngle + SpinningCurve.Evaluate((now + TimeOffset) / Period) * 360;
        const Vector3 axis = Normalised(RotationAxis);
        // The turn stands on the right, so the axis is the body's own and tilts with its initial
        // rotation. A zero axis gives no turn.
        const Quaternion rotation = IsZero(axis) ? InitialRotation : InitialRotation * glm::angleAxis(glm::radians(angle), axis);

        // A snap of the clock is no speed.
        const std::optional<float> last = std::exchange(LastTime, now);
        // The first step has no last time and sets the rotation outright. With steps of 0.02
        // seconds, so does a change of the clock by 0.04 or more.
        if (last && std::abs(now - *last) < 2 * Engine::StepSeconds())
            Body->MoveRotation(rotation);
        else
            Body->SetRotation(rotation);

        if (JumpCollider)
            JumpCollider->SetEnabled(std::abs(std::fmod(angle / 90, 1.f) - 0.5f) < 0.4f);
    }

    Quaternion InitialRotation = NoRotation;
    std::optional<float> LastTime;
};

LIST_TYPE(KineSpinner);

} // namespace

} // namespace Kwex::Valdor

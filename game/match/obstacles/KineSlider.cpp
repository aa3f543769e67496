/*
 * Works out a place on a path of waypoints from the clock alone and puts the body there on each
 * physics step. GoToTime asks Evaluate for the offset, which asks GetCycledDistance how far along
 * the path that time lies. Since no progress is stored, a step that is missed or repeated leaves
 * no error behind.
 */
#include "game/match/obstacles/KineSlider.h"

#include "engine/graphics/DebugLines.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Body.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<KineSpeedMode>& type)
{
    type.Name("Kwex.Valdor.KineSpeedMode");
    type.Value<KineSpeedMode::Speed>();
    type.Value<KineSpeedMode::TotalPeriod>();
}

void Describe(TypeBuilder<KineCycleMode>& type)
{
    type.Name("Kwex.Valdor.KineCycleMode");
    type.Value<KineCycleMode::PingPong>();
    type.Value<KineCycleMode::Loop>();
    type.Value<KineCycleMode::Restart>();
    type.Value<KineCycleMode::Stop>();
}

void KineSlider::Describe(TypeBuilder<KineSlider>& type)
{
    type.Name("Kwex.Valdor.KineSlider");
    type.Base<BaseTimeSynchronizable>();
    type.Base<IMover>();
    type.Required("Body", &KineSlider::Body);
    type.Member("KineSpeedMode", &KineSlider::KineSpeedMode);
    type.Member("Speed", &KineSlider::Speed);
    type.Member("Period", &KineSlider::Period);
    type.Member("TimeOffset", &KineSlider::TimeOffset);
    type.Member("StartWaypoint", &KineSlider::StartWaypoint);
    type.Member("Cycle", &KineSlider::Cycle);
    type.Member("Waypoints", &KineSlider::Waypoints);
    type.Member("DrawDebug", &KineSlider::DrawDebug);
}
LIST_TYPE(KineSlider);

void KineSlider::OnCreated()
{
    // Taken before the object moves to its StartWaypoint; otherwise that waypoint's offset would
    // be counted twice in every later place.
    StartPosition = Owner().Position();
    if (!Waypoints.empty()) {
        Waypoints.front() = Vector3(0);
        // A StartWaypoint outside the list makes at() throw; a negative one turns into a huge
        // index and throws too.
        Owner().SetPosition(StartPosition + Waypoints.at(static_cast<std::size_t>(StartWaypoint)));
    }
    PreviousPosition = Owner().Position();
}

void KineSlider::OnStep()
{
    if (!HasTimeProvider())
        return;
    GoToTime(Now());
    if (DrawDebug)
        DebugDraw();
}

/// The way back to the start and a snap of the clock are no speed: as a move they would fling whoever rides along.
void KineSlider::GoToTime(float time)
{
    constexpr float LookBack = 0.05f;
    // A negative limit would make every move count as a jump.
    const float speed = std::abs(TravelSpeed());
    // The factor of two leaves room for uneven steps. At speed 4 and steps of 0.02 seconds, a move
    // of up to 0.16 is travel and a longer one is a jump.
    const auto isJump = [speed](Vector3 way, float seconds) { return glm::length(way) > 2 * speed * seconds; };
    const Vector3 offset = Evaluate(time), place = StartPosition + offset;
    if (isJump(place - Body->Position(), Engine::StepSeconds()))
        Body->SetPosition(place);
    else
        Body->MovePosition(place);
    if (Body->IsKinematic)
        return;
    // The velocity is the mean over the last 0.05 seconds. Across a jump it isn't set, so the body
    // keeps the one it had.
    if (const Vector3 way = offset - Evaluate(time - LookBack); !isJump(way, LookBack))
        Body->SetVelocity(way / LookBack);
}

float KineSlider::GetPathLength() const
{
    float length = 0;
    // The path is open: no stretch from the last waypoint back to the first is counted. Fewer than
    // two waypoints give zero.
    for (std::size_t i = 1; i < Waypoints.size(); i++)
        length += glm::distance(Waypoints[i - 1], Waypoints[i]);
    return length;
}

float KineSlider::TravelSpeed() const
{
    if (KineSpeedMode == Valdor::KineSpeedMode::Speed)
        return Speed;
    // A path of 12 with a Period of 4 gives speed 3; PingPong then needs 8 seconds to go there and
    // back.
    return Period == 0 ? 0 : GetPathLength() / Period;
}

float KineSlider::GetCycledDistance(float time) const
{
    const double length = GetPathLength(), speed = TravelSpeed();
    if (length == 0 || speed == 0)
        return 0;
    // Pass and distance come from one number: computed apart, they could disagree for a step at the turn.
    const double passes = speed * (double(TimeOffset) + time) / length;
    const double distance = std::fmod(passes, 1) * length;
    // Even passes run backwards. With length 10 and speed 2, time 2 is 0.4 of pass 0 and gives 6;
    // time 7 is 0.4 of pass 1 and gives 4.
    const bool goesBack = Cycle == KineCycleMode::PingPong && std::fmod(std::floor(passes), 2) == 0;
    return static_cast<float>(goesBack ? length - distance : distance);
}

Vector3 KineSlider::Evaluate(float time) const
{
    if (Waypoints.empty())
        return Vector3(0);
    float left = GetCycledDistance(time);
    for (std::size_t i = 1; i < Waypoints.size(); i++) {
        const float length = glm::distance(Waypoints[i - 1], Waypoints[i]);
        // With stretches of 3 and 5, a distance of 4 uses up the first and ends a fifth of the way
        // along the second.
        if (left <= length)
            return glm::mix(Waypoints[i - 1], Waypoints[i], InverseLerp(0, length, left));
        left -= length;
    }
    // Reached with a single waypoint, or when rounding leaves a little distance over after the
    // last stretch.
    return Waypoints.back();
}

void KineSlider::DebugDraw()
{
    constexpr float ShownSeconds = 3;
    const Vector3 position = Body->Position();
    PathColorToggle = !PathColorToggle;
    DebugLines::Line(
        std::exchange(PreviousPosition, position), position, PathColorToggle ? Colour::White() : Colour::Black(), ShownSeconds);
}

} // namespace Kwex::Valdor

/*
 * Keeps scenery and the bots' graph level with a liquid that moves up. Each component works alone,
 * once a frame, from the present height of its reference, its target, its own object or the
 * surface under it. The wall and the followers do nothing until they are given something to
 * follow.
 */
#include "game/modes/platforms/SwsScenery.h"

#include "engine/base/Random.h"
#include "engine/navigation/NavigationGraph.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Physics.h"
#include "engine/tasks/Clock.h"
#include "game/pawns/VectorExtensions.h"

#include <numbers>

namespace Kwex::Valdor {

static constexpr float FullCircle = 2 * std::numbers::pi_v<float>;

// The closed solution of a critically damped spring, so the frame rate hardly matters. The caller
// keeps the velocity between calls, and smoothTime must be above 0. With smoothTime 0.1, a lag of
// 1 and no velocity, 0.1 seconds give stiffness 20, drift 2 and decay 0.135, which leaves a lag of
// 0.41.
Vector3 GlideTowards(Vector3 place, Vector3 goal, Vector3& velocity, float smoothTime)
{
    const float seconds = Clock::Current().FrameSeconds(), stiffness = 2 / smoothTime, decay = std::exp(-stiffness * seconds);
    const Vector3 lag = place - goal, drift = (velocity + stiffness * lag) * seconds;
    velocity = (velocity - stiffness * drift) * decay;
    return goal + (lag + drift) * decay;
}

void ObjectScrolling::Describe(TypeBuilder<ObjectScrolling>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sws.ObjectScrolling");
    type.Base<Component>();
    type.Member("scrollIncrement", &ObjectScrolling::ScrollIncrement);
    type.Member("reference", &ObjectScrolling::Reference);
}
LIST_TYPE(ObjectScrolling);

void ObjectScrolling::OnUpdate()
{
    if (!Reference)
        return;
    for (const Ref<SceneObject>& child : Owner().ChildrenInPlace())
        if (const float ahead = child->Position().y - Reference->Position().y; std::abs(ahead) > ScrollIncrement.y)
            child->SetPosition(child->Position() - ScrollIncrement * std::copysign(2.f, ahead));
}

void SwsLiquidHeightFollower::Describe(TypeBuilder<SwsLiquidHeightFollower>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sws.SwsLiquidHeightFollower");
    type.Base<Component>();
    type.Member("Target", &SwsLiquidHeightFollower::Target);
}
LIST_TYPE(SwsLiquidHeightFollower);

void SwsLiquidHeightFollower::OnUpdate()
{
    // Replaces the height alone; x and z stay.
    if (Target)
        Owner().SetPosition(ZeroY(Owner().Position()) + Up * Target->Position().y);
    else if (HadTarget)
        Owner().Destroy();
    HadTarget = bool(Target);
}

void SwsFloaintSheep::Describe(TypeBuilder<SwsFloaintSheep>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sws.SwsFloaintSheep");
    type.Base<Component>();
    type.Required("WaterLayer", &SwsFloaintSheep::WaterLayer);
}
LIST_TYPE(SwsFloaintSheep);

void SwsFloaintSheep::OnStarted()
{
    // A random start keeps several of them from swaying in step.
    Phase = Random::Range(0.f, FullCircle);
}

void SwsFloaintSheep::OnUpdate()
{
    constexpr float LooksFrom = 10, LooksFor = 200, Freeboard = 0.4f, SmoothTime = 0.1f, CyclesPerSecond = 0.1f, Sway = 15;
    const Vector3 place = Owner().Position();
    // Starting the ray 10 above finds a surface that has risen past the object. On a miss it keeps
    // its place, but still turns.
    if (const auto surface = Physics::RayCast(place + Up * LooksFrom, -Up, LooksFor, WaterLayer, Triggers::Include))
        Owner().SetPosition(GlideTowards(place, surface->Point + Up * Freeboard, Velocity, SmoothTime));

    // A cycle takes 10 seconds. The first angle swings 1.5 times in it and the last 4 times, while
    // the middle one keeps growing.
    const float phase = Phase + float(Clock::Current().GameTime().TotalSeconds()) * CyclesPerSecond * FullCircle;
    Owner().SetRotation(FromAngles({std::sin(1.5f * phase) * Sway, phase * 90, std::cos(4 * phase) * Sway}));
}

void AStarHeightUpdate::Describe(TypeBuilder<AStarHeightUpdate>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sws.AStarHeightUpdate");
    type.Base<Component>();
    type.Required("Graph", &AStarHeightUpdate::Graph);
    type.Member("Offset", &AStarHeightUpdate::Offset);
}
LIST_TYPE(AStarHeightUpdate);

void AStarHeightUpdate::OnUpdate()
{
    // Sets x and z of the centre to 0, so the graph stays around the world's vertical axis.
    Graph->Centre = Up * (Owner().Position().y + Offset);
}

} // namespace Kwex::Valdor

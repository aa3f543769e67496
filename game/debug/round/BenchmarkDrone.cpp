/*
 * Moves a camera along the waypoints under the drone's object, either to time the drawing or to
 * show the path on the screen. The timed run draws its pictures into an offscreen target within
 * one call and counts them in Frames. The shown run is a routine that moves Walker a little in
 * each frame. Both blend position and heading between neighbouring waypoints, so the order of the
 * children is the order of the path.
 */
#include "game/debug/round/BenchmarkDrone.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Console.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/RenderTarget.h"
#include "engine/host/Engine.h"
#include "engine/platform/Window.h"

#include <fmt/format.h>

#include <chrono>
#include <numbers>

namespace Kwex::Valdor {

namespace {

Vector3 HeadingOf(const SceneObject& waypoint)
{
    return waypoint.Rotation() * Vector3(0, 0, 1);
}

void Stand(const Camera& camera, Vector3 position, Vector3 forward)
{
    camera.Owner().SetPosition(position);
    camera.Owner().SetRotation(LookRotation(forward));
}

} // namespace

void BenchmarkDrone::Describe(TypeBuilder<BenchmarkDrone>& type)
{
    type.Name("Kwex.Valdor.Debug.BenchmarkDrone");
    type.Base<Component>();
    type.Member("Increment", &BenchmarkDrone::Increment);
    type.Member("Cycle", &BenchmarkDrone::Cycle);
    type.Member("Radius", &BenchmarkDrone::Radius);
    type.Member("Height", &BenchmarkDrone::Height);
    type.Method("MakeCircle", &BenchmarkDrone::MakeCircle);
    type.Method("AnimateThroughPath", &BenchmarkDrone::AnimateThroughPath);
    type.Method("StopAnimateThroughPath", &BenchmarkDrone::StopAnimateThroughPath);
}
LIST_TYPE(BenchmarkDrone);

void BenchmarkDrone::MakeCircle()
{
    const int count = Owner().ChildCount();
    for (int i = 0; i < count; i++) {
        // With four children and Radius and Height at 15, child 0 is offset by (15, 15, 0) and
        // child 1, a quarter turn on, by (0, 15, 15). Without children the loop doesn't run, so
        // nothing is divided by zero.
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(count);
        const Vector3 offset{Radius * std::cos(angle), Height, Radius * std::sin(angle)};
        Owner().Child(i).SetPosition(Owner().Position() + offset);
        Owner().Child(i).SetRotation(LookRotation(-offset));
    }
}

double BenchmarkDrone::RenderCameras()
{
    constexpr int Width = 1920;
    constexpr int Rows = 1080;
    Window& window = Engine::Get<Window>();
    window.WaitForDevice();                              // what the game has drawn before doesn't count
    const auto began = std::chrono::steady_clock::now(); // the engine's clock stands still within a frame

    Camera& camera = NewObject("Camera").Add<Camera>();
    // Switched off so that its pictures come from DrawNow alone, and the count in Frames matches
    // what was timed.
    camera.SetEnabled(false);
    camera.Target = MakeRef<RenderTarget>(Width, Rows);
    RenderPath(camera);
    window.WaitForDevice(); // so far the pictures were only ordered
    camera.Target = nullptr;
    camera.Owner().Destroy();

    const double milliseconds = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - began).count();
    Console::Information(fmt::format("Render time: {}ms", milliseconds));
    return milliseconds;
}

// Four waypoints with an Increment of 0.1 make 31 pictures: four at the waypoints and nine on each
// of the three legs. Cycle adds the nine between the last and the first, whose own pictures are
// already drawn.
void BenchmarkDrone::RenderPath(Camera& camera)
{
    Frames = 0;
    const int count = Owner().ChildCount();
    for (int i = 0; i + 1 < count; i++) {
        const SceneObject& from = Owner().Child(i);
        const SceneObject& to = Owner().Child(i + 1);
        if (i == 0)
            Render(camera, from.Position(), HeadingOf(from));
        Render(camera, to.Position(), HeadingOf(to));
        RenderBetween(camera, from, to);
    }
    if (Cycle && count > 0)
        RenderBetween(camera, Owner().Child(0), Owner().Child(count - 1));
}

void BenchmarkDrone::RenderBetween(Camera& camera, const SceneObject& from, const SceneObject& to)
{
    // Both ends are left out, since RenderPath draws them. The test of Increment keeps a zero or
    // negative step from looping for ever.
    for (float share = Increment; Increment > 0 && share < 1; share += Increment)
        Render(camera, glm::mix(from.Position(), to.Position(), share), glm::mix(HeadingOf(from), HeadingOf(to), share));
}

void BenchmarkDrone::Render(Camera& camera, Vector3 position, Vector3 forward)
{
    Stand(camera, position, forward);
    camera.DrawNow();
    Frames++;
}

void BenchmarkDrone::AnimateThroughPath()
{
    constexpr int AboveTheGame = 1000;
    // Ends an earlier run first, so that there is at most one Walker and one routine moving it.
    StopAnimateThroughPath();
    Walker = NewObject("Camera").Add<Camera>();
    Walker->Order = AboveTheGame;
    StartRoutine(WalkPath());
}

void BenchmarkDrone::StopAnimateThroughPath()
{
    // The routine has to stop before its camera goes, as WalkPath uses Walker on each step. Walker
    // isn't reset afterwards: a reference to a destroyed object tests as empty.
    StopAllRoutines();
    if (Walker)
        Walker->Owner().Destroy();
}

Routine BenchmarkDrone::WalkPath()
{
    constexpr float StepsPerSecond = 10;
    const int count = Owner().ChildCount();
    // Cycle counts as 0 or 1. Four waypoints make three legs, or four with Cycle, where the
    // remainder leads the last one from child 3 back to child 0.
    for (int i = 0; i < count - 1 + Cycle; i++) {
        const SceneObject& from = Owner().Child(i);
        const SceneObject& to = Owner().Child((i + 1) % count);
        // Scaled by the frame's time, so the speed doesn't hang on the frame rate. An Increment of
        // 0.1 times 10 is one leg a second; 0.2 would take half a second.
        for (float share = 0; share < 1; share += Increment * StepsPerSecond * Clock::Current().FrameSeconds()) {
            Stand(*Walker, glm::mix(from.Position(), to.Position(), share), glm::mix(HeadingOf(from), HeadingOf(to), share));
            co_await NextFrame();
        }
    }
    Walker->Owner().Destroy();
}

} // namespace Kwex::Valdor

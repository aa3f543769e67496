#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Camera;
}

namespace Kwex::Valdor {

/// Times the drawing of a playfield in full HD, along a path. Its waypoints are its object's children.
class BenchmarkDrone final : public Component {
public:
    static void Describe(TypeBuilder<BenchmarkDrone>& type);

    /// Lays the waypoints on a circle above its own place, at which they all look.
    void MakeCircle();

    /// Draws the whole path inside the call. Gives the milliseconds until the device had finished the last picture.
    double RenderCameras();
    int RenderedFrames() const { return Frames; } ///< in the last run

    /// Shows the path in place of the game's picture, a second from waypoint to waypoint, until its end or until it is stopped.
    void AnimateThroughPath();
    void StopAnimateThroughPath();

    float Increment = 0.1f; ///< the share of the way to the next waypoint from one picture to the next
    bool Cycle = false;
    float Radius = 15;
    float Height = 15;

private:
    void OnDisabled() override { StopAnimateThroughPath(); }
    Routine WalkPath();
    void RenderPath(Camera& camera);
    void RenderBetween(Camera& camera, const SceneObject& from, const SceneObject& to);
    void Render(Camera& camera, Vector3 position, Vector3 forward);

    int Frames = 0;
    ObjectRef<Camera> Walker;
};

} // namespace Kwex::Valdor

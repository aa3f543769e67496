#pragma once
#include "engine/objects/SceneObject.h"

namespace Orbis {

class CameraBody;

/// A place from which the scene could be seen. It draws nothing: a CameraBrain shows, of those that run, the one with the
/// highest priority, and of equals the one that was switched on last. Its object's pose is the view. A CameraBody beside it
/// moves it after `Follow`; without one it stands wherever it is put, by a timeline for instance.
class VirtualCamera final : public Component {
public:
    static void Describe(TypeBuilder<VirtualCamera>& type);

    /// In the order they were switched on.
    static std::vector<ObjectRef<VirtualCamera>>& AllRunning();

    /// Absent where it has none, or one of another kind.
    template <class Body = CameraBody>
    ObjectRef<Body> GetBody() const
    {
        return Owner().template Find<Body>();
    }

    /// A cut to that pose, also while it is off. An orbit takes its angle from it; a framing camera keeps its own rotation.
    void ForcePose(Vector3 position, Quaternion rotation);

    /// Follows and aims. The brain calls it once a frame.
    void Advance(float seconds);

    /// `FieldOfView`, or more where the screen is too narrow for `LeastWidth`.
    float FieldOfViewAt(float aspect) const;

    int Priority = 10;
    ObjectRef<SceneObject> Follow;
    ObjectRef<SceneObject> LookAt;
    Vector3 LookOffset{0};  // from `LookAt`, in the world's axes
    float FieldOfView = 50; // vertical, in degrees
    float LeastWidth = 0;   // from left to right, in degrees
    float FarClip = 1000;

private:
    void OnEnabled() override;
    void OnDisabled() override;
};

} // namespace Orbis

#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

#include <optional>

namespace Orbis {

class VirtualCamera;

/// Moves the virtual camera beside it: a point trails the followed object, and the kind of body places the camera from there.
class CameraBody : public Component {
public:
    static void Describe(TypeBuilder<CameraBody>& type);

    Vector3 TrackedPoint() const { return Target - Lag; }

    /// Seconds in which 99 % of a distance are made up for, along each of the world's axes.
    Vector3 Damping{0};

protected:
    virtual Vector3 PlaceCamera(const VirtualCamera& camera, float seconds) = 0;
    /// The camera was forced to this place, seen from the followed object.
    virtual void StartFrom(Vector3 /*offset*/) {}
    virtual bool KeepsRotation() const { return false; }

    Vector3 Lag{0};

private:
    friend class VirtualCamera;

    void Advance(VirtualCamera& camera, float seconds);
    void ForcePose(VirtualCamera& camera, Vector3 position, Quaternion rotation);
    void LoseTrack() { IsTracking = false; }
    void TakeUpTrack(const SceneObject& followed);

    Vector3 Target{0};
    std::optional<Vector3> ForcedPosition; // kept until there is something to follow
    bool IsTracking = false;
};

} // namespace Orbis

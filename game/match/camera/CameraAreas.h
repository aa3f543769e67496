#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class VirtualCamera;
}

// Volumes that act on the camera when the local player's pawn walks in.
namespace Kwex::Valdor {

class ChangeCameraArea final : public Component {
public:
    static void Describe(TypeBuilder<ChangeCameraArea>& type);

private:
    void OnTriggerEnter(const Touch& touch) override;
    void OnTriggerExit(const Touch& touch) override;

    ObjectRef<VirtualCamera> Camera;
    float BlendTime = 0;
    bool DontResetCameraOnExit = false;
};

/// Says where the camera stands after the next respawn.
class ChangeCameraResetDirectionArea final : public Component {
public:
    static void Describe(TypeBuilder<ChangeCameraResetDirectionArea>& type);

private:
    void OnTriggerEnter(const Touch& touch) override;

    Vector3 NewDirection{0}; // from the player to the camera
};

class ResetCameraArea final : public Component {
public:
    static void Describe(TypeBuilder<ResetCameraArea>& type);

private:
    void OnTriggerEnter(const Touch& touch) override;
};

} // namespace Kwex::Valdor

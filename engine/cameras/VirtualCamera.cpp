/*
 * Keeps the list of virtual cameras that are switched on and works out the pose and field of view
 * of each. Advance first lets the body move the object, then turns it towards its subject from the
 * new place. Switching on and off edits the shared list that CameraBrain walks.
 */
#include "engine/cameras/VirtualCamera.h"

#include "engine/cameras/CameraBody.h"
#include "engine/host/Engine.h"

namespace Orbis {

namespace {

struct RunningVirtualCameras final : System {
    std::vector<ObjectRef<VirtualCamera>> All;
};

} // namespace

void VirtualCamera::Describe(TypeBuilder<VirtualCamera>& type)
{
    type.Name("Orbis.VirtualCamera");
    type.Base<Component>();
    type.Member("Priority", &VirtualCamera::Priority);
    type.Member("Follow", &VirtualCamera::Follow);
    type.Member("LookAt", &VirtualCamera::LookAt);
    type.Member("LookOffset", &VirtualCamera::LookOffset);
    type.Member("FieldOfView", &VirtualCamera::FieldOfView);
    type.Member("LeastWidth", &VirtualCamera::LeastWidth);
    type.Member("FarClip", &VirtualCamera::FarClip);
}
LIST_TYPE(VirtualCamera);

std::vector<ObjectRef<VirtualCamera>>& VirtualCamera::AllRunning()
{
    auto& all = Engine::Get<RunningVirtualCameras>().All;
    // References that have become null are dropped on each access, so callers can use the entries
    // unchecked.
    std::erase(all, nullptr);
    return all;
}

void VirtualCamera::OnEnabled()
{
    // Adding at the end matters: CameraBrain settles equal priorities by this order.
    AllRunning().emplace_back(this);
}

void VirtualCamera::OnDisabled()
{
    std::erase(AllRunning(), ObjectRef<VirtualCamera>(this));
    // When switched on again, the body starts at the target instead of gliding from where it left
    // off.
    if (const ObjectRef<CameraBody> body = GetBody())
        body->LoseTrack();
}

void VirtualCamera::ForcePose(Vector3 position, Quaternion rotation)
{
    if (const ObjectRef<CameraBody> body = GetBody())
        return body->ForcePose(*this, position, rotation);
    Owner().SetPosition(position);
    Owner().SetRotation(rotation);
}

void VirtualCamera::Advance(float seconds)
{
    const ObjectRef<CameraBody> body = GetBody();
    // The body goes first because the aim below depends on where the camera now stands.
    if (body && Follow)
        body->Advance(*this, seconds);
    if (!LookAt || (body && body->KeepsRotation()))
        return;
    // Aiming at the damped point keeps the horizon still while the target hops.
    const Vector3 subject = body && LookAt == Follow ? body->TrackedPoint() : LookAt->Position();
    const Vector3 way = subject + LookOffset - Owner().Position();
    // Too close to the subject there is no usable direction, so the last rotation stays.
    if (glm::length(way) > 0.001f)
        Owner().SetRotation(LookRotation(way));
}

float VirtualCamera::FieldOfViewAt(float aspect) const
{
    // Turns the least width into a vertical angle. At 60 degrees and an aspect of 0.5 it is 2 *
    // atan(0.577 / 0.5), about 98, which beats a FieldOfView of 50; at an aspect of 2 it is about
    // 32, and the 50 stays.
    return std::max(FieldOfView, 2 * glm::degrees(std::atan(std::tan(glm::radians(LeastWidth) / 2) / aspect)));
}

} // namespace Orbis

/*
 * Chooses the virtual camera to show and copies its view to the real camera. OnLateUpdate advances
 * the candidates, picks the foremost, lets ChangeTo start a blend if that is a new one, and passes
 * the live or blended view to Show. Shown carries the last view from frame to frame, and a blend
 * starts from it.
 */
#include "engine/cameras/CameraBrain.h"

#include "engine/cameras/VirtualCamera.h"
#include "engine/graphics/Camera.h"
#include "engine/tasks/Clock.h"

namespace Orbis {

void CameraBrain::Describe(TypeBuilder<CameraBrain>& type)
{
    type.Name("Orbis.CameraBrain");
    type.Base<Component>();
    type.Member("DefaultBlendTime", &CameraBrain::DefaultBlendTime);
    type.Member("Companions", &CameraBrain::Companions);
}
LIST_TYPE(CameraBrain);

void CameraBrain::OnLateUpdate()
{
    const float seconds = Clock::Current().FrameSeconds();
    VirtualCamera* foremost = nullptr;
    for (const ObjectRef<VirtualCamera>& candidate : VirtualCamera::AllRunning()) {
        if (candidate->Owner().HomeScene() != Owner().HomeScene())
            continue; // two scenes may overlap for some frames, each with its brain
        // Those that aren't shown advance too, so a camera that becomes foremost is already in
        // place.
        candidate->Advance(seconds);
        // The list is in the order of switching on, so with equal priorities the later one wins.
        if (!foremost || candidate->Priority >= foremost->Priority)
            foremost = candidate.Get();
    }
    if (!foremost)
        return;
    if (foremost != Live.Get())
        ChangeTo(*foremost);

    // Needs a Camera on the same object; there is no check for a missing one.
    Camera& camera = *Owner().Find<Camera>();
    const View live = ViewOf(*foremost, camera.Aspect());
    Shown = Blend ? Blended(live, camera.Aspect(), seconds) : live;
    Show(camera);
}

void CameraBrain::ChangeTo(VirtualCamera& camera)
{
    const ObjectRef<VirtualCamera> source = Blend ? nullptr : Live; // a blend that is cut short goes on from what it showed
    Blend.reset();
    // The very first view has nothing to blend from and is a cut, as is a blend time of 0.
    if (Shown && DefaultBlendTime > 0)
        Blend = RunningBlend{*Shown, source, DefaultBlendTime};
    Live = camera;
}

CameraBrain::View CameraBrain::Blended(const View& to, float aspect, float seconds)
{
    // Time is added before the view is mixed, so the frame of the change already moves. With a
    // length of 0.5 and a frame of 0.1 the share is 0.2 * 0.2 * (3 - 0.4) = 0.104.
    Blend->Passed += seconds;
    if (Blend->Passed >= Blend->Length) {
        Blend.reset();
        return to;
    }
    // A source that still exists may move on during the blend, so its view is read again. Once it
    // is gone, the last view read stays as the start.
    if (Blend->Source)
        Blend->From = ViewOf(*Blend->Source, aspect);
    const View& from = Blend->From;
    const float share = glm::smoothstep(0.f, Blend->Length, Blend->Passed);
    const Quaternion turned = glm::slerp(from.Rotation, to.Rotation, share);
    // The shortest turn between two tilted views would roll the horizon on its way.
    const Vector3 forward = turned * Forward;
    // Beyond about 82 degrees up or down the heading is nearly undefined and LookRotation could
    // spin, so the plain slerp is kept there.
    const bool isSteep = std::abs(forward.y) > 0.99f;
    return {glm::mix(from.Position, to.Position, share), isSteep ? turned : LookRotation(forward),
        glm::mix(from.FieldOfView, to.FieldOfView, share), glm::mix(from.FarClip, to.FarClip, share)};
}

// Shown must hold a view, which OnLateUpdate sees to just before. Companions get the field of view
// but keep their own far plane.
void CameraBrain::Show(Camera& camera) const
{
    Owner().SetPosition(Shown->Position);
    Owner().SetRotation(Shown->Rotation);
    camera.FieldOfView = Shown->FieldOfView;
    camera.Far = Shown->FarClip;
    for (const ObjectRef<Camera>& companion : Companions)
        companion->FieldOfView = Shown->FieldOfView;
}

CameraBrain::View CameraBrain::ViewOf(const VirtualCamera& camera, float aspect)
{
    return {camera.Owner().Position(), camera.Owner().Rotation(), camera.FieldOfViewAt(aspect), camera.FarClip};
}

} // namespace Orbis

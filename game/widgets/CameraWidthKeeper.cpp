/*
 * Widens a camera's vertical field of view when the screen is too narrow to show the wanted
 * horizontal angle. It fits on creation, on each screen change and when new angles are set.
 */
#include "game/widgets/CameraWidthKeeper.h"

#include "engine/graphics/Camera.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/platform/Screen.h"

namespace Kwex::Valdor {

void CameraWidthKeeper::Describe(TypeBuilder<CameraWidthKeeper>& type)
{
    type.Name("Kwex.Valdor.View.CameraWidthKeeper");
    type.Base<Component>();
    type.Member("Lying", &CameraWidthKeeper::Lying);
    type.Member("Upright", &CameraWidthKeeper::Upright);
}
LIST_TYPE(CameraWidthKeeper);

void CameraWidthKeeper::OnCreated()
{
    Kept = Owner().Find<Camera>();
    AuthoredFieldOfView = Kept->FieldOfView;
    Engine::Get<Screen>().Changed.Subscribe(*this, &CameraWidthKeeper::Fit);
    Fit();
}

void CameraWidthKeeper::KeepInView(float lying, float upright)
{
    Lying = lying;
    Upright = upright;
    // Needs the camera that OnCreated finds, so the component must have been created first.
    Fit();
}

void CameraWidthKeeper::Fit()
{
    const float aspect = Kept->Aspect();
    const float halfWidth = std::tan(glm::radians(aspect < 1 ? Upright : Lying) / 2);
    // Starts from the authored angle, so repeated fits don't add up and the view never gets
    // narrower than authored. With 60 authored, 40 wanted upright and an aspect of 0.5, tan 20° is
    // 0.364, divided by 0.5 it is 0.728, and the view opens to about 72 degrees.
    Kept->FieldOfView = std::max(AuthoredFieldOfView, glm::degrees(2 * std::atan(halfWidth / aspect)));
}

} // namespace Kwex::Valdor

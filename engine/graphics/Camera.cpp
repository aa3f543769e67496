/*
 * Converts between world, view and screen, and keeps the running cameras in the renderer's list.
 * The conversions share `HeightAt` and `Aspect`, so perspective and orthographic cameras go
 * through the same formulas. `ScreenToRay` builds on `ScreenToWorld`, and `ScreenToLocal` on the
 * ray.
 */
#include "engine/graphics/Camera.h"

#include "engine/graphics/Renderer.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/platform/Screen.h"

#include <glm/ext/matrix_clip_space.hpp>

namespace Orbis {

void Describe(TypeBuilder<CameraBackground>& type)
{
    type.Name("Orbis.CameraBackground");
    type.Value<CameraBackground::Sky>();
    type.Value<CameraBackground::Colour>();
    type.Value<CameraBackground::Kept>();
}

void Camera::Describe(TypeBuilder<Camera>& type)
{
    type.Name("Orbis.Camera");
    type.Base<Component>();
    type.Member("Order", &Camera::Order);
    type.Member("Layers", &Camera::Layers);
    type.Member("Background", &Camera::Background);
    type.Member("BackgroundColour", &Camera::BackgroundColour);
    type.Member("FieldOfView", &Camera::FieldOfView);
    type.Member("IsOrthographic", &Camera::IsOrthographic);
    type.Member("OrthographicSize", &Camera::OrthographicSize);
    type.Member("Near", &Camera::Near);
    type.Member("Far", &Camera::Far);
    type.Member("SavesOnDistance", &Camera::SavesOnDistance);
    type.Member("ShadowStart", &Camera::ShadowStart);
    type.Member("FixedAspect", &Camera::FixedAspect);
}
LIST_TYPE(Camera);

// `OnEnabled` appends, so the front of the list has run longest; references that are empty are
// passed over.
ObjectRef<Camera> Camera::First()
{
    for (const ObjectRef<Camera>& camera : Engine::Get<Renderer>().Cameras)
        if (camera)
            return camera;
    return nullptr;
}

Vector2 Camera::PixelSize() const
{
    return Target ? Target->Size() : Engine::Get<Screen>().Size();
}

float Camera::Aspect() const
{
    return FixedAspect > 0 ? FixedAspect : PixelSize().x / PixelSize().y;
}

float Camera::HeightAt(float distance) const
{
    // With a field of view of 60 degrees, a distance of 10 gives 2 * 10 * tan(30°), about 11.5. An
    // orthographic size of 5 gives 10 at every distance.
    return 2 * (IsOrthographic ? OrthographicSize : distance * std::tan(glm::radians(FieldOfView) / 2));
}

Matrix Camera::View() const
{
    Matrix view = glm::mat4_cast(glm::inverse(Owner().Rotation()));
    // The last column is still (0, 0, 0, 1) when the right side is worked out, so this yields the
    // turned, negated position with w = 1.
    view[3] = view * Vector4(-Owner().Position(), 1);
    return view;
}

Matrix Camera::Projection() const
{
    if (!IsOrthographic)
        return glm::perspectiveLH_NO(glm::radians(FieldOfView), Aspect(), Near, Far);
    const float halfWidth = OrthographicSize * Aspect();
    return glm::orthoLH_NO(-halfWidth, halfWidth, -OrthographicSize, OrthographicSize, Near, Far);
}

Vector3 Camera::WorldToScreen(Vector3 point) const
{
    const Vector3 seen = View() * Vector4(point, 1);
    const float height = HeightAt(seen.z);
    // The height is zero in the plane of a perspective camera, where the point is put in the
    // middle. Behind the camera it is negative and mirrors the point, so look at z before using x
    // and y.
    const Vector2 fromMiddle = height != 0 ? Vector2(seen) / Vector2(height * Aspect(), height) : Vector2(0);
    return {(fromMiddle + 0.5f) * PixelSize(), seen.z};
}

Vector3 Camera::ScreenToWorld(Vector3 point) const
{
    const Vector2 aside = (Vector2(point) / PixelSize() - 0.5f) * Vector2(Aspect(), 1) * HeightAt(point.z);
    return Owner().Position() + Owner().Rotation() * Vector3(aside, point.z);
}

Ray Camera::ScreenToRay(Vector2 point) const
{
    const Vector3 origin = ScreenToWorld({point, Near});
    return {origin, glm::normalize(ScreenToWorld({point, Far}) - origin)};
}

std::optional<Vector2> Camera::ScreenToLocal(Vector2 point, const Matrix& localToWorld) const
{
    // By the plane's own two axes: a flat thing may well have no thickness, and its matrix no inverse.
    const Ray ray = ScreenToRay(point);
    // Solves corner + x * first axis + y * second axis = origin + t * direction for x, y and t.
    // The determinant is zero if the ray runs along the plane or an axis has no length.
    const glm::mat3 axes(Vector3(localToWorld[0]), Vector3(localToWorld[1]), -ray.Direction);
    if (glm::determinant(axes) == 0)
        return std::nullopt;
    const Vector3 met = glm::inverse(axes) * (ray.Origin - Vector3(localToWorld[3]));
    // The ray starts at the near distance, so a slightly negative t can still lie before the
    // camera. An orthographic view takes hits on both sides.
    const bool isBehind = !IsOrthographic && met.z < -Near;
    return isBehind ? std::nullopt : std::optional(Vector2(met));
}

void Camera::DrawNow()
{
    Engine::Get<Renderer>().DrawNow(*this);
}

void Camera::OnEnabled()
{
    Engine::Get<Renderer>().Cameras.emplace_back(*this);
}

void Camera::OnDisabled()
{
    Renderer::Drop(Engine::Get<Renderer>().Cameras, *this);
}

} // namespace Orbis

/*
 * Fits a box collider to the current view each frame, so that it follows changes of aspect, pitch
 * or camera distance. Calculate works out from the camera's angles how far the view reaches
 * sideways, ahead and back, and shifts the playfield's limits by that. Without a FramingBody on
 * the follow camera there is no distance to work with, and the box stays as it was set up.
 */
#include "engine/base/Maths.h"
#include "engine/cameras/FramingBody.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/graphics/Camera.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Colliders.h"
#include "framework/logging/Log.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

namespace {

float TangentOf(float degrees)
{
    return std::tan(glm::radians(degrees));
}

/// Sizes the box that holds the follow camera, so that no shape of screen sees far past the playfield.
class CameraBoundsFromAspectRatio final : public Component {
public:
    static void Describe(TypeBuilder<CameraBoundsFromAspectRatio>& type)
    {
        type.Name("Kwex.Valdor.View.UiCtf.CameraBoundsFromAspectRatio");
        type.Base<Component>();
        type.Required("PlayerCamera", &CameraBoundsFromAspectRatio::PlayerCamera);
        type.Required("Bounds", &CameraBoundsFromAspectRatio::Bounds);
        type.Required("FollowCamera", &CameraBoundsFromAspectRatio::FollowCamera);
        type.Member("Width", &CameraBoundsFromAspectRatio::Width);
        type.Member("MaxZ", &CameraBoundsFromAspectRatio::MaxZ);
        type.Member("MinZ", &CameraBoundsFromAspectRatio::MinZ);
        type.Member("HeightOffset", &CameraBoundsFromAspectRatio::HeightOffset);
        type.Member("OffsetMultiplier", &CameraBoundsFromAspectRatio::OffsetMultiplier);
    }

    void Calculate()
    {
        const float distance = Framing->CameraDistance;
        const float pitch = FollowCamera->Owner().LocalAngles().x;
        // Treats the distance as the slanted line from camera to target, so a distance of 20 at a
        // pitch of 60 puts the camera about 17.3 above it.
        const float height = distance * std::sin(glm::radians(pitch));
        const float halfView = PlayerCamera->FieldOfView / 2;

        const float halfWidthFactor = TangentOf(HorizontalFov(PlayerCamera->FieldOfView, PlayerCamera->Aspect()) / 2);

        // Takes the width seen at the target's distance off the playfield. With an upright view of
        // 40 degrees, distance 20 and multiplier 1, aspect 1 sees 14.6 and leaves 19.4 of 34;
        // aspect 2.5 sees 36.4, and the clamp keeps the width from going negative.
        const float width = std::max(Width - distance * 2 * halfWidthFactor * OffsetMultiplier, 0.f);
        // The angles are measured from straight down to the view's upper and lower edges. For
        // pitch 60 and half view 20 the upper one is 50 degrees, which reaches 20.6 ahead and is
        // capped at the distance of 20, so the limit is 54 - 20 = 34. The cap also holds the reach
        // near the horizon, where the tangent grows without bound, and abs covers angles past 90,
        // where it turns negative.
        const float farLimit = MaxZ - std::min(std::abs(TangentOf(90 - pitch + halfView) * (height - HeightOffset)), distance);
        const float nearLimit = MinZ - height * TangentOf(90 - pitch - halfView);

        const Vector3 size{width, Bounds->Size().y, farLimit - nearLimit};
        const Vector3 place{Vector2(Bounds->Owner().Position()), (nearLimit + farLimit) / 2};
        // Runs every frame, so the box is touched only when its place or size has changed.
        if (size != Bounds->Size() || place != Bounds->Owner().Position()) {
            Bounds->Owner().SetPosition(place);
            Bounds->SetSize(size);
        }
    }

    /// In degrees, as the upright one.
    static float HorizontalFov(float yFov, float aspectRatio)
    {
        // The aspect scales the tangent, not the angle: 60 degrees at 16:9 gives about 91.5, not
        // 106.7.
        return 2 * glm::degrees(std::atan(TangentOf(yFov / 2) * aspectRatio));
    }

private:
    void OnCreated() override
    {
        Framing = FollowCamera->GetBody<FramingBody>();
        if (!Framing)
            Log::E(this, InvalidOperationError(fmt::format("The camera {} needs a FramingBody.", FollowCamera->OwnerName())));
    }

    void OnUpdate() override
    {
        if (Framing)
            Calculate();
    }

    ObjectRef<Camera> PlayerCamera;
    ObjectRef<BoxCollider> Bounds;
    ObjectRef<VirtualCamera> FollowCamera;
    float Width = 34;
    float MaxZ = 54;
    float MinZ = 0;
    float HeightOffset = 0;
    float OffsetMultiplier = 1;
    ObjectRef<FramingBody> Framing;
};

LIST_TYPE(CameraBoundsFromAspectRatio);

} // namespace

} // namespace Kwex::Valdor

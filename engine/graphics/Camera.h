#pragma once
#include "engine/base/Colour.h"
#include "engine/base/LayerMask.h"
#include "engine/graphics/RenderTarget.h"
#include "engine/objects/Component.h"

#include <optional>

namespace Orbis {

/// What a camera shows where nothing stands.
enum class CameraBackground {
    Sky,    // of the atmosphere; without one, the colour
    Colour, // `BackgroundColour`
    Kept    // what cameras of lower order have drawn
};
void Describe(TypeBuilder<CameraBackground>& type);

struct Ray {
    Vector3 Origin;
    Vector3 Direction; // of length one
};

/// Distances from the camera, between which things fade into the sky.
struct FogRange {
    float Start = 0;
    float End = 0;
};

/// Draws what stands before its object, which looks along its z axis, in every frame while it is running.
/// Screen points are pixels from the lower left corner of the screen or the target.
class Camera final : public Component {
public:
    static void Describe(TypeBuilder<Camera>& type);

    /// Of the running cameras, the one that began to run first. Absent if none runs.
    static ObjectRef<Camera> First();

    int Order = 0;                       // higher ones draw later
    LayerMask Layers = LayerMask::All(); // the object layers it sees
    CameraBackground Background = CameraBackground::Sky;
    Colour BackgroundColour{0, 0, 0, 0};
    float FieldOfView = 60; // vertical, in degrees
    bool IsOrthographic = false;
    float OrthographicSize = 5; // half the height seen
    float Near = 0.1f;
    float Far = 1000;
    std::optional<FogRange> Fog; // in place of the atmosphere's, unless that ends nearer
    /// For wide worlds: leaves out what the fog has swallowed, labels too.
    bool SavesOnDistance = false;
    /// It doesn't see these, nor what hangs below them or casts their shadow.
    std::vector<ObjectRef<SceneObject>> LeftOut;
    /// Shadows begin this far along the view: for a camera that looks down on a field from afar.
    float ShadowStart = 0;
    float FixedAspect = 0;    // 0 follows the screen or the target
    Ref<RenderTarget> Target; // none: the screen

    Vector2 PixelSize() const;
    float Aspect() const;
    /// The height in metres that the picture covers at a distance.
    float HeightAt(float distance) const;

    /// From the world to the camera's own axes; its object's scale doesn't count.
    Matrix View() const;
    Matrix Projection() const;

    /// z is the distance along the view, negative behind the camera.
    Vector3 WorldToScreen(Vector3 point) const;
    Vector3 ScreenToWorld(Vector3 point) const;
    Ray ScreenToRay(Vector2 point) const;
    /// Where the screen point meets the plane z = 0 of a space, in that space. Nothing if the view misses the plane.
    std::optional<Vector2> ScreenToLocal(Vector2 point, const Matrix& localToWorld) const;

    /// Draws one frame at once, also while the camera is switched off.
    void DrawNow();

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};

} // namespace Orbis

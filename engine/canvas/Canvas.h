#pragma once
#include "engine/canvas/CanvasPart.h"
#include "engine/graphics/SortingLayer.h"

namespace Orbis {

class Camera;
class CanvasMesh;
class CanvasScaler;
class DrawnLayer;

enum class CanvasMode {
    Overlay, // after all cameras, in screen pixels
    Camera,  // square before its camera, filling the view; without a camera it is an overlay
    World    // wherever its object stands, as large as its rectangle
};
void Describe(TypeBuilder<CanvasMode>& type);

/// Draws the graphics of its object and all below: by sorting layer, then order, then hierarchy, later siblings on top.
/// Switched off, it hides them.
///
/// A root canvas on the screen places its own object: the rectangle is the screen in canvas units, and the scale is the
/// world length of one unit. A canvas below another follows the root in all but its sorting, and in that too unless it
/// overrides it; then it also leaves the masks above.
class Canvas final : public CanvasPart {
public:
    static void Describe(TypeBuilder<Canvas>& type);
    Canvas();
    ~Canvas() override;

    bool IsRoot() const { return Outer() == nullptr; }
    Canvas& Root() const;

    CanvasMode Mode() const { return Root().OwnMode; }
    void SetMode(CanvasMode mode);
    /// In world mode it only serves touches; without one, the first camera does.
    ObjectRef<Camera> GetCamera() const { return Root().OwnCamera; }
    void SetCamera(ObjectRef<Camera> camera);
    /// Solid things nearer to the camera cover the canvas.
    float PlaneDistance() const { return Root().Distance; }
    void SetPlaneDistance(float distance);
    /// Whether it is drawn after all cameras.
    bool IsOverlay() const;

    /// Its own values. They count on a root canvas and on one that overrides the sorting.
    SortingLayer GetSortingLayer() const { return Layer; }
    void SetSortingLayer(SortingLayer layer) { Layer = layer; }
    int SortingOrder() const { return Order; }
    void SetSortingOrder(int order) { Order = order; }
    bool OverridesSorting() const { return Overrides; }
    void SetOverrideSorting(bool overrides);
    /// What its graphics are drawn with.
    Sorting EffectiveSorting() const;

    /// Puts the edges of graphics on whole pixels, at the price of new vertices for every move.
    bool IsPixelPerfect() const { return PixelPerfect; }
    void SetPixelPerfect(bool isPixelPerfect);

    /// Pixels to a canvas unit. A running CanvasScaler decides it.
    float ScaleFactor() const { return Root().Factor; }
    /// A sprite of this many pixels per unit is drawn with one of its pixels to a canvas unit.
    float ReferencePixelsPerUnit() const;

    /// Only stored: all channels always reach the shader.
    int AdditionalShaderChannels = 0;

    /// The camera that screen points are seen through; absent for an overlay.
    ObjectRef<Camera> EventCamera() const;
    /// Between pixels from the screen's lower left and the space of the root's rectangle.
    std::optional<Vector2> ScreenToCanvas(Vector2 screenPoint) const;
    Vector2 CanvasToScreen(Vector2 point) const;

    /// Its vertices and runs as of the last frame, for tests and figures. Null for one that is drawn with the canvas above.
    DrawnLayer* Drawing() const;

protected:
    void OnMembersChanged() override;
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;
    void OnRemoved() override;

private:
    friend class CanvasScaler;
    friend class CanvasSystem;
    friend class CanvasPainter;
    friend class Raycaster;
    friend class Rectangle;

    /// Where a root canvas stands in the world.
    struct Stance {
        Vector3 Position{0};
        Quaternion Rotation = NoRotation;
        float Scale = 0;
        float EyeDistance = 0; // in canvas units

        bool operator==(const Stance&) const = default;
    };

    Canvas* Outer() const;
    const Canvas& Sorter() const;
    bool IsShown() const;
    void TakeOverPlace();
    void Fit();
    void Stand(const Camera* camera, Vector2 pixels);
    void Present();
    void ReleaseMesh();

    CanvasMode OwnMode = CanvasMode::Camera;
    ObjectRef<Camera> OwnCamera;
    float Distance = 10;
    SortingLayer Layer = SortingLayer::Default;
    int Order = 0;
    bool Overrides = false;
    bool PixelPerfect = false;
    float Factor = 1;

    Stance Stood;
    std::uint32_t StoodVersion = 0; // shows whether anybody has moved the object since
    Ref<CanvasMesh> Mesh;           // while it sorts by itself
    int Sequence = 0;               // its rank in the hierarchy among those that sort alike
};

} // namespace Orbis

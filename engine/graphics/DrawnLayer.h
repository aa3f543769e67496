#pragma once
#include "engine/graphics/Material.h"
#include "engine/graphics/SortingLayer.h"
#include "engine/objects/ObjectRef.h"

namespace Orbis {

class Camera;
class Renderer;
class SceneObject;

/// Vertex of canvases, particles and trails. All of it reaches the shader unchanged.
struct LayerVertex {
    Vector3 Position{0};
    PackedColour Colour{255};
    Vector4 Uv[4]{};
    Vector3 Normal{0};
    Vector4 Tangent{0};
    float Opacity = 1; // `paint.x`: what canvas groups leave of it
    float Kind = 0;    // `paint.y`: for shaders that draw several kinds of things
};
static_assert(sizeof(LayerVertex) == 116);

/// How a run takes part in clipping by shape. A shape is all that its shader doesn't discard.
enum class MaskStep : std::uint8_t {
    Draw, // shows where `MaskDepth` shapes are open; with depth 0 everywhere
    Open, // shows nothing; opens its shape within the `MaskDepth` shapes that are open
    Close // the same triangles and depth as for Open, after all that was inside
};

/// Consecutive triangles of a layer that share everything.
struct LayerRun {
    Ref<Material> Look;
    std::uint32_t FirstIndex = 0;
    std::uint32_t IndexCount = 0;
    Ref<Texture> MainTexture;                    // if set, stands in for the material's `_MainTex`
    Vector4 Clip{-1e6f, -1e6f, 1e6f, 1e6f};      // `_ClipRect`: left, bottom, right, top in the layer's own units
    Vector4 RoundClip{-1e6f, -1e6f, 1e6f, 1e6f}; // `_RoundClipRect`: clips too, and may have round corners
    float ClipRadius = 0;                        // `_ClipRadius`: of those corners; half the side gives a circle
    Vector2 Offset{0};                           // `_Offset`: moves the triangles, so that a list scrolls without new vertices
    MaskStep Mask = MaskStep::Draw;
    std::uint8_t MaskDepth = 0;

    bool IsClipped() const { return Clip != LayerRun().Clip || RoundClip != LayerRun().RoundClip; }
};

enum class LayerSpace {
    World,  // every camera that sees the holder's layer draws it
    Camera, // in the world too, but only `Viewer` draws it
    Overlay // after all cameras; `World` leads to screen pixels
};

/// Flat things: canvases, particles, trails, sprites. They are drawn after the opaque objects, from both sides, tested
/// against depth but never written to it, so that solid things can stand between two layers. The order is: sorting,
/// then from far to near, then `Sequence`.
/// A layer keeps its data and sends what changed when it is drawn; without a display that is never.
class DrawnLayer {
public:
    DrawnLayer() = default;
    DrawnLayer(const DrawnLayer&) = delete;
    DrawnLayer& operator=(const DrawnLayer&) = delete;
    ~DrawnLayer();

    /// A layer starts hidden. Showing it enters it in the running engine's picture.
    void SetShown(bool isShown);
    bool IsShown() const { return ShownBy != nullptr; }

    std::span<const LayerVertex> Vertices() const { return VertexData; }
    void SetVertices(std::span<const LayerVertex> vertices);
    /// Keeps the vertices that remain.
    void ResizeVertices(std::size_t count);
    /// To write in place, until the next change of size.
    std::span<LayerVertex> EditVertices(std::size_t first, std::size_t count);

    std::span<const std::uint32_t> Indices() const { return IndexData; }
    void SetIndices(std::span<const std::uint32_t> indices);
    /// Two triangles for each four vertices, which go around their quad. Costs nothing while there are enough already.
    void SetQuadIndices(std::size_t quadCount);

    std::vector<LayerRun> Runs;
    Matrix World{1};
    Orbis::Sorting Sorting;
    int Sequence = 0; // of layers that are equal otherwise the higher lies above; if this is equal too, the later shown
    LayerSpace Space = LayerSpace::World;
    ObjectRef<Camera> Viewer;
    /// Gives the layer number that cameras ask for and, in world space, the sorting group. Without one it lies on layer 0.
    ObjectRef<SceneObject> Holder;

    /// For the renderer: binds the vertices and indices, up to date.
    void Bind();

private:
    friend class Renderer;

    void CreateOnDevice();

    std::vector<LayerVertex> VertexData;
    std::vector<std::uint32_t> IndexData;
    Renderer* ShownBy = nullptr;
    std::size_t FirstChanged = 0;
    std::size_t EndOfChanged = 0;
    std::size_t SentVertexCount = 0;
    bool IndicesChanged = false;
    bool HasQuadIndices = false;
    GpuName Array{GpuName::Kind::VertexArray};
    GpuName VertexBuffer{GpuName::Kind::Buffer};
    GpuName IndexBuffer{GpuName::Kind::Buffer};
};

} // namespace Orbis

#pragma once
#include "engine/graphics/DrawList.h"
#include "engine/graphics/Framebuffer.h"
#include "engine/graphics/Lighting.h"
#include "engine/graphics/ShaderText.h"
#include "engine/graphics/ShadowMap.h"

#include <optional>

namespace Orbis {

class ShaderProgram;

/// From where a picture is seen, and on what ground.
struct Viewpoint {
    Matrix View{1};
    Matrix Projection{1};
    std::optional<Colour> Background; // none keeps what the surface shows
    bool HasSky = false;
    bool SavesOnDistance = false; // see Camera
};

/// What the device was given.
struct DrawCounts {
    int Draws = 0;
    int Triangles = 0;
};

/// Draws lists: shadows, opaque objects, sky, marks on the ground, then all that is transparent.
/// Every method needs the context. Once warm it allocates nothing.
class Painter {
public:
    Painter();
    ~Painter();

    void Draw(const DrawList& list, const Viewpoint& viewpoint, const Lighting& lighting, Surface surface);
    /// Draws the list out of sight, so that nothing in it needs a long frame when it first shows: the device compiles its
    /// programs, also for solid things that may fade, and gets its meshes and textures.
    void Rehearse(const DrawList& list, Surface surface);
    /// The list's layers over what the surface shows, in its pixels.
    void DrawOverlay(const DrawList& list, Surface surface);
    /// A quad over the whole surface for each pass of the material. Its uv0 and its x and y go from 0 to 1.
    void Cover(Surface surface, Texture& source, Material& material);
    static void Clear(Surface surface, Colour colour);

    MaterialValues Keywords;  // on for all that this painter draws
    int ShadowSize = 1024;    // 0: no shadows
    float UnseenError = 0.6f; // in pixels: how far plainer versions of meshes may stray, at full detail
    DrawCounts Counts;        // add up until somebody resets them

private:
    struct FrameBlock;
    struct Instance {
        Vector4 Rows[3];
        Orbis::Tints Tints;
    };
    /// An object with what choosing and ordering ask of it.
    struct Candidate {
        const DrawnObject* Object;
        MeshShape* Shape;
        MeshShape::Version Version;
        Material* Look;
        float ErrorPerPixel; // in the mesh's own units
        float Reach;
        DrawQueue Queue;
        bool IsMirrored;
        bool CastsShadow;

        auto Kind() const { return std::tuple(Look, Shape, Version.First, IsMirrored); }
    };
    /// What a picture can show.
    struct Sight {
        Vector3 Eye;
        float Range;     // without an end unless the picture saves on distance
        Vector4 ToPixel; // gives the width of a pixel at a place
    };
    /// A run of `Chosen`.
    struct Choice {
        std::size_t First = 0;
        std::size_t End = 0;
    };
    /// Chosen objects of one kind.
    struct Group {
        std::size_t First;
        std::size_t Count;
        float Depth;     // where the nearest of them ends
        float LookDepth; // the least of all groups with its material
    };
    struct TransparentItem {
        Orbis::Sorting Sorting;
        float Nearness;
        int Sequence;
        std::size_t Listed; // its place among the list's objects, and beyond them its layers
        std::size_t Index;  // of an object in Chosen
    };

    void Begin();
    void Send(const FrameBlock& block);
    void Survey(const DrawList& list, const Sight& sight);
    template <class Wanted>
    Choice Choose(const Matrix& viewProjection, Wanted wanted);
    Choice ChooseCasters(const Matrix& sunView, float texel);
    void SendInstances();
    const ShaderProgram* Use(const Material& material, int pass = 0);
    void DrawInstances(std::size_t first, std::size_t count);
    void PointAtInstances(std::size_t first);
    void FormGroups(Choice choice, const Matrix& viewProjection);
    void DrawTogether(Choice choice, const Matrix& viewProjection);
    void DrawShadows(Choice casters, const Matrix& sunView);
    void DrawSky();
    void DrawTransparent(Choice choice, const DrawList& list, const Matrix& view);
    void DrawLayer(DrawnLayer& layer);
    void DrawQuad(const Material& look, int pass, Texture& source);

    Material Caster{"ShadowCaster"};
    Material Sky{"Sky"};
    Texture White{Picture(1, 1, PackedColour(255))};
    DrawnLayer Quad;
    ShadowMap Shadows;
    GpuName BlockBuffer{GpuName::Kind::Buffer};
    GpuName InstanceBuffer{GpuName::Kind::Buffer};
    GpuName NoVertices{GpuName::Kind::VertexArray};
    std::vector<std::size_t> Order; // of the candidates, in the list that was drawn last
    std::vector<Candidate> Candidates;
    std::vector<Candidate> Chosen; // for each pass of a picture a run; the instances stand in the same order
    std::vector<Group> Groups;
    std::vector<Instance> Instances;
    std::vector<TransparentItem> TransparentItems;
};

} // namespace Orbis

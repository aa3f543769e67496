#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/base/Colour.h"
#include "engine/canvas/CanvasPart.h"
#include "engine/canvas/QuadKind.h"

namespace Orbis {

class CanvasMesh;
class Material;
class MeshWriter;
class Texture;

/// Something drawn on a canvas, over its parent and its earlier siblings; several on one object lie in the order of the
/// components. By itself it fills its rectangle with its colour.
class Graphic : public CanvasPart {
public:
    static void Describe(TypeBuilder<Graphic>& type);
    ~Graphic() override;

    Colour GetColour() const { return OwnColour; }
    void SetColour(Colour colour) { SetForVertices(OwnColour, colour); }
    void SetAlpha(float alpha) { SetColour(OwnColour.WithAlpha(alpha)); }

    /// Multiplies the colours of the finished vertices, for a widget's states. Not saved.
    Colour Tint() const { return StateTint; }
    void SetTint(Colour tint) { SetForVertices(StateTint, tint); }

    /// Null is the common material, which draws boxes, letters and pictures, each kind in runs of its own.
    /// Others include "Layer.glsl".
    Ref<Material> GetMaterial() const;
    void SetMaterial(Ref<Material> material);
    /// What the material gets as `_MainTex`, or null.
    virtual Ref<Texture> MainTexture() const;

    /// Whether touches meet it, on a canvas with a Raycaster.
    bool RaycastTarget = true;
    /// Narrows what touches meet; negative values widen it.
    Edges RaycastPadding;

    /// Whether the masks above cut it.
    bool IsMaskable() const { return Maskable; }
    void SetMaskable(bool isMaskable);

    /// Gives the rectangle the size that the graphic has by nature, if it has one.
    virtual void SetNativeSize() {}
    /// The product of the canvas groups here and above.
    float InheritedAlpha() const;

    /// Adds its quads. Asked after MarkVertices and when the size changes, once a frame at most.
    virtual void WriteMesh(MeshWriter& mesh);

    void MarkVertices();
    /// The material or the main texture is another.
    void MarkMaterial();
    void MarkAll();

protected:
    void OnMembersChanged() override;
    void OnEnabled() override;
    void OnDisabled() override;

    /// Writes a member that the mesh reads.
    template <class T>
    void SetForVertices(T& member, const T& value)
    {
        if (member == value)
            return;
        member = value;
        MarkVertices();
    }

    /// Draws the anchors together, as a native size needs.
    void SetFixedSize(Vector2 size);

private:
    friend class CanvasMesh;
    friend class CanvasRuns;
    friend class CanvasPainter;
    friend class Rectangle;

    /// Its place in a canvas's mesh, kept while it is hidden.
    struct MeshSlot {
        CanvasMesh* Mesh = nullptr;
        std::uint32_t Tenant = 0; // its number there
        std::uint32_t FirstQuad = 0;
        std::uint32_t QuadCount = 0;
        std::uint32_t QuadRoom = 0;
        std::uint32_t Run = 0;
        Ref<Material> Look; // as they were when it was written
        Ref<Texture> Picture;
        QuadKind Kind = QuadKind::Mixed; // of all its quads
        Rect Area;
        Rect Bounds;
        Rect Ordered;          // its bounds when the runs were made
        Rect Leapt;            // covers the runs that are drawn after it though they come before it
        bool IsPinned = false; // no move can change its run
    };

    Colour OwnColour;
    Colour StateTint;
    AssetRef<Material> OwnMaterial;
    bool Maskable = true;

    bool IsStale = true;
    bool IsListed = false; // with the painter, to be written
    MeshSlot Slot;
};

} // namespace Orbis

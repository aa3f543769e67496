#pragma once
#include "engine/base/Rect.h"
#include "engine/canvas/QuadKind.h"
#include "engine/graphics/DrawnLayer.h"

namespace Orbis {

class Graphic;
class Rectangle;

/// Packs the graphics of a canvas into as few draws as their order allows: one joins an earlier run of its kind if nothing
/// that it overlaps lies between them.
class CanvasRuns {
public:
    struct Materials {
        static Materials Make();

        Ref<Material> Common;
        Ref<Material> Cutter;                // the common one as it opens a shape
        std::vector<Ref<Material>> ForKinds; // the common one for runs of each kind
    };

    /// Writes the layer's indices and runs.
    void Make(const Rectangle& top, const Materials& materials, DrawnLayer& layer);
    /// Writes the runs' clips and offsets, which is all that scrolling changes.
    void Place(DrawnLayer& layer);

    /// Whether a graphic has moved so that its run no longer draws it in the right order.
    bool IsOutOfPlace(const Graphic& graphic) const;

private:
    /// Carriers and clips name each other by their numbers; 0 is none.
    struct Carrier {
        const Rectangle* Moving = nullptr;
        std::size_t Outer = 0;
        Vector2 Shift{0}; // with that of the outer ones
    };

    /// What the masks above leave open.
    struct Clip {
        std::size_t Outer = 0;
        std::size_t Carrier = 0;
        Rect Opening;                   // its own, not yet carried
        std::optional<float> OwnRadius; // of a mask that the shader can round
        Rect Area;
        Rect Rounded;
        float Radius = 0;
    };

    /// What a graphic stands in.
    struct Surroundings {
        std::size_t Clip = 0;
        std::uint8_t Shapes = 0; // that are open
        std::size_t Carrier = 0; // the innermost
        Rect Reach;              // whatever moves inside a mask stays within this
        bool operator==(const Surroundings&) const = default;
    };

    struct Batch {
        Material* Look = nullptr;
        Texture* Picture = nullptr;
        QuadKind Kind = QuadKind::Mixed;
        Surroundings In;
        MaskStep Step = MaskStep::Draw;
        Rect Bounds;
        bool IsLeapt = false; // a later graphic is drawn before this
        std::vector<const Graphic*> Members;
    };

    void Gather(const Rectangle& place, Surroundings in);
    void GatherMasked(const Rectangle& place, Surroundings in);
    void GatherChildren(const Rectangle& place, const Surroundings& in);
    void Add(Graphic& graphic, Surroundings in);
    void AddShapeStep(const Graphic& shape, const Surroundings& in, MaskStep step);
    std::size_t FindBatch(const Graphic& graphic, const Surroundings& in, const Rect& bounds) const;
    Batch& StartBatch(const Graphic& graphic, const Surroundings& in, const Rect& bounds);
    void Place(Clip& clip) const;
    static std::optional<float> SmoothRadius(const Rectangle& place, const Graphic& shape);
    static bool HasShapeMaskBelow(const Rectangle& place);

    std::vector<Carrier> Carriers;
    std::vector<Clip> Clips;
    std::vector<Batch> Batches; // more than are in use, for their lists' memory
    std::size_t BatchCount = 0;
    std::vector<std::uint32_t> Indices;
};

} // namespace Orbis

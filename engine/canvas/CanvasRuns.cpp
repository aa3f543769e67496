/*
 * Turns the rectangles that share a mesh into runs of indices, and gives the runs their clips and
 * offsets. `Make` walks the tree in drawing order, notes carriers and clips, sorts the graphics
 * into batches and writes one run for each. `Place` must follow, as it fills in clips and offsets,
 * and it is enough alone after scrolling. Carriers and clips stand in lists in which an outer one
 * comes before its inner ones.
 */
#include "engine/canvas/CanvasRuns.h"

#include "engine/canvas/Box.h"
#include "engine/canvas/CanvasMesh.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/Rectangle.h"

namespace Orbis {

namespace {

constexpr Rect Everywhere{-1e6f, -1e6f, 1e6f, 1e6f};
// The edges are reversed, so it is the empty start to which `Joined` adds rectangles.
constexpr Rect Nowhere{1e9f, 1e9f, -1e9f, -1e9f};

/// How many runs a graphic may leap back over. More would find little, and cost on every change of the order.
constexpr std::size_t LongestLeap = 8;

Vector4 ToVector(const Rect& area)
{
    return {area.Left, area.Bottom, area.Right, area.Top};
}

} // namespace

CanvasRuns::Materials CanvasRuns::Materials::Make()
{
    const auto make = [] { return MakeRef<Material>("Canvas"); };
    Materials made{.Common = make(), .Cutter = make()};
    made.Cutter->SetFloat("_Cutoff", 0.5f);
    // `Make` picks from this list by the number of the kind, so the keywords must keep the order
    // of `QuadKind`. The places left over, `Mixed` among them, get the common material.
    for (const char* const keyword : {"_PICTURES", "_FLATS", "_PLAIN_BOXES", "_BOXES", "_GLYPHS"})
        made.ForKinds.emplace_back(make())->SetKeyword(keyword, true);
    made.ForKinds.resize(std::size_t(QuadKind::Mixed) + 1, made.Common);
    return made;
}

bool CanvasRuns::IsOutOfPlace(const Graphic& graphic) const
{
    const Graphic::MeshSlot& slot = graphic.Slot;
    // A pinned graphic was ordered by the whole reach in which it may move, so moving cannot spoil
    // its order.
    if (slot.IsPinned || slot.Run >= BatchCount)
        return false;
    // Either it now touches a run that it leapt over, or it has left the bounds by which later
    // graphics leapt over its own run. Ordered at 0 to 10 and moved to 5 to 15, it joins to 0 to
    // 15 and is out of place; shrunk to 2 to 8 it is not.
    return slot.Leapt.Overlaps(slot.Bounds) || (Batches[slot.Run].IsLeapt && slot.Ordered.Joined(slot.Bounds) != slot.Ordered);
}

void CanvasRuns::Make(const Rectangle& top, const Materials& materials, DrawnLayer& layer)
{
    Carriers.assign(1, {});
    Clips.assign(1, {.Area = Everywhere, .Rounded = Everywhere});
    BatchCount = 0;
    Gather(top, {});

    Indices.clear();
    layer.Runs.clear();
    for (const Batch& batch : std::span(Batches).first(BatchCount)) {
        LayerRun& run = layer.Runs.emplace_back();
        // A look of the graphic's own goes before the shared materials, even for the steps that
        // open and close a shape.
        run.Look = batch.Look             ? Ref<Material>(batch.Look)
            : batch.Step == MaskStep::Draw ? materials.ForKinds[std::size_t(batch.Kind)]
                                           : materials.Cutter;
        run.MainTexture = Ref<Texture>(batch.Picture);
        run.Mask = batch.Step;
        run.MaskDepth = batch.In.Shapes;
        run.FirstIndex = std::uint32_t(Indices.size());
        // Each quad has four vertices and takes six indices: quad 2 gives 8, 9, 10, 10, 11, 8. The
        // whole room is covered, so quads written anew within it need no new indices.
        for (const Graphic* const graphic : batch.Members) {
            const std::uint32_t first = graphic->Slot.FirstQuad * 4;
            for (std::uint32_t vertex = first; vertex < first + graphic->Slot.QuadRoom * 4; vertex += 4)
                Indices.insert(Indices.end(), {vertex, vertex + 1, vertex + 2, vertex + 2, vertex + 3, vertex});
        }
        run.IndexCount = std::uint32_t(Indices.size()) - run.FirstIndex;
    }
    layer.SetIndices(Indices);
}

void CanvasRuns::Gather(const Rectangle& place, Surroundings in)
{
    if (place.Drawn.IsCarrier) {
        // The shift includes the outer carriers', because a child's transform is built on a
        // parent's that leaves the parent's shift out.
        Carriers.push_back({&place, in.Carrier, Carriers[in.Carrier].Shift + place.Drawn.Shift});
        in.Carrier = Carriers.size() - 1;
    }
    if (place.OwnMask)
        return GatherMasked(place, in);
    for (Graphic* const graphic : place.Graphics)
        Add(*graphic, in);
    GatherChildren(place, in);
}

void CanvasRuns::GatherChildren(const Rectangle& place, const Surroundings& in)
{
    place.EachChild([&](const Rectangle& child) {
        if (child.Drawn.Mesh == place.Drawn.Mesh)
            Gather(child, in);
    });
}

void CanvasRuns::GatherMasked(const Rectangle& place, Surroundings in)
{
    const Graphic* const shape = place.OwnMask->Shape();
    // The rectangle's own graphics keep the outer surroundings, so its mask does not clip them.
    for (Graphic* const graphic : place.Graphics)
        if (graphic != shape || place.OwnMask->ShowsShape())
            Add(*graphic, in);

    Clip clip{.Outer = in.Clip, .Carrier = in.Carrier, .OwnRadius = shape ? SmoothRadius(place, *shape) : std::nullopt};
    clip.Opening = shape && !clip.OwnRadius ? shape->Slot.Bounds : place.Drawn.ToCanvas.Apply(place.OwnMask->Opening());
    Place(clip);
    // Only the outermost mask sets the reach. Inner ones may be carried along, but what they show
    // stays within it.
    if (in.Clip == 0)
        in.Reach = clip.Area;
    in.Clip = Clips.size();
    Clips.push_back(clip);
    // A clip rectangle, rounded or not, is enough here, and no shape has to be opened.
    if (!shape || clip.OwnRadius)
        return GatherChildren(place, in);

    // The shape opens and closes at the outer depth, with the contents one deeper. Both steps take
    // up the whole reach, so a graphic within it cannot leap over them.
    AddShapeStep(*shape, in, MaskStep::Open);
    Surroundings inside = in;
    inside.Shapes++;
    GatherChildren(place, inside);
    AddShapeStep(*shape, in, MaskStep::Close);
}

/// The shader rounds one upright rectangle a run. The innermost mask gets it: small circles show jagged edges most.
std::optional<float> CanvasRuns::SmoothRadius(const Rectangle& place, const Graphic& shape)
{
    const auto* const box = dynamic_cast<const Box*>(&shape);
    const Affine& to = place.Drawn.ToCanvas;
    // The box must be upright and scaled alike on both axes, or its corners would not be circles
    // in canvas space. Mirroring is allowed.
    if (!box || to.X.y != 0 || to.Y.x != 0 || std::abs(to.X.x) != std::abs(to.Y.y))
        return std::nullopt;
    const Vector4 radii = box->Look().Radii;
    if (radii != Vector4(radii.x) || HasShapeMaskBelow(place))
        return std::nullopt;
    // The radius is held to half the shorter side and then scaled: a box of 100 by 40 with radius
    // 30 at scale 2 gets 20 * 2 = 40. The inner `max` keeps the upper limit from falling below the
    // lower one.
    return std::clamp(radii.x, 0.f, std::max(std::min(place.Size().x, place.Size().y) / 2, 0.f)) * std::abs(to.X.x);
}

bool CanvasRuns::HasShapeMaskBelow(const Rectangle& place)
{
    bool found = false;
    place.EachChild(
        [&](const Rectangle& child) { found = found || (child.OwnMask && child.OwnMask->Shape()) || HasShapeMaskBelow(child); });
    return found;
}

void CanvasRuns::Add(Graphic& graphic, Surroundings in)
{
    Graphic::MeshSlot& slot = graphic.Slot;
    if (slot.QuadRoom == 0)
        return;
    // Clips and open shapes fall away, but the carrier still moves the graphic, and without a mask
    // nothing bounds where to.
    if (!graphic.IsMaskable())
        in = {.Carrier = in.Carrier, .Reach = in.Carrier != 0 ? Everywhere : Rect{}};
    slot.IsPinned = in.Clip != 0 || in.Carrier != 0;
    // Runs with an offset move without being ordered again, so a pinned graphic claims all the
    // room that it may come to cover.
    const Rect bounds = slot.IsPinned ? in.Reach : slot.Bounds;

    const std::size_t home = FindBatch(graphic, in, bounds);
    Batch& batch = home < BatchCount ? Batches[home] : StartBatch(graphic, in, bounds);
    // A batch begun without a picture takes that of the first member that has one.
    if (slot.Picture)
        batch.Picture = slot.Picture.Get();
    batch.Bounds = batch.Bounds.Joined(bounds);
    batch.Members.push_back(&graphic);

    slot.Run = std::uint32_t(home);
    slot.Ordered = slot.Bounds;
    slot.Leapt = Nowhere;
    // Every later batch has been leapt over. Both sides note it, so that `IsOutOfPlace` can notice
    // a move of either.
    for (std::size_t later = home + 1; later < BatchCount; later++) {
        Batches[later].IsLeapt = true;
        slot.Leapt = slot.Leapt.Joined(Batches[later].Bounds);
    }
}

void CanvasRuns::AddShapeStep(const Graphic& shape, const Surroundings& in, MaskStep step)
{
    Batch& batch = StartBatch(shape, in, in.Reach);
    batch.Step = step;
    batch.Members.push_back(&shape);
}

/// The number of the batch that a graphic can join, or the count of batches.
std::size_t CanvasRuns::FindBatch(const Graphic& graphic, const Surroundings& in, const Rect& bounds) const
{
    const Material* const look = graphic.Slot.Look.Get();
    const Texture* const picture = graphic.Slot.Picture.Get();
    // With 20 batches it tries 19 down to 12.
    for (std::size_t i = BatchCount; i-- > 0 && i + LongestLeap >= BatchCount;) {
        const Batch& batch = Batches[i];
        // The common shader knows which of its quads read the texture.
        const bool sharesPicture = batch.Picture == picture || (!look && (!picture || !batch.Picture));
        const bool isAlike = batch.Look == look && batch.Kind == graphic.Slot.Kind;
        // Joining is tested before overlap: members of one run are drawn in the order they were
        // added, so they may overlap. Only going further back needs free room.
        if (batch.Step == MaskStep::Draw && isAlike && sharesPicture && batch.In == in)
            return i;
        if (batch.Bounds.Overlaps(bounds))
            break;
    }
    return BatchCount;
}

CanvasRuns::Batch& CanvasRuns::StartBatch(const Graphic& graphic, const Surroundings& in, const Rect& bounds)
{
    if (BatchCount == Batches.size())
        Batches.emplace_back();
    Batch& batch = Batches[BatchCount++];
    batch.Members.clear();
    // The member list is moved out and back in, which keeps its memory while everything else is
    // reset.
    batch = {.Look = graphic.Slot.Look.Get(),
        .Picture = graphic.Slot.Picture.Get(),
        .Kind = graphic.Slot.Kind,
        .In = in,
        .Bounds = bounds,
        .Members = std::move(batch.Members)};
    return batch;
}

void CanvasRuns::Place(Clip& clip) const
{
    const Rect own = Rect::At(clip.Opening.Corner() + Carriers[clip.Carrier].Shift, clip.Opening.Size());
    const Clip& outer = Clips[clip.Outer];
    clip.Area = own.Cut(outer.Area);
    // A mask that is not rounded itself passes on the rounding of the one around it.
    clip.Rounded = clip.OwnRadius ? own : outer.Rounded;
    clip.Radius = clip.OwnRadius.value_or(outer.Radius);
}

void CanvasRuns::Place(DrawnLayer& layer)
{
    // Carriers go before clips, and both in ascending order, so that each one reads an outer value
    // that is already up to date.
    for (Carrier& carrier : std::span(Carriers).subspan(1))
        carrier.Shift = Carriers[carrier.Outer].Shift + carrier.Moving->Drawn.Shift;
    for (Clip& clip : std::span(Clips).subspan(1))
        Place(clip);
    for (std::size_t i = 0; i < BatchCount; i++) {
        const Clip& clip = Clips[Batches[i].In.Clip];
        // Runs and batches match by number, so the layer must be the one that `Make` last filled.
        LayerRun& run = layer.Runs[i];
        run.Clip = ToVector(clip.Area);
        run.RoundClip = ToVector(clip.Rounded);
        run.ClipRadius = clip.Radius;
        run.Offset = Carriers[Batches[i].In.Carrier].Shift;
    }
}

} // namespace Orbis

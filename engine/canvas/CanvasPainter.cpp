/*
 * Turns marks on rectangles and graphics into changes of the canvases' vertices. A run first
 * settles the moved rectangles, parents before children, passing mesh, transform and opacity down
 * the tree; a graphic whose area and mesh still fit is placed again, any other goes on the stale
 * list. The stale ones then write their quads through one shared writer. Both lists hold
 * references that are tested before use, and a flag on each object keeps it from being listed
 * twice.
 */
#include "engine/canvas/CanvasPainter.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasMesh.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Rectangle.h"

namespace Orbis {

static float LargestDifference(const Rect& first, const Rect& second)
{
    return std::max({std::abs(first.Left - second.Left), std::abs(first.Bottom - second.Bottom),
        std::abs(first.Right - second.Right), std::abs(first.Top - second.Top)});
}

void CanvasPainter::MarkMoved(Rectangle& place)
{
    // Settling clears the flag but leaves the entry in the list, so `Run` tests the flag again and
    // skips what a parent has already settled.
    if (!std::exchange(place.Drawn.IsMoved, true))
        Moved.emplace_back(place);
}

void CanvasPainter::MarkStale(Graphic& graphic)
{
    // Stale and listed are separate states: a hidden graphic stays stale without being listed, and
    // one marked again after it was written in this run is kept for the next.
    graphic.IsStale = true;
    if (!std::exchange(graphic.IsListed, true))
        Stale.emplace_back(graphic);
}

void CanvasPainter::Run()
{
    // A single entry has no other entry to wait for, so the climb through its ancestors is saved.
    for (const ObjectRef<Rectangle>& place : Moved)
        if (place && place->Drawn.IsMoved)
            Moved.size() == 1 ? Settle(*place, false) : SettleFromAbove(*place);
    Moved.clear();
    // A graphic may mark others as it writes. One that is done stays listed until all are, so none is written twice.
    for (std::size_t i = 0; i < Stale.size(); i++)
        if (const ObjectRef<Graphic> graphic = Stale[i])
            Write(*graphic);
    for (const ObjectRef<Graphic>& graphic : Stale)
        if (graphic)
            graphic->IsListed = graphic->IsStale && graphic->RunningPlace() && graphic->Slot.Mesh;
    std::erase_if(Stale, [](const ObjectRef<Graphic>& graphic) { return !graphic || !graphic->IsListed; });
}

/// Ancestors first: they bring their children up to date in one go.
void CanvasPainter::SettleFromAbove(Rectangle& place)
{
    if (Rectangle* const above = place.Above())
        SettleFromAbove(*above);
    // The mark is still set if the ancestors found nothing changed, since they then stop before
    // their children.
    if (place.Drawn.IsMoved)
        Settle(place, false);
}

/// `above` is null unless it is on a canvas.
void CanvasPainter::FindMesh(Rectangle& place, const Rectangle* above)
{
    Rectangle::DrawnNotes& drawn = place.Drawn;
    Canvas* const canvas = place.OwnCanvas;
    // A canvas below another one gets a mesh of its own only if it overrides the sorting.
    const bool sortsItself = canvas && (above ? canvas->OverridesSorting() : canvas->IsRoot());
    if (sortsItself && !canvas->Mesh)
        canvas->Mesh = MakeRef<CanvasMesh>();
    else if (canvas && !sortsItself)
        canvas->ReleaseMesh();

    // A disabled inner canvas leaves its rectangle without a mesh, and the children, finding none
    // above, get none either.
    const bool isHidden = canvas && !canvas->IsEnabled() && !sortsItself;
    place.MarkOrder(); // of the mesh that it leaves, and then of the one that it joins
    drawn.Mesh = sortsItself ? canvas->Mesh : above && !isHidden ? above->Drawn.Mesh : nullptr;
    place.MarkOrder();
    // The parent's runs leave out children of another mesh, so they must be gathered anew.
    if (above && above->Drawn.Mesh != drawn.Mesh)
        above->Drawn.Mesh->MarkOrder();

    drawn.IsMasked = above && !sortsItself && (above->Drawn.IsMasked || above->OwnMask);
    drawn.IsCarrier = place.Carries && drawn.IsMasked;
    drawn.IsPixelPerfect = (above && above->Drawn.IsPixelPerfect) || (canvas && canvas->IsPixelPerfect());
    // The vertices are about to be placed with the full transform, so the carrier's offset starts
    // again from zero.
    drawn.Shift = Vector2(0);
}

void CanvasPainter::Settle(Rectangle& place, bool isWoken)
{
    Rectangle::DrawnNotes& drawn = place.Drawn;
    drawn.IsMoved = false;
    if (!place.Home)
        return;
    Settled++;
    const Rectangle* above = place.Above();
    // A parent without a mesh counts as none, which lets `FindMesh` read the parent's mesh without
    // a test.
    if (above && !above->Drawn.Mesh)
        above = nullptr;
    isWoken |= std::exchange(drawn.IsWoken, false);
    if (isWoken)
        FindMesh(place, above);
    else if (!drawn.Mesh)
        return;

    Affine toCanvas = above ? above->Drawn.ToCanvas * place.NudgedToParent() : Affine{};
    // A carrier that only slides keeps the transform its vertices were made with, and the run's
    // offset does the rest. Placed at y 0 and scrolled to 30, then 50, it has shifts of 30 and 50,
    // both measured from 0. `isMoved` stays false, so the children are not visited. A turn or a
    // new scale drops the shift and moves the vertices.
    if (drawn.IsCarrier && !isWoken) {
        const bool slides = toCanvas.X == drawn.ToCanvas.X && toCanvas.Y == drawn.ToCanvas.Y;
        drawn.Shift = slides ? toCanvas.Origin - drawn.ToCanvas.Origin : Vector2(0);
        if (slides)
            toCanvas = drawn.ToCanvas;
        drawn.Mesh->MarkRuns();
    }
    const CanvasGroup* const group = place.OwnGroup;
    const float inherited = above && !(group && group->IgnoresParentGroups()) ? above->Drawn.Opacity : 1;
    const float opacity = group ? inherited * group->Alpha() : inherited;
    const Rect area = drawn.IsPixelPerfect ? place.PixelAdjustedArea() : place.Area();
    const bool isResized = LargestDifference(area, drawn.Area) > Rectangle::Noise;
    const bool isMoved = toCanvas != drawn.ToCanvas;
    // Children with changes of their own carry their own marks, so the walk can end here.
    if (!isWoken && !isResized && !isMoved && opacity == drawn.Opacity)
        return;

    drawn.ToCanvas = toCanvas;
    drawn.Opacity = opacity;
    // The old area stays while the difference is within the noise, so that small changes add up
    // against it instead of slipping by one at a time.
    if (isResized)
        drawn.Area = area;
    // The mask's opening is worked out when runs are made, not when they are placed.
    if (place.OwnMask && (isMoved || isResized))
        place.MarkOrder();
    if (drawn.Mesh)
        for (Graphic* const graphic : place.Graphics)
            SettleGraphic(*graphic, place);
    place.EachChild([&](Rectangle& child) { Settle(child, isWoken); });
}

void CanvasPainter::SettleGraphic(Graphic& graphic, const Rectangle& place)
{
    const Rectangle::DrawnNotes& drawn = place.Drawn;
    // Areas can be compared exactly, because the noted one changes only beyond the noise.
    if (graphic.IsStale || graphic.Slot.Mesh != drawn.Mesh.Get() || graphic.Slot.Area != drawn.Area)
        MarkStale(graphic);
    else
        drawn.Mesh->Place(graphic, drawn.ToCanvas, drawn.Opacity);
}

void CanvasPainter::Write(Graphic& graphic)
{
    Rectangle* const place = graphic.RunningPlace();
    if (!place || !place->Drawn.Mesh) {
        // It stays stale, and comes back to the list when it is shown.
        if (graphic.Slot.Mesh)
            graphic.Slot.Mesh->Evict(graphic);
        return;
    }
    Written++;
    const Rectangle::DrawnNotes& drawn = place->Drawn;
    Writer.Begin(drawn.Area);
    Guard([&] { graphic.WriteMesh(Writer); });
    if (const Colour tint = graphic.Tint(); tint != Colour::White())
        for (LayerVertex& vertex : Writer.Vertices())
            MeshWriter::Tint(vertex, tint);
    drawn.Mesh->Write(graphic, Writer.Vertices());
    drawn.Mesh->Place(graphic, drawn.ToCanvas, drawn.Opacity);
    // `SettleGraphic` compares this with the rectangle's area to see whether the quads still fit.
    graphic.Slot.Area = drawn.Area;
    graphic.IsStale = false;
    // The graphic may be the mask's shape, whose bounds set the opening.
    if (place->OwnMask)
        place->MarkOrder();
}

} // namespace Orbis

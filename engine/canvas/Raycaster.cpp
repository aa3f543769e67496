/*
 * Finds the graphic that a touch at a screen point meets first. TopmostAt goes through the
 * canvases that sort for themselves and keeps the highest one with a hit, while Search walks down
 * a canvas's tree, turning the point into each child's space. What the ancestors decide about
 * raycasters, groups and masks travels down by value in Way, so siblings don't affect each other.
 */
#include "engine/canvas/Raycaster.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Camera.h"

#include <ranges>

namespace Orbis {

namespace {

/// How high a canvas lies, in the renderer's order.
struct Height {
    bool IsOverlay = false;
    int CameraOrder = 0;
    Orbis::Sorting Sorting;
    float Nearness = 0;
    int Sequence = 0;

    // Compares the fields in the order they are declared, so moving one changes which canvas wins.
    auto operator<=>(const Height&) const = default;
};

} // namespace

/// What a touch has passed on its way down the tree.
struct Raycaster::Way {
    bool IsTouchable = false;
    bool Blocks = true;
    bool IsCutOff = false;
};

void Raycaster::Describe(TypeBuilder<Raycaster>& type)
{
    type.Name("Orbis.Raycaster");
    type.Base<Component>();
}
LIST_TYPE(Raycaster);

bool Raycaster::IsTouchable(const Rectangle& place)
{
    // Tests the middle only: a rectangle covered there counts as untouchable even if its edges are
    // free.
    const CanvasHit hit = TopmostAt(place.LocalToScreen(place.Area().Middle()));
    return hit && place.Owner().Holds(*hit.Object);
}

CanvasHit Raycaster::TopmostAt(Vector2 screenPoint)
{
    CanvasSystem& system = CanvasSystem::Current();
    system.Rank();
    CanvasHit hit;
    Height best;
    for (const Canvas* const canvas : system.Canvases) {
        // A canvas that sorts with another is reached by the search through that other one.
        if (!canvas->IsAlive() || !canvas->IsShown() || &canvas->Sorter() != canvas)
            continue;
        const ObjectRef<Camera> camera = canvas->EventCamera();
        Height height{.IsOverlay = canvas->IsOverlay(), .Sorting = canvas->EffectiveSorting(), .Sequence = canvas->Sequence};
        if (!height.IsOverlay) {
            // A camera with a Target draws into that instead of the screen, so its canvases can't
            // be touched here.
            const bool isOnScreen
                = camera && camera->IsRunning() && !camera->Target && camera->Layers.Has(canvas->Root().Owner().Layer);
            if (!isOnScreen)
                continue;
            height.CameraOrder = camera->Order;
            const bool isInWorld = canvas->Mode() == CanvasMode::World;
            // Negated so that nearer is greater: a distance of 5 gives -5 and beats -10.
            height.Nearness = isInWorld ? -camera->WorldToScreen(canvas->Root().Owner().Position()).z : -canvas->PlaneDistance();
        }
        const Rectangle& place = canvas->Place();
        // Lower canvases are skipped only once something was hit, so a high canvas without a
        // target leaves those beneath it reachable.
        const auto point = hit && height < best ? std::nullopt : place.ScreenToLocal(screenPoint);
        if (Graphic* const target = point ? Search(place, *point, {.Blocks = BlocksFromAbove(place)}) : nullptr) {
            hit = {target, target->Owner(), camera};
            best = height;
        }
    }
    return hit;
}

bool Raycaster::BlocksFromAbove(const Rectangle& place)
{
    // The nearest group that blocks nothing or ignores its parents settles it; a group that merely
    // blocks leaves the question to those above.
    for (const Rectangle* above = place.Above(); above; above = above->Above())
        if (const CanvasGroup* const group = above->OwnGroup; group && (!group->BlocksRaycasts() || group->IgnoresParentGroups()))
            return group->BlocksRaycasts();
    return true;
}

/// From the top of the drawing down. The point is in the rectangle's space.
Graphic* Raycaster::Search(const Rectangle& place, Vector2 point, Way way)
{
    // Every canvas decides anew, so a nested one without a running raycaster is deaf even inside
    // one that listens.
    if (place.OwnCanvas) {
        const ObjectRef<Raycaster> raycaster = place.Owner().Find<Raycaster>();
        way.IsTouchable = raycaster && raycaster->IsRunning();
    }
    if (const CanvasGroup* const group = place.OwnGroup)
        way.Blocks = group->BlocksRaycasts() && (way.Blocks || group->IgnoresParentGroups());

    // A copy, as a mask cuts what lies below its object but not the object's own graphics.
    Way down = way;
    down.IsCutOff |= place.OwnMask && !place.OwnMask->LetsThrough(point);
    // Later children are drawn over earlier ones, and children over their parent, so the search
    // runs the other way round.
    for (const auto& object : place.Owner().ChildrenInPlace() | std::views::reverse) {
        const Rectangle* const child = Rectangle::Of(*object);
        if (!child || !child->Home)
            continue;
        // One with its own sorting gets its turn in TopmostAt, where its height counts.
        if (const Canvas* const canvas = child->OwnCanvas; canvas && (canvas->OverridesSorting() || !canvas->IsEnabled()))
            continue;
        const auto inChild = child->ToParent().Undo(point);
        if (Graphic* const target = inChild ? Search(*child, *inChild, down) : nullptr)
            return target;
    }

    // Stands after the children, since a group that ignores its parents or a nested canvas may be
    // touchable even where this rectangle isn't.
    if (!way.IsTouchable || !way.Blocks)
        return nullptr;
    for (Graphic* const graphic : place.Graphics | std::views::reverse) {
        const bool isCutOff = way.IsCutOff && graphic->IsMaskable();
        // Positive padding shrinks the area that takes touches: 10 on the left of a rectangle
        // leaves its first 10 units out.
        if (graphic->RaycastTarget && graphic->IsAlive() && !isCutOff
            && graphic->RaycastPadding.Inside(place.Area()).Contains(point))
            return graphic;
    }
    return nullptr;
}

} // namespace Orbis

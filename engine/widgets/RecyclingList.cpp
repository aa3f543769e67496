/*
 * Keeps just enough cells alive to cover the view and passes them from item to item as the content
 * moves. Initialize binds a source; Reload reads its count, measures the pattern and sizes the
 * content. After that FillCells runs on each Scrolled event and late update, works out which items
 * are near the view and has Show fill the slots whose item has changed. Positions come from
 * StartOf, which depends on the CellLength that Reload stores, so nothing is placed before a
 * Reload. TakeDown returns the list to its unbound state, ready for another Initialize.
 */
#include "engine/widgets/RecyclingList.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Rectangle.h"
#include "engine/input/EventSystem.h"
#include "engine/objects/Clone.h"
#include "engine/widgets/ScrollView.h"

#include <algorithm>

namespace Orbis {

namespace {

/// On each side of the view, so that a gamepad finds a next one while the list still glides.
constexpr int SpareCells = 2;

} // namespace

void RecyclingList::Describe(TypeBuilder<RecyclingList>& type)
{
    type.Name("Orbis.RecyclingList");
    type.Base<Component>();
    type.Member("Cell", &RecyclingList::Cell);
    type.Member("CellTemplate", &RecyclingList::CellTemplate);
    type.Member("ContentStartMargin", &RecyclingList::ContentStartMargin);
    type.Member("ContentEndMargin", &RecyclingList::ContentEndMargin);
    type.Member("Spacing", &RecyclingList::Spacing);
}
LIST_TYPE(RecyclingList);

ScrollView& RecyclingList::View() const
{
    const ObjectRef<ScrollView> view = Owner().Find<ScrollView>();
    if (!view)
        throw InvalidOperationError("The recycling list " + Owner().Path() + " needs a ScrollView on its object.");
    return *view;
}

int RecyclingList::Axis() const
{
    return View().Scrolls(Horizontal) ? Horizontal : Vertical;
}

const SceneObject& RecyclingList::Pattern() const
{
    // Cell wins over CellTemplate when both are set. Length plus spacing must be at least 1, as
    // FillCells divides by that step.
    const SceneObject* pattern = Cell ? Cell.Get() : CellTemplate.Peek();
    const ObjectRef<Rectangle> place = pattern ? pattern->Find<Rectangle>() : nullptr;
    if (!place || place->SizeDelta()[Axis()] + Spacing < 1)
        throw InvalidOperationError("The recycling list " + Owner().Path() + " needs a Cell or CellTemplate of a fixed length.");
    return *pattern;
}

void RecyclingList::Initialize(ObjectRef<IListSource> source)
{
    // Cells filled by an earlier source go back to that source, and the old subscription ends
    // before a new one is made.
    TakeDown();
    Source = source;
    View().Scrolled.Subscribe(*this, [this](Vector2) { FillCells(); });
    Reload();
}

void RecyclingList::Reload()
{
    if (!Source)
        return;
    const int axis = Axis();
    CellLength = Pattern().Find<Rectangle>()->SizeDelta()[axis];
    Count = std::max(0, Source->GetItemCount());
    // An index of -1 matches no item, so FillCells asks the source for each cell again while the
    // cloned objects are kept.
    for (LiveCell& cell : Cells)
        cell.Index = -1;
    const float offset = View().Offset()[axis];
    Rectangle& content = *View().Content();
    Vector2 pivot = content.Pivot();
    pivot[axis] = axis == Horizontal ? 0 : 1;
    content.SetPivot(pivot);
    // The old offset goes back in, so a reload keeps the scroll position. With 3 items of 90,
    // spacing 10 and margins of 20, StartOf(3) is 320; less the spacing after the last item, plus
    // the end margin, the content is 330 long.
    content.SetFromStart(axis, -offset, StartOf(Count) - (Count > 0 ? Spacing : 0) + ContentEndMargin);
    FillCells();
}

void RecyclingList::TakeDown()
{
    // Source is emptied first, so a FillCells that runs during the teardown returns at once; the
    // local copy still serves Drop.
    const ObjectRef<IListSource> source = std::exchange(Source, nullptr);
    Count = 0;
    if (const ObjectRef<ScrollView> view = Owner().Find<ScrollView>()) // absent while the screen is being destroyed
        view->Scrolled.Unsubscribe(*this);
    for (const LiveCell& cell : std::exchange(Cells, {}))
        Drop(cell, source);
}

void RecyclingList::Drop(const LiveCell& cell, ObjectRef<IListSource> source)
{
    // IsFilled pairs each TakeDownCell with an earlier SetCell; a cell that was cloned but not
    // filled is just destroyed.
    if (cell.IsFilled && cell.Object && source)
        Guard([&] { source->TakeDownCell(*cell.Object); });
    if (cell.Object)
        cell.Object->Destroy();
}

/// The view tells of moves only while it runs, and the window may be resized while it doesn't.
void RecyclingList::OnLateUpdate()
{
    FillCells();
}

void RecyclingList::FillCells()
{
    if (!Source || (Count == 0 && Cells.empty()))
        return;
    const int axis = Axis();
    const float step = CellLength + Spacing;
    // One extra cell covers a view that starts in the middle of an item. A view of 500 with a step
    // of 100 needs 5 + 1 + 4 = 10 cells, or Count if that is less.
    const int needed = std::min(Count, int(std::ceil(std::max(View().Viewport().Size()[axis], 0.f) / step)) + 1 + 2 * SpareCells);
    while (int(Cells.size()) > needed) {
        const LiveCell spare = Cells.back();
        Cells.pop_back();
        Drop(spare, Source);
    }
    Cells.resize(std::size_t(needed));
    // At offset 1230 with no margin and a step of 100, item 12 is the first in view, so 10 cells
    // hold items 10 to 19. One step further, item 20 takes slot 0 from item 10 and the other nine
    // stay as they are. Since needed is at most Count, the upper bound can't fall below 0.
    const int first
        = std::clamp(int(std::floor((View().Offset()[axis] - ContentStartMargin) / step)) - SpareCells, 0, Count - needed);
    // The source may reload the list, or take it down, while it fills a cell.
    for (int index = first; index < first + needed && Source && int(Cells.size()) == needed && index < Count; index++)
        if (const auto slot = std::size_t(index % needed); Cells[slot].Index != index || !Cells[slot].Object)
            Show(slot, index);
}

void RecyclingList::Show(std::size_t slot, int index)
{
    if (!Cells[slot].Object)
        Cells[slot] = {.Object = Clone(Pattern(), &View().Content()->Owner())};
    SceneObject& cell = *Cells[slot].Object;
    // Stored before the source is called, so that CellOf finds the cell from within SetCell and a
    // nested FillCells doesn't fill it twice.
    const int before = std::exchange(Cells[slot].Index, index);
    if (std::exchange(Cells[slot].IsFilled, true))
        Guard([&] { Source->TakeDownCell(cell); });
    // The selection belongs to the item, not to the cell.
    const ObjectRef<EventSystem> events = EventSystem::Current();
    // After a Reload the former index is -1, so refreshing the cells leaves the selection where it
    // is.
    if (before >= 0 && events && events->Selected() && cell.Holds(*events->Selected()))
        events->Select(nullptr);
    Rectangle::Require(cell).SetFromStart(Axis(), StartOf(index), CellLength);
    cell.SetActive(true);
    Guard([&] { Source->SetCell(cell, index); });
}

float RecyclingList::CentredOffset(int index) const
{
    const float range = View().Range()[Axis()];
    // With cells of 90, a step of 100 and a view of 500, item 12 gives 1200 - 205 = 995, while
    // item 1 gives -105 and is held at 0.
    return std::clamp(StartOf(index) + (CellLength - View().Viewport().Size()[Axis()]) / 2, 0.f, range);
}

void RecyclingList::SnapToIndex(int index)
{
    View().JumpTo(Axis(), CentredOffset(index));
}

void RecyclingList::ScrollToIndex(int index)
{
    View().GlideTo(Axis(), CentredOffset(index));
}

float RecyclingList::GetTargetCenteredPosition(int index) const
{
    return Axis() == Horizontal ? -CentredOffset(index) : CentredOffset(index);
}

bool RecyclingList::IsIndexVisible(int index) const
{
    // Measured from the start of the view. An item that merely touches an edge doesn't count, and
    // no live cell is needed for the answer.
    const float start = StartOf(index) - View().Offset()[Axis()];
    return index >= 0 && index <= Count && start + CellLength > 0 && start < View().Viewport().Size()[Axis()];
}

void RecyclingList::StopMovement()
{
    if (const ObjectRef<ScrollView> view = Owner().Find<ScrollView>())
        view->StopMovement();
}

ObjectRef<SceneObject> RecyclingList::CellOf(int index) const
{
    // Spare cells are found too, so a result doesn't mean that the item is in view.
    const auto cell = std::ranges::find(Cells, index, &LiveCell::Index);
    return cell == Cells.end() ? nullptr : cell->Object;
}

} // namespace Orbis

/*
 * Moves the content under its viewport to follow fingers, wheel, bars and code. Two ScrollAxis
 * objects hold the offsets. Each late update measures where the content is, advances both axes and
 * applies the result; drags and jumps measure and apply at once, while glides and the wheel only
 * set goals for later frames. PlacedAt links the two halves: a content offset that differs from it
 * means that something else moved the content. Apply tells the bars and the Scrolled subscribers
 * when offsets or ranges have changed.
 */
#include "engine/widgets/ScrollView.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Rectangle.h"
#include "engine/tasks/Clock.h"
#include "engine/widgets/ScrollBar.h"

#include <algorithm>

namespace Orbis {

namespace {

constexpr float NotchLength = 110;
constexpr float RevealMargin = 16;

/// From a move of the content, y up, to the change of the offsets; and back.
constexpr Vector2 Flip{-1, 1};

} // namespace

void ScrollView::Describe(TypeBuilder<ScrollView>& type)
{
    type.Name("Orbis.ScrollView");
    type.Base<Component>();
    type.Member("Content", &ScrollView::Moved);
    type.Member("Horizontal", &ScrollView::IsHorizontal);
    type.Member("Vertical", &ScrollView::IsVertical);
    type.Member("IsElastic", &ScrollView::IsElastic);
    type.Member("HorizontalBar", &ScrollView::HorizontalBar);
    type.Member("VerticalBar", &ScrollView::VerticalBar);
}
LIST_TYPE(ScrollView);

ObjectRef<ScrollView> ScrollView::Around(const SceneObject& object)
{
    // Starts at the parent, so a view that asks about its own object, as OnPrepareDrag does, gets
    // the one around it and not itself.
    const ObjectRef<ScrollView> view = object.Parent() ? object.Parent()->FindAbove<ScrollView>() : nullptr;
    return view && view->IsRunning() && view->Moved && view->Moved->Owner().Holds(object) ? view : nullptr;
}

Rectangle& ScrollView::Viewport() const
{
    if (!Moved || !Moved->Above())
        throw InvalidOperationError("The scroll view " + Owner().Path() + " needs a Content whose parent has a rectangle.");
    return *Moved->Above();
}

void ScrollView::OnCreated()
{
    if (Moved)
        Moved->SetCarries(true);
    for (const int axis : {Horizontal, Vertical})
        if (const ObjectRef<ScrollBar> bar = axis == Horizontal ? HorizontalBar : VerticalBar)
            bar->ValueChanged.Subscribe(*this, [this, axis](float value) {
                // Announce sets the bars too. Without this check their answer would come back as a
                // jump, ending the drag or glide that caused it.
                if (!IsMovingBars)
                    SetPosition(axis, value);
            });
}

void ScrollView::OnDisabled()
{
    LetGo();
    StopMovement();
    if (!Moved)
        return;
    // Nothing would bring it back from beyond an end.
    for (ScrollAxis& axis : Axes)
        axis.JumpTo(axis.Offset);
    if (Owner().IsActive())
        Apply();
}

void ScrollView::OnLateUpdate()
{
    if (!Moved)
        return;
    MeasureNow(); // rows that were added in this frame count already
    for (ScrollAxis& axis : Axes)
        axis.Advance(Clock::Current().RealFrameSeconds());
    Apply();
}

Vector2 ScrollView::ContentOffset() const
{
    const Rect view = Viewport().Area();
    const Rect content = Rect::At(Vector2(Moved->Owner().LocalPosition()) + Moved->Area().Corner(), Moved->Size());
    // Content that is smaller than the view rests where it is anchored.
    const Vector2 slack = glm::max(view.Size() - content.Size(), 0.f);
    const Vector2 anchor = (Moved->AnchorMin() + Moved->AnchorMax()) / 2.f;
    // Content 300 high in a view of 400 has a slack of 100. Anchored in the middle, its top rests
    // 50 below the view's, and -50 + 100 * 0.5 gives offset 0.
    return {view.Left + slack.x * anchor.x - content.Left, content.Top - view.Top + slack.y * (1 - anchor.y)};
}

/// Others may move and resize the content at any time, so it is asked rather than remembered.
void ScrollView::Measure()
{
    const Vector2 offset = ContentOffset();
    const Vector2 range = glm::max(Moved->Size() - Viewport().Size(), 0.f);
    for (const int axis : {Horizontal, Vertical}) {
        if (!Scrolls(axis))
            continue;
        const bool isResized = std::exchange(Axes[axis].Range, range[axis]) != range[axis];
        // The exact comparison works because PlacedAt is a reading of ContentOffset. If nobody
        // else moved the content, the axis keeps its own value, including a remainder too small
        // for Apply.
        if (offset[axis] != PlacedAt[axis])
            Axes[axis].Offset = offset[axis];
        // When the range shrinks from 1000 to 300, an offset of 900 becomes 300. This happens on a
        // resize only, or it would cut every spring back short; a held axis may stay beyond its
        // end.
        if (isResized && !Holder)
            Axes[axis].Offset = std::clamp(Axes[axis].Offset, 0.f, range[axis]);
        Axes[axis].IsElastic = IsElastic;
    }
    PlacedAt = offset;
}

void ScrollView::MeasureNow()
{
    // Layout comes first, so that the range includes content that was added or resized just now.
    Viewport().LayOutNow();
    Measure();
}

void ScrollView::Apply()
{
    Vector2 way{0};
    for (const int axis : {Horizontal, Vertical})
        if (Scrolls(axis) && std::abs(Axes[axis].Offset - PlacedAt[axis]) > 0.01f)
            way[axis] = Axes[axis].Offset - PlacedAt[axis];
    if (way != Vector2{0}) {
        // Offset and anchored position differ in sign along the row: 20 more offset moves the
        // content 20 to the left, or 20 up in a column.
        Moved->SetAnchoredPosition(Moved->AnchoredPosition() + way * Flip);
        // Read back rather than calculated, as a rounding difference would look to Measure like a
        // move by someone else.
        PlacedAt = ContentOffset();
    }
    const Vector4 state{Axes[0].Offset, Axes[1].Offset, Axes[0].Range, Axes[1].Range};
    // Announced starts at -1, which no range can be, so the first Apply notifies even if nothing
    // has moved.
    if (std::exchange(Announced, state) != state)
        Announce();
}

void ScrollView::Announce()
{
    const Vector2 position = KnownPosition();
    // The lower bound of 1 keeps empty content from dividing by zero.
    const Vector2 inView = Viewport().Size() / glm::max(Moved->Size(), 1.f);
    IsMovingBars = true;
    for (const int axis : {Horizontal, Vertical})
        if (const ObjectRef<ScrollBar> bar = axis == Horizontal ? HorizontalBar : VerticalBar) {
            bar->SetSize(inView[axis]);
            bar->SetValue(position[axis]);
        }
    IsMovingBars = false;
    Scrolled(position);
}

Vector2 ScrollView::KnownPosition() const
{
    // Offsets count from the top but positions from the bottom: an offset of 250 in a range of
    // 1000 is a vertical position of 0.75.
    return {InverseLerp(0, Axes[0].Range, Axes[0].Offset), 1 - InverseLerp(0, Axes[1].Range, Axes[1].Offset)};
}

Vector2 ScrollView::Position()
{
    Measure();
    return KnownPosition();
}

Vector2 ScrollView::Offset()
{
    Measure();
    return {Axes[0].Offset, Axes[1].Offset};
}

Vector2 ScrollView::Range()
{
    MeasureNow();
    return {Axes[0].Range, Axes[1].Range};
}

void ScrollView::SetPosition(int axis, float position)
{
    if (std::isnan(position)) // a share of content that has no room to move
        return;
    position = std::clamp(position, 0.f, 1.f);
    JumpTo(axis, Range()[axis] * (axis == Horizontal ? position : 1 - position));
}

void ScrollView::SetPosition(Vector2 position)
{
    SetPosition(Horizontal, position.x);
    SetPosition(Vertical, position.y);
}

void ScrollView::JumpTo(int axis, float offset)
{
    // The target is clamped to the range, so that has to be fresh. LetGo then makes OnDrag ignore
    // the finger until a new drag begins, and Apply moves the content before the call returns.
    MeasureNow();
    LetGo();
    Axes[axis].JumpTo(offset);
    Apply();
}

void ScrollView::GlideTo(int axis, float offset)
{
    // Without late updates nothing would carry out a glide.
    if (!IsRunning())
        return JumpTo(axis, offset);
    MeasureNow();
    LetGo();
    Axes[axis].GlideTo(offset);
}

void ScrollView::Reveal(const Rectangle& target)
{
    const Rect view = Viewport().Area();
    const Vector2 low = Viewport().Owner().ToLocal(target.WorldCorners()[0]);
    const Vector2 high = Viewport().Owner().ToLocal(target.WorldCorners()[2]);
    const Vector2 size = high - low;
    // At most half the free room, so that for a target that fits, the margins on both sides can't
    // pull against each other.
    const Vector2 margin = glm::min(size + RevealMargin, glm::max(view.Size() - size, 0.f) / 2.f);
    // In a view from 0 to 400, a target from -30 to 70 has a margin of min(116, 150) = 116. The
    // content moves up by 30 + 116 = 146, and the vertical offset grows by as much.
    const Vector2 way = glm::max(view.Corner() - low + margin, 0.f) - glm::max(high + margin - view.Corner() - view.Size(), 0.f);
    const Vector2 goal = Offset() + way * Flip;
    for (const int axis : {Horizontal, Vertical})
        if (way[axis] != 0)
            GlideTo(axis, goal[axis]);
}

void ScrollView::StopMovement()
{
    for (ScrollAxis& axis : Axes)
        axis.Stop();
}

void ScrollView::LetGo()
{
    Holder.reset();
    for (ScrollAxis& axis : Axes)
        axis.Release();
}

void ScrollView::OnPrepareDrag(PointerEvent& event)
{
    // Asked before StopMovement, which sets the speeds to zero.
    if (Axes[0].IsRushing() || Axes[1].IsRushing())
        event.MayClick = false;
    if (!Holder)
        StopMovement();
    // Only the innermost is told, but the finger rests on the page around a row too.
    if (const ObjectRef<ScrollView> outer = Around(Owner()))
        outer->OnPrepareDrag(event);
}

bool ScrollView::WantsDrag(const PointerEvent& event) const
{
    // The larger part of the movement decides, so a row inside a column can leave upright drags to
    // the column. A tie counts as vertical.
    const Vector2 way = glm::abs(event.Position - event.PressPosition);
    return Scrolls(way.x > way.y ? Horizontal : Vertical);
}

void ScrollView::OnBeginDrag(PointerEvent& event)
{
    // From where the pointer was before this move: the first step counts, the threshold before it causes no jump.
    const std::optional<Vector2> point = Viewport().ScreenToLocal(event.Position - event.Delta);
    // The first pointer keeps the view; a second one can't take it over.
    if (Holder || !point)
        return;
    Holder = event.Id;
    HeldAt = *point;
    for (ScrollAxis& axis : Axes)
        axis.Grab();
}

void ScrollView::OnDrag(PointerEvent& event)
{
    const std::optional<Vector2> point = Viewport().ScreenToLocal(event.Position);
    if (Holder != event.Id || !point)
        return;
    Measure();
    // Measured in the viewport, which stays put, so moving the content doesn't feed back into the
    // next step.
    const Vector2 way = (*point - std::exchange(HeldAt, *point)) * Flip;
    for (const int axis : {Horizontal, Vertical})
        if (Scrolls(axis))
            Axes[axis].Drag(way[axis], Viewport().Size()[axis] / 3);
    Apply();
}

void ScrollView::OnEndDrag(PointerEvent& event)
{
    // Released axes keep the speed gathered during the drag and glide out with it.
    if (Holder == event.Id)
        LetGo();
}

void ScrollView::OnWheel(Vector2 notches)
{
    if (Holder)
        return;
    Measure();
    // Most mice have one wheel, and a row answers to it too.
    const Vector2 way{IsVertical ? notches.x : notches.x - notches.y, -notches.y};
    for (const int axis : {Horizontal, Vertical})
        if (Scrolls(axis) && way[axis] != 0)
            Axes[axis].GlideBy(way[axis] * NotchLength);
}

} // namespace Orbis

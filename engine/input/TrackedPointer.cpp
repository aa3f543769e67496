#include "engine/input/TrackedPointer.h"

#include "engine/canvas/Raycaster.h"
#include "engine/input/HandlerSearch.h"
#include "engine/input/Handlers.h"

#include <algorithm>
#include <functional>

namespace Orbis {

TrackedPointer::TrackedPointer(int id, Vector2 position) : State{.Id = id, .Position = position} {}

void TrackedPointer::MoveTo(Vector2 position, float dragThreshold)
{
    State.Delta = position - State.Position;
    State.Position = position;
    LookAgain();
    if (!Dragged || State.Delta == Vector2{0})
        return;
    if (!State.IsDragging && (!State.UsesDragThreshold || glm::distance(position, State.PressPosition) >= dragThreshold))
        BeginDrag();
    if (State.IsDragging)
        Tell<IDragHandler>(Dragged, &IDragHandler::OnDrag, State);
}

void TrackedPointer::LookAgain()
{
    const CanvasHit hit = Raycaster::TopmostAt(State.Position);
    HitCamera = hit.Camera;
    Hover(hit.Object);
}

void TrackedPointer::Hover(ObjectRef<SceneObject> hit)
{
    State.Hit = hit;
    if (hit ? !Hovered.empty() && Hovered.front() == hit : Hovered.empty())
        return;
    const std::vector<ObjectRef<SceneObject>> before = std::exchange(Hovered, {});
    for (; hit; hit = hit->Parent())
        Hovered.push_back(hit);
    for (const auto& object : before)
        if (!std::ranges::count(Hovered, object))
            Tell<IHoverHandler>(object, &IHoverHandler::OnPointerExit, State);
    // A copy: a handler may switch off the event system, and then the pointer leaves everything.
    for (const auto& object : std::vector(Hovered))
        if (!std::ranges::count(before, object) && std::ranges::count(Hovered, object))
            Tell<IHoverHandler>(object, &IHoverHandler::OnPointerEnter, State);
}

void TrackedPointer::Press(bool isHammering)
{
    State.MayClick = false;
    Release(); // in case the device never told of the last one's end
    IsDown = true;
    State.PressPosition = State.Position;
    State.PressCamera = HitCamera;
    State.UsesDragThreshold = true;
    State.MayClick = true;
    State.IsHammering = isHammering;
    Lifted = FindHandling<IPointerUpHandler>(State.Hit);
    Clicked = FindHandling<IPointerClickHandler>(State.Hit);
    Dragged = FindHandling<IDragHandler>(State.Hit);
    Tell<IPointerDownHandler>(FindHandling<IPointerDownHandler>(State.Hit), &IPointerDownHandler::OnPointerDown, State);
    Tell<IDragHandler>(Dragged, &IDragHandler::OnPrepareDrag, State);
}

void TrackedPointer::OfferPress(float dragThreshold)
{
    if (!IsDown || Lifted || Clicked || Dragged)
        return;
    const Vector2 position = State.Position;
    const bool isResting = glm::distance(position, State.PressPosition) < dragThreshold;
    const Vector2 place = isResting ? position : State.PressPosition;
    const auto takesIt = std::mem_fn(&IDragHandler::TakesEarlierPress);
    if (!FindHandling<IDragHandler>(Raycaster::TopmostAt(place).Object, takesIt))
        return;
    // As if it came down there now, and then moved to where it is.
    MoveTo(place, dragThreshold);
    Press(State.IsHammering);
    MoveTo(position, dragThreshold);
}

void TrackedPointer::BeginDrag()
{
    const auto wanting
        = FindHandling<IDragHandler>(Dragged, [&](const IDragHandler& handler) { return handler.WantsDrag(State); });
    if (wanting)
        Dragged = wanting;
    // A row that is scrolled away under the finger was not meant.
    if (Clicked != Dragged)
        State.MayClick = false;
    if (Lifted != Dragged)
        Tell<IPointerUpHandler>(std::exchange(Lifted, nullptr), &IPointerUpHandler::OnPointerUp, State);
    State.IsDragging = true;
    Tell<IDragHandler>(Dragged, &IDragHandler::OnBeginDrag, State);
}

bool TrackedPointer::Release()
{
    IsDown = false;
    Tell<IPointerUpHandler>(std::exchange(Lifted, nullptr), &IPointerUpHandler::OnPointerUp, State);
    const ObjectRef<SceneObject> clicked = std::exchange(Clicked, nullptr);
    const bool isTap = clicked && State.MayClick && clicked == FindHandling<IPointerClickHandler>(State.Hit);
    if (isTap)
        Tell<IPointerClickHandler>(clicked, &IPointerClickHandler::OnPointerClick, State);
    const ObjectRef<SceneObject> dragged = std::exchange(Dragged, nullptr);
    if (std::exchange(State.IsDragging, false))
        Tell<IDragHandler>(dragged, &IDragHandler::OnEndDrag, State);
    return isTap;
}

void TrackedPointer::Leave()
{
    State.MayClick = false;
    Release();
    Hover(nullptr);
}

} // namespace Orbis

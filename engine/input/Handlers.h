#pragma once
#include "engine/input/PointerEvent.h"

// What a component derives from to hear of pointers and navigation; its description needn't name them.
// From the object hit, an event climbs to the nearest object with a running handler for it, and all handlers there get it.
namespace Orbis {

class IPointerDownHandler {
public:
    virtual ~IPointerDownHandler() = default;
    virtual void OnPointerDown(PointerEvent& event) = 0;
};

/// Hears that a press which began on it is over: lifted wherever, lost, or turned into a drag of something else.
class IPointerUpHandler {
public:
    virtual ~IPointerUpHandler() = default;
    virtual void OnPointerUp(PointerEvent& event) = 0;
};

class IPointerClickHandler {
public:
    virtual ~IPointerClickHandler() = default;
    virtual void OnPointerClick(PointerEvent& event) = 0;
};

/// These go to the object hit and to all its ancestors: a pointer over a button's label is over the button.
class IHoverHandler {
public:
    virtual ~IHoverHandler() = default;
    virtual void OnPointerEnter(PointerEvent&) {}
    virtual void OnPointerExit(PointerEvent&) {}
};

class IDragHandler {
public:
    virtual ~IDragHandler() = default;
    /// At the press, before it is known whether a drag follows.
    virtual void OnPrepareDrag(PointerEvent&) {}
    /// Whether it also takes a press that came down in its place before it could be touched, and that nothing else holds.
    virtual bool TakesEarlierPress() const { return false; }
    /// Asked when the drag begins. If not, an ancestor that wants it gets it: a row of cards in a page that scrolls.
    virtual bool WantsDrag(const PointerEvent&) const { return true; }
    virtual void OnBeginDrag(PointerEvent&) {}
    virtual void OnDrag(PointerEvent& event) = 0;
    virtual void OnEndDrag(PointerEvent&) {}
};

class IWheelHandler {
public:
    virtual ~IWheelHandler() = default;
    virtual void OnWheel(Vector2 notches) = 0;
};

/// A press on it or below it leaves the selection as it is: an on-screen keyboard types into the selected field.
class ISelectionKeeper {
public:
    virtual ~ISelectionKeeper() = default;
};

/// What can be the selected object. Moves and submits come only while navigation events are on.
class ISelectHandler {
public:
    virtual ~ISelectHandler() = default;
    virtual bool CanBeSelected() const { return true; }
    virtual void OnSelect() {}
    virtual void OnDeselect() {}
    /// One step along an axis. True if it is used up here; otherwise the selection moves on.
    virtual bool OnMove(Vector2) { return false; }
    virtual void OnSubmit() {}
};

} // namespace Orbis

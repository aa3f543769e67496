#pragma once
#include "engine/input/Handlers.h"
#include "engine/input/PointerEvent.h"
#include "engine/objects/Component.h"
#include "game/widgets/carousel/LoopingMotion.h"

#include <functional>

namespace Orbis {
class Rectangle;
}

namespace Kwex::Valdor {

/// One card of a LoopingListView. A tap brings it to the middle.
class LoopingListElement : public Component, public IPointerClickHandler {
public:
    static void Describe(TypeBuilder<LoopingListElement>& type);

    void SetElementClickCallback(std::function<void(int)> onClick, int index);
    int IndexOnList() const { return Index; }
    void OnPointerClick(PointerEvent& event) override;

    virtual void OnOverEnter() = 0; // it has become the one in the middle
    virtual void OnOverExit() = 0;
    virtual void OnSelected() = 0; // the strip has come to rest on it

private:
    std::function<void(int)> OnClick;
    int Index = 0;
};

/// A carousel on a canvas: drag it, flick it by one, or tap an element. Positions are shares of the width of the container's
/// parent; higher indices lie further left. Derive from LoopingListView<T>, and describe that with `type.Base<BaseLoopingListView>()`.
class BaseLoopingListView : public LoopingMotion {
public:
    static void Describe(TypeBuilder<BaseLoopingListView>& type);

    /// With two or fewer it has ends, whatever Loop says.
    void InitLoopingList(int count);
    void Clear();
    bool IsInitialized() const { return Initialized; }

    void OnBeginDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;

protected:
    virtual LoopingListElement& InstantiateAndInitializeElement(int index) = 0;

    /// Each frame, after the list's own work.
    virtual void OnListUpdate() {}

    // Of a list with ends. Left is the first element.
    virtual void OnLeftCorner() {}
    virtual void OnRightCorner() {}
    virtual void OnExitCorner() {}

    int ElementCount() const final { return static_cast<int>(Elements.size()); }

    ObjectRef<Rectangle> Container;
    std::vector<ObjectRef<LoopingListElement>> Elements;
    ObjectRef<LoopingListElement> Focused;

private:
    enum class Corner { None, Left, Right };

    void OnUpdate() final;
    void PlaceContainer(float position) final;
    void PlaceElement(int index, float offset) final;
    void OnOverChanged(int oldIndex, int newIndex) final;
    void OnSelected(int index) final;
    void CheckCorner();

    bool MayLoop = true;
    float SwipeTimeout = 0.2f; // a drag that is over sooner is a flick
    TimeSpan DragBegan;
    float DragStartPosition = 0;
    Corner AtCorner = Corner::None;
    bool Initialized = false;
};

template <std::derived_from<LoopingListElement> T>
class LoopingListView : public BaseLoopingListView {
public:
    /// Null until the strip has first moved or come to rest.
    T* FocusedElement() const { return Focused ? static_cast<T*>(&*Focused) : nullptr; }
};

} // namespace Kwex::Valdor

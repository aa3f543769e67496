#include "game/widgets/carousel/LoopingListView.h"

#include "engine/canvas/Rectangle.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Clock.h"
#include "game/session/components/PlayerComponents.h"

namespace Kwex::Valdor {

static constexpr int FewestThatLoop = 3;

static void CentreAt(Rectangle& rectangle, float x)
{
    const float half = (rectangle.AnchorMax().x - rectangle.AnchorMin().x) / 2;
    rectangle.SetAnchors({x - half, rectangle.AnchorMin().y}, {x + half, rectangle.AnchorMax().y});
}

void LoopingListElement::Describe(TypeBuilder<LoopingListElement>& type)
{
    type.Name("Kwex.Valdor.View.LoopingListElement");
    type.Base<Component>();
}

void LoopingListElement::SetElementClickCallback(std::function<void(int)> onClick, int index)
{
    OnClick = std::move(onClick);
    Index = index;
}

void LoopingListElement::OnPointerClick(PointerEvent&)
{
    if (OnClick)
        OnClick(Index);
}

void BaseLoopingListView::Describe(TypeBuilder<BaseLoopingListView>& type)
{
    type.Name("Kwex.Valdor.View.LoopingListView");
    type.Base<LoopingMotion>();
    type.Required("Container", &BaseLoopingListView::Container);
    type.Member("SwipeTimeout", &BaseLoopingListView::SwipeTimeout);
    type.Member("Loop", &BaseLoopingListView::MayLoop);
}

void BaseLoopingListView::InitLoopingList(int count)
{
    Clear();
    ResetState();
    for (int index = 0; index < count; index++) {
        Elements.emplace_back(InstantiateAndInitializeElement(index));
        Elements.back()->SetElementClickCallback([this](int tapped) { GoTo(tapped); }, index);
    }
    Loop = MayLoop && count >= FewestThatLoop;
    Initialized = true;
}

void BaseLoopingListView::Clear()
{
    for (const ObjectRef<LoopingListElement>& element : std::exchange(Elements, {}))
        if (element)
            element->Owner().Destroy();
    Focused = {};
    AtCorner = Corner::None;
    Initialized = false;
}

void BaseLoopingListView::OnUpdate()
{
    if (!Initialized)
        return;
    Advance();
    CheckCorner();
    OnListUpdate();
}

void BaseLoopingListView::PlaceContainer(float position)
{
    CentreAt(*Container, position);
}

void BaseLoopingListView::PlaceElement(int index, float offset)
{
    CentreAt(Rectangle::Require(Elements[index]->Owner()), 1 + offset);
}

void BaseLoopingListView::OnOverChanged(int oldIndex, int newIndex)
{
    Elements[oldIndex]->OnOverExit();
    Focused = Elements[newIndex];
    Focused->OnOverEnter();
}

void BaseLoopingListView::OnSelected(int index)
{
    Focused = Elements[index];
    Focused->OnSelected();
}

void BaseLoopingListView::CheckCorner()
{
    if (Loop || ElementCount() < 2)
        return;
    const Corner now = OverIndex() == 0 ? Corner::Left : (OverIndex() == ElementCount() - 1 ? Corner::Right : Corner::None);
    const Corner before = std::exchange(AtCorner, now);
    if (now == before)
        return;
    if (before != Corner::None)
        OnExitCorner();
    if (now == Corner::Left)
        OnLeftCorner();
    else if (now == Corner::Right)
        OnRightCorner();
}

void BaseLoopingListView::OnBeginDrag(PointerEvent&)
{
    DragBegan = Clock::Current().RealTime();
    DragStartPosition = Position();
}

void BaseLoopingListView::OnEndDrag(PointerEvent& event)
{
    LoopingMotion::OnEndDrag(event);
    if (Clock::Current().RealTime() < DragBegan + TimeSpan::FromSeconds(SwipeTimeout))
        JumpTo(AbsoluteCursor() + (Position() < DragStartPosition ? -1 : 1));
}

} // namespace Kwex::Valdor

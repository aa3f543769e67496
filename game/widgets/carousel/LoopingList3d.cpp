#include "game/widgets/carousel/LoopingList3d.h"

namespace Kwex::Valdor {

void LoopingList3dElement::Describe(TypeBuilder<LoopingList3dElement>& type)
{
    type.Name("Kwex.Valdor.View.LoopingList3dElement");
    type.Base<Component>();
}
LIST_TYPE(LoopingList3dElement);

void LoopingList3d::Describe(TypeBuilder<LoopingList3d>& type)
{
    type.Name("Kwex.Valdor.View.LoopingList3d");
    type.Base<LoopingMotion>();
    type.Required("Container", &LoopingList3d::Container);
}
LIST_TYPE(LoopingList3d);

LoopingList3d::LoopingList3d()
{
    DragSensitivity = 0.01f;
    Deceleration = 0.5f;
    SnapSpeedThreshold = 0.5f;
}

void LoopingList3d::Init(int startIndex)
{
    ResetState();
    Elements.clear();
    for (const ObjectRef<SceneObject>& child : Container->Children()) {
        const ObjectRef<LoopingList3dElement> element = child->Find<LoopingList3dElement>();
        element->Clicked.Unsubscribe(*this);
        element->Clicked.Subscribe(*this, [this, index = ElementCount()] { GoTo(index); });
        Elements.push_back(element);
    }
    GoTo(startIndex);
}

void LoopingList3d::PlaceContainer(float position)
{
    Container->SetLocalPosition({position, 0, 0});
}

void LoopingList3d::PlaceElement(int index, float offset)
{
    Elements[index]->Owner().SetLocalPosition({offset, 0, 0});
}

void LoopingList3d::OnOverChanged(int oldIndex, int newIndex)
{
    Elements[oldIndex]->OverExited();
    Elements[newIndex]->OverEntered();
}

} // namespace Kwex::Valdor

#pragma once
#include "engine/input/Handlers.h"
#include "engine/input/PointerEvent.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "engine/objects/SceneObject.h"
#include "game/widgets/carousel/LoopingMotion.h"

namespace Kwex::Valdor {

class LoopingList3dElement final : public Component, public IPointerClickHandler {
public:
    static void Describe(TypeBuilder<LoopingList3dElement>& type);

    void OnPointerClick(PointerEvent&) override { Clicked(); }

    Event<> Clicked;
    Event<> Selected;    // the strip has come to rest on it
    Event<> OverEntered; // it has become the one in the middle
    Event<> OverExited;
};

/// An endless carousel of the container's children, in the world, along its x axis.
class LoopingList3d final : public LoopingMotion {
public:
    static void Describe(TypeBuilder<LoopingList3d>& type);

    LoopingList3d();

    void Init(int startIndex = 0);

private:
    void OnUpdate() override { Advance(); }
    int ElementCount() const override { return static_cast<int>(Elements.size()); }
    void PlaceContainer(float position) override;
    void PlaceElement(int index, float offset) override;
    void OnOverChanged(int oldIndex, int newIndex) override;
    void OnSelected(int index) override { Elements[index]->Selected(); }

    ObjectRef<SceneObject> Container;
    std::vector<ObjectRef<LoopingList3dElement>> Elements;
};

} // namespace Kwex::Valdor

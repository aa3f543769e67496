#pragma once
#include "engine/objects/Listener.h"
#include "engine/widgets/Selectable.h"

namespace Orbis {

/// A locked button swallows its taps. One whose component is switched off stays as it looks, and its taps go to its ancestors.
class Button : public Selectable, public IPointerClickHandler {
public:
    static void Describe(TypeBuilder<Button>& type);

    Event<> Clicked;

    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit() override;

private:
    void Click();

    std::vector<Listener> OnClick;
};

} // namespace Orbis

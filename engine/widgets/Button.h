#pragma once
#include "engine/objects/Listener.h"
#include "engine/widgets/Selectable.h"

namespace Orbis {

/// A locked button swallows its taps. One whose component is switched off stays as it looks, and its taps go to its ancestors.
class Button : public Selectable, public IPointerClickHandler {
public:
    static void Describe(TypeBuilder<Button>& type);

    Event<> Clicked;

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit() override;

private:
    void Click();

    std::vector<Listener> OnClick;
    /// Costs the player something: whoever goes on tapping where another button was must pause before it counts.
    bool Costs = false;
};

} // namespace Orbis

#pragma once
#include "engine/widgets/ScrollView.h"
#include "framework/Tamber.h"

#include <map>

namespace Kwex::Tamber {

/// Scrolls like any other view, and tells when its content is to be larger or smaller: by the wheel with Ctrl, or two fingers.
class PageView final : public ScrollView, public IPointerUpHandler {
public:
    static void Describe(TypeBuilder<PageView>& type);

    /// By which factor, and around which point of the screen. Two fingers also shift that point, by so many pixels.
    Event<float, Vector2, Vector2> Zoomed;

    void OnWheel(Vector2 notches) override;
    void OnPrepareDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;

private:
    void Pinch(const PointerEvent& event);

    std::map<int, Vector2> Fingers; // that rest on it, by the pointer
    bool HasPinched = false;        // what the last finger does then is a drag of its own
};

} // namespace Kwex::Tamber

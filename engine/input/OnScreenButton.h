#pragma once
#include "engine/input/Handlers.h"
#include "engine/input/OnScreenControl.h"

namespace Orbis {

/// Holds its control down for as long as any finger that came down on it stays down.
class OnScreenButton final : public OnScreenControl, public IPointerDownHandler, public IPointerUpHandler {
public:
    static void Describe(TypeBuilder<OnScreenButton>& type);

private:
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnDisabled() override;

    std::vector<int> Fingers;
};

} // namespace Orbis

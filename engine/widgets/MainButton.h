#pragma once
#include "engine/input/Handlers.h"
#include "engine/objects/Component.h"

namespace Orbis {

/// Beside the button that a screen is there for: keys stand for a tap on it, as `EventSystem` says.
class MainButton final : public Component, public IPointerDownHandler {
public:
    /// A press that begins sooner after the button has come within reach was meant for what was there before.
    static constexpr double RestSeconds = 0.5;

    static void Describe(TypeBuilder<MainButton>& type);

    /// Whether a finger could tap it now.
    bool IsReachable() const;
    /// Does nothing where a finger couldn't, or only just could.
    void Tap();

    void OnPointerDown(PointerEvent& event) override;

private:
    void OnUpdate() override;
    void OnDisabled() override { SecondsInReach = 0; }
    bool Admits();

    /// For what wants to be read: whoever hammers keys, or taps this place, must pause for so long before a press counts.
    bool WantsPause = false;
    double SecondsInReach = 0;
};

} // namespace Orbis

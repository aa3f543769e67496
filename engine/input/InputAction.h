#pragma once
#include "engine/base/Maths.h"
#include "engine/base/TimeSpan.h"
#include "engine/input/Control.h"
#include "engine/objects/Event.h"

namespace Orbis {

template <class T>
class TypeBuilder;

enum class InputActionKind {
    Button, // a control that is already held when the action is switched on doesn't count
    Value   // it does
};
void Describe(TypeBuilder<InputActionKind>& type);

struct InputActionEvent {
    Vector2 Value{0};
    /// The player let go. False where the action is cancelled because it was switched off while held.
    bool WasReleased = false;
};

/// Something that the player does, whichever control it comes from; of several the strongest counts. Off at first.
/// Leaving rest raises Started and Performed, each further change Performed, coming to rest Cancelled.
class InputAction final : public Shared {
public:
    static void Describe(TypeBuilder<InputAction>& type);

    InputAction() = default;
    InputAction(std::vector<std::string> bindings, InputActionKind kind = InputActionKind::Button, float tapSeconds = 0);

    /// A binding that names no control is reported and left out.
    void Enable();
    void Disable();
    void SetEnabled(bool isEnabled) { isEnabled ? Enable() : Disable(); }
    bool IsEnabled() const { return IsOn; }

    /// Zero while the action is off.
    Vector2 ReadValue() const { return Value; }
    bool IsPressed() const { return Value != Vector2{0}; }
    bool WasPressedThisFrame() const;

    Event<const InputActionEvent&> Started;
    Event<const InputActionEvent&> Performed;
    Event<const InputActionEvent&> Cancelled;

private:
    void Follow();

    std::vector<std::string> Bindings; // paths of controls
    InputActionKind Kind = InputActionKind::Button;
    /// Above zero the action is a tap: it is performed on release, and cancelled if the press lasted longer than this.
    float TapSeconds = 0;

    std::vector<Control> Controls;
    Subscription Changes;
    Vector2 Value{0};
    TimeSpan PressTime;
    std::optional<std::uint64_t> PressFrame;
    bool IsOn = false;
};

} // namespace Orbis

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

/// A control of an action. Files may write just the path.
struct InputBinding {
    static void Describe(TypeBuilder<InputBinding>& type);

    std::string Path;
    Vector2 Scale{1};
    /// Times the frame's length, this adds to the scale: for a value that is added to something once a frame.
    Vector2 ScalePerSecond{0};
};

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
    InputAction(const std::vector<std::string>& paths, InputActionKind kind = InputActionKind::Button, float tapSeconds = 0);

    /// A binding that names no control is reported and left out.
    void Enable();
    void Disable();
    void SetEnabled(bool isEnabled) { isEnabled ? Enable() : Disable(); }
    bool IsEnabled() const { return IsOn; }

    /// Zero while the action is off.
    Vector2 ReadValue() const;
    bool IsPressed() const { return Value != Vector2{0}; }
    bool WasPressedThisFrame() const;

    const std::vector<InputBinding>& GetBindings() const { return Bindings; }

    Event<const InputActionEvent&> Started;
    Event<const InputActionEvent&> Performed;
    Event<const InputActionEvent&> Cancelled;

private:
    struct BoundControl {
        Control Source;
        std::size_t Binding;
    };

    void Follow();

    std::vector<InputBinding> Bindings;
    InputActionKind Kind = InputActionKind::Button;
    /// Above zero the action is a tap: it is performed on release, and cancelled if the press lasted longer than this.
    float TapSeconds = 0;

    std::vector<BoundControl> Controls;
    Subscription Changes;
    Vector2 Value{0}; // as the control has it
    std::size_t StrongestBinding = 0;
    TimeSpan PressTime;
    std::optional<std::uint64_t> PressFrame;
    bool IsOn = false;
};

} // namespace Orbis

#pragma once
#include "engine/host/System.h"
#include "engine/input/InputEvents.h"
#include "engine/objects/Event.h"

#include <array>
#include <memory>

namespace Orbis {

class SdlInput;

/// What a player has at hand. The mouse lies beside the keyboard.
enum class Device { Keyboard, Gamepad, Touch };

/// The devices: `Engine::Get<Input>()`. The window, tests and on-screen controls all come in through `Send`. What was sent
/// is handed on in order at the start of the next frame, so a press and a release within one frame both count.
class Input final : public System {
public:
    Input();
    ~Input() override;

    void Send(const InputEvent& event);
    void Press(Control button) { Send(ControlChange{button, {1, 0}}); }
    void Release(Control button) { Send(ControlChange{button, {0, 0}}); }
    /// One stroke for each character.
    void Type(std::string_view text, Control letterKey = Control::None);

    Vector2 ValueOf(Control control) const { return Values[std::size_t(control)]; }
    bool IsDown(Control control) const { return ValueOf(control) != Vector2{0}; }
    /// Whether the mouse or a finger went down in this frame, anywhere, also on what blocks touches.
    bool PressBeganThisFrame() const { return HasPressBegun; }
    /// Of the pointer that last did something.
    Vector2 PointerPosition() const { return LastPosition; }

    /// The one that last pressed or tilted something.
    Device LastDevice() const { return Used; }
    /// Also when the keyboard has another layout.
    Event<> DeviceChanged;

    /// What stands on the key that is a letter's on an English keyboard. Where a layout has no Latin letters, that letter.
    std::string CaptionOf(Control letterKey) const;
    /// What the stroke writes; for who writes in another script, the Latin letter that stands on the key as well. On some of those
    /// keys such a layout has a mark.
    char32_t InLatin(const KeyStroke& stroke) const;

    /// While a text field has the focus, the window's keys arrive as strokes and not as controls, and an on-screen keyboard
    /// is open.
    void SetTyping(bool isTyping);
    bool IsTyping() const { return Typing; }
    /// Whether the system opens a keyboard on the screen for that.
    static bool HasScreenKeyboard();

    Event<const PointerChange&> PointerChanged;
    Event<const WheelTurn&> WheelTurned;
    /// Only where the value really changed.
    Event<Control> ControlChanged;
    Event<const KeyStroke&> Typed;

    void Run(FramePhase phase) override;

private:
    void Apply(const PointerChange& change);
    void Apply(const WheelTurn& turn) { WheelTurned(turn); }
    void Apply(const ControlChange& change);
    void Apply(const KeyStroke& stroke);
    void Apply(const KeyLayout& layout);
    void Use(Device device);

    std::unique_ptr<SdlInput> Translator;
    Subscription WindowEvents;
    Subscription WindowSight;
    std::vector<InputEvent> Waiting;
    std::vector<InputEvent> Arrived;
    std::array<Vector2, ControlCount> Values{};
    std::vector<int> PressedPointers;
    Vector2 LastPosition{0};
    bool HasPressBegun = false;
    bool Typing = false;
    Device Used = Device::Keyboard;
    KeyLayout Layout;
};

} // namespace Orbis

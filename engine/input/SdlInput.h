#pragma once
#include "engine/input/InputEvents.h"

#include <cstdint>
#include <map>

union SDL_Event;

namespace Orbis {

class Input;

/// Turns the window system's mouse, touch, keyboard, text and gamepad events into ours.
class SdlInput {
public:
    /// How the window's own measures lead to screen pixels.
    struct Measures {
        Vector2 ScreenSize;
        float PixelsPerPoint;
    };

    explicit SdlInput(Input& target) : Target(target) {}
    SdlInput(const SdlInput&) = delete;
    ~SdlInput();

    /// Once a player is there: begins to look for gamepads. Further calls do nothing.
    void Start();

    void Translate(const SDL_Event& event, const Measures& measures);

    /// The window has gone out of sight: pointers that are down will never tell of their release. SDL sees to the keys.
    void LosePointers();

    /// Where the device has an on-screen keyboard, this opens and closes it.
    static void SetTextInput(bool isOn);
    static bool HasScreenKeyboard();

private:
    void ReadLayout();
    void TranslateMouse(const SDL_Event& event, const Measures& measures);
    void TranslateFinger(const SDL_Event& event, const Measures& measures);
    void TranslateText(const char* text);
    void TranslateKey(const SDL_Event& event);
    void TranslateGamepad(const SDL_Event& event);
    void TranslateAxis(int axis, float value);
    void ReleaseGamepad();

    Input& Target;
    // The system's numbers are large and never come back; ours are the smallest free ones.
    std::map<std::int64_t, PointerChange> Fingers;
    Vector2 Mouse{0};
    bool IsMouseDown = false;
    // As of the last key event: a text follows its key, while SDL's own state may be ahead of both.
    Control Struck = Control::None;
    KeyModifiers Held;
    Vector2 Sticks[2]{};
    bool IsStarted = false;
    bool HasGamepads = false;
};

} // namespace Orbis

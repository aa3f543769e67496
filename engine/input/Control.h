#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace Orbis {

/// What a player can press or tilt. A button's value is (1, 0) while it is down; a stick's is at most 1 long, y up.
/// Keys are named after their place on an English keyboard. All gamepads count as one.
// clang-format off
enum class Control {
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Escape, Enter, Space, Tab, Backspace, Delete, Home, End, Left, Right, Up, Down, Shift, Ctrl, Alt,
    Wasd, Arrows, // four keys as a stick

    South, East, West, North, LeftShoulder, RightShoulder, LeftTrigger, RightTrigger, Start, Select,
    PadLeft, PadRight, PadUp, PadDown,
    Pad, // the four above as a stick
    LeftStick, RightStick,

    ScreenStick, ScreenButton1, ScreenButton2, ScreenButton3, ScreenButton4, // for on-screen controls

    PointerPress, // the left mouse button or any finger
    PhoneBack,
};
// clang-format on

inline constexpr std::size_t ControlCount = std::size_t(Control::PhoneBack) + 1;

/// Such as "Keyboard/Space", "Keyboard/3", "Keyboard/Wasd", "Gamepad/South", "Gamepad/LeftStick", "Screen/Stick",
/// "Screen/Button1", "Pointer/Press".
std::string PathOf(Control control);

/// The control of that path, or all that have a meaning: "*/{Back}", "*/{Submit}". Empty where the path names nothing.
std::vector<Control> FindControls(std::string_view path);

} // namespace Orbis

#pragma once
#include "engine/base/Maths.h"
#include "engine/input/Control.h"

#include <array>
#include <variant>

// What devices report. Places are screen pixels from the lower left corner.
namespace Orbis {

/// Fingers have the ids from 0 on.
inline constexpr int MouseId = -1;

enum class PointerPhase {
    Moved,
    Pressed,
    Released,
    Lost // the mouse has left the window, or the system has taken the finger: it lets go without a click
};

struct PointerChange {
    int Id = MouseId;
    PointerPhase Phase = PointerPhase::Moved;
    Vector2 Position{0};
};

struct WheelTurn {
    Vector2 Position{0};
    Vector2 Notches{0}; // positive towards the top and the right
};

struct ControlChange {
    Control Source = Control::None;
    Vector2 Value{0};
};

struct KeyModifiers {
    bool Shift = false;
    bool Ctrl = false;
    bool Alt = false;
};

/// What a text field gets: a character, or a key that edits.
struct KeyStroke {
    Control Key = Control::None;
    char32_t Character = 0;
    KeyModifiers Modifiers{};
    /// What wrote the character, where that was a letter key on its own: from Control::A to Control::Z, by its place.
    Control LetterKey = Control::None;
};

/// What the player's layout writes with the keys from Control::A to Control::Z; 0 where that isn't one character.
struct KeyLayout {
    std::array<char32_t, 26> Characters{};
};

using InputEvent = std::variant<PointerChange, WheelTurn, ControlChange, KeyStroke, KeyLayout>;

} // namespace Orbis

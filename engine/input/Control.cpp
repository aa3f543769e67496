#include "engine/input/Control.h"

#include <fmt/format.h>

#include <array>

namespace Orbis {

namespace {

constexpr int Distance(Control first, Control control)
{
    return int(control) - int(first);
}

constexpr std::array NamedKeys{"Escape", "Enter", "Space", "Tab", "Backspace", "Delete", "Home", "End", "Left", "Right", "Up",
    "Down", "Shift", "Ctrl", "Alt", "Wasd", "Arrows"};
static_assert(NamedKeys.size() == Distance(Control::Escape, Control::South));

constexpr std::array GamepadControls{"South", "East", "West", "North", "LeftShoulder", "RightShoulder", "LeftTrigger",
    "RightTrigger", "Start", "Select", "PadLeft", "PadRight", "PadUp", "PadDown", "Pad", "LeftStick", "RightStick"};
static_assert(GamepadControls.size() == Distance(Control::South, Control::ScreenStick));

} // namespace

std::string PathOf(Control control)
{
    if (control == Control::None)
        return {};
    if (control < Control::Digit0)
        return fmt::format("Keyboard/{}", char('A' + Distance(Control::A, control)));
    if (control < Control::F1)
        return fmt::format("Keyboard/{}", Distance(Control::Digit0, control));
    if (control < Control::Escape)
        return fmt::format("Keyboard/F{}", 1 + Distance(Control::F1, control));
    if (control < Control::South)
        return fmt::format("Keyboard/{}", NamedKeys[std::size_t(Distance(Control::Escape, control))]);
    if (control < Control::ScreenStick)
        return fmt::format("Gamepad/{}", GamepadControls[std::size_t(Distance(Control::South, control))]);
    if (control == Control::ScreenStick)
        return "Screen/Stick";
    if (control < Control::PointerPress)
        return fmt::format("Screen/Button{}", 1 + Distance(Control::ScreenButton1, control));
    return control == Control::PointerPress ? "Pointer/Press" : "Phone/Back";
}

std::vector<Control> FindControls(std::string_view path)
{
    if (path == "*/{Back}")
        return {Control::Escape, Control::PhoneBack, Control::East};
    if (path == "*/{Submit}")
        return {Control::Enter, Control::South};
    for (std::size_t number = 1; number < ControlCount; number++)
        if (PathOf(Control(number)) == path)
            return {Control(number)};
    return {};
}

} // namespace Orbis

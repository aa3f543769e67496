#include "engine/input/SdlInput.h"

#include "engine/input/Input.h"

#include <SDL.h>
#include <algorithm>
#include <span>
#include <utility>

namespace Orbis {

namespace {

struct Translation {
    int From;
    Control To;
};

constexpr Translation Keys[] = {{SDL_SCANCODE_0, Control::Digit0}, {SDL_SCANCODE_ESCAPE, Control::Escape},
    {SDL_SCANCODE_RETURN, Control::Enter}, {SDL_SCANCODE_KP_ENTER, Control::Enter}, {SDL_SCANCODE_SPACE, Control::Space},
    {SDL_SCANCODE_TAB, Control::Tab}, {SDL_SCANCODE_BACKSPACE, Control::Backspace}, {SDL_SCANCODE_DELETE, Control::Delete},
    {SDL_SCANCODE_HOME, Control::Home}, {SDL_SCANCODE_END, Control::End}, {SDL_SCANCODE_LEFT, Control::Left},
    {SDL_SCANCODE_RIGHT, Control::Right}, {SDL_SCANCODE_UP, Control::Up}, {SDL_SCANCODE_DOWN, Control::Down},
    {SDL_SCANCODE_LSHIFT, Control::Shift}, {SDL_SCANCODE_RSHIFT, Control::Shift}, {SDL_SCANCODE_LCTRL, Control::Ctrl},
    {SDL_SCANCODE_RCTRL, Control::Ctrl}, {SDL_SCANCODE_LALT, Control::Alt}, {SDL_SCANCODE_AC_BACK, Control::PhoneBack}};

constexpr Translation Buttons[] = {{SDL_CONTROLLER_BUTTON_A, Control::South}, {SDL_CONTROLLER_BUTTON_B, Control::East},
    {SDL_CONTROLLER_BUTTON_X, Control::West}, {SDL_CONTROLLER_BUTTON_Y, Control::North},
    {SDL_CONTROLLER_BUTTON_LEFTSHOULDER, Control::LeftShoulder}, {SDL_CONTROLLER_BUTTON_RIGHTSHOULDER, Control::RightShoulder},
    {SDL_CONTROLLER_BUTTON_START, Control::Start}, {SDL_CONTROLLER_BUTTON_BACK, Control::Select},
    {SDL_CONTROLLER_BUTTON_DPAD_LEFT, Control::PadLeft}, {SDL_CONTROLLER_BUTTON_DPAD_RIGHT, Control::PadRight},
    {SDL_CONTROLLER_BUTTON_DPAD_UP, Control::PadUp}, {SDL_CONTROLLER_BUTTON_DPAD_DOWN, Control::PadDown}};

Control Look(std::span<const Translation> table, int from)
{
    const auto found = std::ranges::find(table, from, &Translation::From);
    return found == table.end() ? Control::None : found->To;
}

Control After(Control first, int steps)
{
    return Control(int(first) + steps);
}

Control KeyAt(SDL_Scancode place)
{
    if (place >= SDL_SCANCODE_A && place <= SDL_SCANCODE_Z)
        return After(Control::A, place - SDL_SCANCODE_A);
    if (place >= SDL_SCANCODE_1 && place <= SDL_SCANCODE_9)
        return After(Control::Digit1, place - SDL_SCANCODE_1);
    if (place >= SDL_SCANCODE_F1 && place <= SDL_SCANCODE_F12)
        return After(Control::F1, place - SDL_SCANCODE_F1);
    return Look(Keys, place);
}

/// Shortcuts go by the letter on the key, wherever the layout has it.
KeyStroke StrokeOf(const SDL_Keysym& key)
{
    const bool isLetter = key.sym >= SDLK_a && key.sym <= SDLK_z;
    return {.Key = isLetter ? After(Control::A, key.sym - SDLK_a) : KeyAt(key.scancode),
        .Modifiers = {.Shift = (key.mod & KMOD_SHIFT) != 0,
            .Ctrl = (key.mod & (KMOD_CTRL | KMOD_GUI)) != 0,
            .Alt = (key.mod & KMOD_ALT) != 0}};
}

/// No stick rests exactly in the middle, and few reach their corners.
Vector2 WithoutDeadZone(Vector2 stick)
{
    const float length = glm::length(stick);
    const float share = InverseLerp(0.15f, 0.95f, length);
    return share > 0 ? stick / length * share : Vector2{0};
}

} // namespace

SdlInput::~SdlInput()
{
    if (HasGamepads)
        SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}

void SdlInput::Start()
{
    if (std::exchange(IsStarted, true))
        return;
    ReadLayout();
    SetTextInput(Target.IsTyping()); // it is on at first, and an input method would swallow the keys that steer
    HasGamepads = SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) == 0;
    if (!HasGamepads)
        Console::Warning(std::string("Gamepads cannot be used: ") + SDL_GetError());
}

void SdlInput::SetTextInput(bool isOn)
{
    if (SDL_WasInit(SDL_INIT_VIDEO))
        isOn ? SDL_StartTextInput() : SDL_StopTextInput();
}

bool SdlInput::HasScreenKeyboard()
{
    return SDL_WasInit(SDL_INIT_VIDEO) && SDL_HasScreenKeyboardSupport();
}

void SdlInput::LosePointers()
{
    IsMouseDown = false;
    Target.Send(PointerChange{MouseId, PointerPhase::Lost, Mouse});
    for (const auto& [finger, last] : std::exchange(Fingers, {}))
        Target.Send(PointerChange{last.Id, PointerPhase::Lost, last.Position});
}

void SdlInput::Translate(const SDL_Event& event, const Measures& measures)
{
    switch (event.type) {
    case SDL_MOUSEMOTION:
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
    case SDL_MOUSEWHEEL:
        return TranslateMouse(event, measures);
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        return TranslateFinger(event, measures);
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        return TranslateKey(event);
    case SDL_KEYMAPCHANGED:
        return ReadLayout();
    case SDL_TEXTINPUT:
        return TranslateText(event.text.text);
    case SDL_WINDOWEVENT:
        // A drag goes on outside the window.
        if (event.window.event == SDL_WINDOWEVENT_LEAVE && !IsMouseDown)
            Target.Send(PointerChange{MouseId, PointerPhase::Lost, Mouse});
        return;
    default:
        return TranslateGamepad(event);
    }
}

void SdlInput::ReadLayout()
{
    KeyLayout layout;
    for (std::size_t place = 0; place < layout.Characters.size(); place++)
        if (const SDL_Keycode key = SDL_GetKeyFromScancode(SDL_Scancode(SDL_SCANCODE_A + place)); !(key & SDLK_SCANCODE_MASK))
            layout.Characters[place] = char32_t(key);
    Target.Send(layout);
}

void SdlInput::TranslateMouse(const SDL_Event& event, const Measures& measures)
{
    static_assert(offsetof(SDL_MouseMotionEvent, which) == offsetof(SDL_MouseButtonEvent, which));
    if (event.motion.which == SDL_TOUCH_MOUSEID)
        return; // the echo of a finger
    const auto moveTo = [&](int x, int y) {
        Mouse = {float(x) * measures.PixelsPerPoint, measures.ScreenSize.y - float(y) * measures.PixelsPerPoint};
    };
    if (event.type == SDL_MOUSEWHEEL) {
        Target.Send(WheelTurn{Mouse, {event.wheel.preciseX, event.wheel.preciseY}});
    } else if (event.type == SDL_MOUSEMOTION) {
        moveTo(event.motion.x, event.motion.y);
        Target.Send(PointerChange{MouseId, PointerPhase::Moved, Mouse});
    } else if (event.button.button == SDL_BUTTON_LEFT) {
        moveTo(event.button.x, event.button.y);
        IsMouseDown = event.type == SDL_MOUSEBUTTONDOWN;
        Target.Send(PointerChange{MouseId, IsMouseDown ? PointerPhase::Pressed : PointerPhase::Released, Mouse});
    }
}

void SdlInput::TranslateFinger(const SDL_Event& event, const Measures& measures)
{
    const SDL_TouchFingerEvent& finger = event.tfinger;
    if (finger.touchId == SDL_MOUSE_TOUCHID)
        return; // the echo of the mouse
    if (event.type == SDL_FINGERDOWN) {
        int id = 0;
        while (std::ranges::any_of(Fingers, [&](const auto& other) { return other.second.Id == id; }))
            id++;
        Fingers.try_emplace(finger.fingerId, PointerChange{id});
    }
    const auto known = Fingers.find(finger.fingerId);
    if (known == Fingers.end())
        return;
    known->second.Position = Vector2{finger.x, 1 - finger.y} * measures.ScreenSize;
    PointerChange change = known->second;
    if (event.type == SDL_FINGERDOWN)
        change.Phase = PointerPhase::Pressed;
    if (event.type == SDL_FINGERUP) {
        change.Phase = PointerPhase::Released;
        Fingers.erase(known);
    }
    Target.Send(change);
}

/// With Ctrl a key is a shortcut, but layouts without Latin letters write theirs all the same. AltGr may count as Ctrl and Alt.
void SdlInput::TranslateText(const char* text)
{
    if (!Target.IsTyping() || (Held.Ctrl && !Held.Alt))
        return;
    const bool isLetterKey = Struck >= Control::A && Struck <= Control::Z && !Held.Alt;
    Target.Type(text, isLetterKey ? Struck : Control::None);
}

/// While a text is being typed the keys are the field's: "w" moves nobody, and Escape only ends the typing.
void SdlInput::TranslateKey(const SDL_Event& event)
{
    const Control key = KeyAt(event.key.keysym.scancode);
    Struck = event.type == SDL_KEYDOWN ? key : Control::None;
    Held = StrokeOf(event.key.keysym).Modifiers;
    if (event.type == SDL_KEYUP)
        Target.Release(key);
    else if (Target.IsTyping() && !(event.key.repeat && key == Control::Enter)) // the Enter that began it must not also end it
        Target.Send(StrokeOf(event.key.keysym));
    else if (!event.key.repeat)
        Target.Press(key);
}

void SdlInput::TranslateGamepad(const SDL_Event& event)
{
    switch (event.type) {
    case SDL_CONTROLLERDEVICEADDED:
        SDL_GameControllerOpen(event.cdevice.which);
        return;
    case SDL_CONTROLLERDEVICEREMOVED:
        SDL_GameControllerClose(SDL_GameControllerFromInstanceID(event.cdevice.which));
        return ReleaseGamepad();
    case SDL_CONTROLLERBUTTONDOWN:
        return Target.Press(Look(Buttons, event.cbutton.button));
    case SDL_CONTROLLERBUTTONUP:
        return Target.Release(Look(Buttons, event.cbutton.button));
    case SDL_CONTROLLERAXISMOTION:
        return TranslateAxis(event.caxis.axis, float(event.caxis.value) / SDL_JOYSTICK_AXIS_MAX);
    }
}

void SdlInput::TranslateAxis(int axis, float value)
{
    if (axis == SDL_CONTROLLER_AXIS_TRIGGERLEFT || axis == SDL_CONTROLLER_AXIS_TRIGGERRIGHT) {
        const Control trigger = axis == SDL_CONTROLLER_AXIS_TRIGGERLEFT ? Control::LeftTrigger : Control::RightTrigger;
        value > 0.5f ? Target.Press(trigger) : Target.Release(trigger);
    } else if (axis <= SDL_CONTROLLER_AXIS_RIGHTY) {
        const bool isRight = axis >= SDL_CONTROLLER_AXIS_RIGHTX;
        const bool isUpright = axis == SDL_CONTROLLER_AXIS_LEFTY || axis == SDL_CONTROLLER_AXIS_RIGHTY;
        Sticks[isRight][isUpright] = isUpright ? -value : value;
        Target.Send(ControlChange{isRight ? Control::RightStick : Control::LeftStick, WithoutDeadZone(Sticks[isRight])});
    }
}

/// A pawn must not run on because the cable came out.
void SdlInput::ReleaseGamepad()
{
    Sticks[0] = Sticks[1] = Vector2{0};
    for (Control control = Control::South; control <= Control::RightStick; control = After(control, 1))
        Target.Release(control);
}

} // namespace Orbis

/*
 * Gathers input events in a queue and applies them once a frame, in the order they came. Each
 * event first updates the state kept here and is then announced, so subscribers can read the new
 * values. Pointer presses and direction buttons also produce changes of derived controls, which
 * take the same path as those of real ones. On the way it notes which kind of device was used last
 * and announces a switch.
 */
#include "engine/input/Input.h"

#include "engine/base/Text.h"
#include "engine/host/Engine.h"
#include "engine/input/SdlInput.h"
#include "engine/platform/Screen.h"
#include "engine/platform/Window.h"

#include <unicode/uchar.h>
#include <unicode/uscript.h>

#include <algorithm>

namespace Orbis {

namespace {

struct ButtonStick {
    Control Stick, Left, Right, Up, Down;
};

// The rows follow the order of the fields, left, right, up, down; swapped entries would turn the
// stick round.
constexpr ButtonStick ButtonSticks[] = {
    {Control::Wasd, Control::A, Control::D, Control::W, Control::S},
    {Control::Arrows, Control::Left, Control::Right, Control::Up, Control::Down},
    {Control::Pad, Control::PadLeft, Control::PadRight, Control::PadUp, Control::PadDown},
};

bool IsLatin(char32_t character)
{
    return uscript_hasScript(static_cast<UChar32>(character), USCRIPT_LATIN);
}

} // namespace

Input::Input() : Translator(std::make_unique<SdlInput>(*this))
{
    WindowEvents = Engine::Get<Window>().EventArrived.Subscribe([this](const SDL_Event& event) {
        Translator->Translate(event, {Engine::Get<Screen>().Size(), Engine::Get<Window>().PixelsPerPoint()});
    });
    WindowSight = Engine::Get<Window>().MinimisedChanged.Subscribe([this](bool isMinimised) {
        if (isMinimised)
            Translator->LosePointers();
        else
            SdlInput::SetTextInput(Typing); // a display that has come back starts with it on
    });
}

// Defined here because the header only declares `SdlInput`, and destroying the `unique_ptr` needs
// the whole type.
Input::~Input() = default;

void Input::Send(const InputEvent& event)
{
    Waiting.push_back(event);
}

void Input::Type(std::string_view text, Control letterKey)
{
    // `NextCodePoint` moves `at` on, past all bytes of a character, so the loop has no step of its
    // own.
    for (std::size_t at = 0; at < text.size();)
        Send(KeyStroke{.Character = NextCodePoint(text, at), .LetterKey = letterKey});
}

void Input::SetTyping(bool isTyping)
{
    // Remembered as well as passed on, since the handler for a restored window sets text input
    // from it again.
    Typing = isTyping;
    SdlInput::SetTextInput(isTyping);
}

bool Input::HasScreenKeyboard()
{
    return SdlInput::HasScreenKeyboard();
}

void Input::Run(FramePhase phase)
{
    if (phase != FramePhase::Input)
        return;
    if (Engine::Get<Window>().IsShown())
        Translator->Start();
    HasPressBegun = false;
    Arrived.clear();
    // The swap leaves `Waiting` empty before any handler runs. What a handler sends goes there and
    // comes next frame, so the list being walked never changes.
    std::swap(Arrived, Waiting);
    for (const InputEvent& event : Arrived)
        std::visit([this](const auto& change) { Apply(change); }, event);
}

void Input::Apply(const PointerChange& change)
{
    LastPosition = change.Position;
    // A press also removes its number before adding it, so a pointer pressed twice without a
    // release isn't listed twice.
    if (change.Phase != PointerPhase::Moved)
        std::erase(PressedPointers, change.Id);
    if (change.Phase == PointerPhase::Pressed) {
        PressedPointers.push_back(change.Id);
        HasPressBegun = true;
        Use(change.Id == MouseId ? Device::Keyboard : Device::Touch);
    }
    // Stands for all pointers together: with two fingers down, lifting the first leaves the value
    // at 1, and only lifting the second brings it to 0.
    Apply(ControlChange{Control::PointerPress, {PressedPointers.empty() ? 0 : 1, 0}});
    PointerChanged(change);
}

void Input::Apply(const ControlChange& change)
{
    if (change.Source == Control::None || ValueOf(change.Source) == change.Value)
        return;
    Values[std::size_t(change.Source)] = change.Value;
    // Relies on the order of `Control`: what comes before `South` counts as keyboard, from there
    // up to `ScreenStick` as gamepad, and the rest changes no device. Letting go doesn't count as
    // use.
    if (change.Source < Control::ScreenStick && change.Value != Vector2{0})
        Use(change.Source < Control::South ? Device::Keyboard : Device::Gamepad);
    ControlChanged(change.Source);
    for (const auto& [stick, left, right, up, down] : ButtonSticks) {
        if (change.Source != left && change.Source != right && change.Source != up && change.Source != down)
            continue;
        // Opposite buttons cancel out. D and W give (1, 1), shortened to about (0.71, 0.71) so
        // that diagonals aren't stronger; zero is kept from `normalize`, which would divide by its
        // length.
        const Vector2 way{int(IsDown(right)) - int(IsDown(left)), int(IsDown(up)) - int(IsDown(down))};
        Apply(ControlChange{stick, way == Vector2{0} ? way : glm::normalize(way)});
    }
}

void Input::Apply(const KeyStroke& stroke)
{
    Use(Device::Keyboard);
    Typed(stroke);
}

void Input::Apply(const KeyLayout& layout)
{
    // One letter from a to z is enough to keep a layout; any other is replaced by a default
    // `KeyLayout`.
    const bool isLatin = std::ranges::any_of(layout.Characters, [](char32_t each) { return each >= 'a' && each <= 'z'; });
    Layout = isLatin ? layout : KeyLayout();
    DeviceChanged();
}

std::string Input::CaptionOf(Control letterKey) const
{
    // Counts on the letter controls standing in alphabetical order: C is place 2, and where the
    // layout has no character there, 'A' + 2 gives "C". A control that is no letter makes `at`
    // throw.
    const int place = int(letterKey) - int(Control::A);
    const char32_t character = Layout.Characters.at(std::size_t(place));
    std::string caption;
    AppendUtf8(caption, character ? char32_t(u_toupper(UChar32(character))) : U'A' + char32_t(place));
    return caption;
}

char32_t Input::InLatin(const KeyStroke& stroke) const
{
    // Strokes without a letter key, and those already Latin, stay as they are, in their own case.
    // A replacement is a capital, as it comes from `CaptionOf`.
    if (stroke.LetterKey == Control::None || IsLatin(stroke.Character))
        return stroke.Character;
    std::size_t start = 0;
    const char32_t onKey = NextCodePoint(CaptionOf(stroke.LetterKey), start);
    return IsLatin(onKey) ? onKey : stroke.Character;
}

void Input::Use(Device device)
{
    // The new device is stored before the event is raised, so subscribers already read it from
    // `LastDevice`.
    if (std::exchange(Used, device) != device)
        DeviceChanged();
}

} // namespace Orbis

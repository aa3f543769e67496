/*
 * Checks how device input becomes actions, pointer changes and keystrokes. Input goes in straight
 * through Devices, as SDL events handed to the window, or, for the gamepad, through SDL's own
 * queue and a translator. Subscribers then write what they are told to Heard. HeardAfterFrame
 * steps one frame and empties that note, so an expected string covers what was heard since the
 * previous call.
 */
#include "engine/assets/Assets.h"
#include "engine/input/Input.h"
#include "engine/input/InputActions.h"
#include "engine/input/SdlInput.h"
#include "engine/platform/Window.h"
#include "tests/support/EngineTest.h"

#include <SDL2/SDL.h>
#include <fmt/format.h>

namespace Orbis {
namespace {

class InputTests : public EngineTest {
protected:
    // Subscribes before it enables the action, so that no event is missed, and stores the
    // subscriptions in Kept, as a dropped Subscription ends its listening. A cancelled action is
    // noted as "released" if its control was let go and as "cut" otherwise.
    Ref<InputAction> Watch(
        std::vector<std::string> bindings, InputActionKind kind = InputActionKind::Button, float tapSeconds = 0)
    {
        const auto action = MakeRef<InputAction>(std::move(bindings), kind, tapSeconds);
        Kept.push_back(action->Started.Subscribe([this](const auto&) { Heard += "started "; }));
        Kept.push_back(action->Performed.Subscribe([this](const auto&) { Heard += "performed "; }));
        Kept.push_back(
            action->Cancelled.Subscribe([this](const auto& event) { Heard += event.WasReleased ? "released " : "cut "; }));
        action->Enable();
        return action;
    }

    std::string HeardAfterFrame()
    {
        Step();
        return std::exchange(Heard, {});
    }

    static void Arrive(const SDL_Event& event) { Engine::Get<Window>().EventArrived(event); }
    static void ArriveKey(Uint32 type, SDL_Scancode key, Uint8 repeat = 0)
    {
        Arrive({.key = {.type = type, .repeat = repeat, .keysym = {.scancode = key}}});
    }

    Input& Devices = Engine::Get<Input>();
    std::string Heard;
    // Declared after Heard and so destroyed before it, because the handlers it keeps alive write
    // there.
    std::vector<Subscription> Kept;
};

TEST_F(InputTests, BackIsAShortPressOnAnyDevice)
{
    const auto back = Watch({"*/{Back}"}, InputActionKind::Value, 0.5f);
    // Press and release fall into the same frame, and the action must still notice both.
    for (const Control control : {Control::Escape, Control::PhoneBack, Control::East}) {
        Devices.Press(control);
        Devices.Release(control);
        EXPECT_EQ(HeardAfterFrame(), "started performed ") << PathOf(control);
    }
    Devices.Press(Control::Escape);
    // Being held for 0.6 seconds exceeds the 0.5 of a tap, so letting go cancels the action
    // instead of performing it.
    StepFor(0.6);
    Devices.Release(Control::Escape);
    EXPECT_EQ(HeardAfterFrame(), "started released ");
}

TEST_F(InputTests, SwitchingOffCancelsAndOnlyAStickIsTakenUpAgain)
{
    const auto dash = Watch({"Keyboard/Space"});
    const auto move = Watch({"Keyboard/Wasd", "Gamepad/LeftStick"}, InputActionKind::Value);
    // The stick leans left by 0.3, while W and D together give (1, 1) brought to length 1, about
    // 0.71 each. The keys' value is read as it is, with nothing of the stick mixed in.
    Devices.Send(ControlChange{Control::LeftStick, {-0.3f, 0}});
    for (const Control key : {Control::Space, Control::W, Control::D})
        Devices.Press(key);
    HeardAfterFrame();
    EXPECT_TRUE(dash->WasPressedThisFrame());
    EXPECT_EQ(move->ReadValue(), glm::normalize(Vector2{1, 1}));

    // The keys are still down, so both actions end as cut and not as released.
    dash->Disable();
    move->Disable();
    EXPECT_EQ(HeardAfterFrame(), "cut cut ");
    EXPECT_FALSE(move->IsPressed());
    // Space is still down, but dash waits for a new press. The single "started performed" comes
    // from move.
    dash->Enable();
    move->Enable();
    EXPECT_EQ(HeardAfterFrame(), "started performed ");
    EXPECT_FALSE(dash->IsPressed());
}

TEST_F(InputTests, AnAssetsActionsAreFoundByMapAndName)
{
    const auto actions = Assets::Current().Load<InputActions>("input/Interface.json");
    actions->Enable();
    Devices.Press(Control::Digit3);
    Devices.Send(PointerChange{0, PointerPhase::Pressed});
    Step();
    EXPECT_TRUE(actions->Get("Debug/3").IsPressed() && actions->Get("UI/Click").IsPressed() && Devices.PressBeganThisFrame());
    EXPECT_FALSE(actions->Get("Debug/4").IsPressed());
    // The finger stays down, yet the press counts as begun for one frame only.
    Step();
    EXPECT_FALSE(Devices.PressBeganThisFrame());
    // A path needs both a map and an action that exist; otherwise Find comes back with nothing and
    // does not throw.
    for (const char* path : {"Debug", "Debug/x", "Nothing/3", ""})
        EXPECT_FALSE(actions->Find(path)) << path;

    // A misspelt binding does not throw out of Watch but is reported as an error that names it.
    Watch({"Keyboard/Spaec"});
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("Keyboard/Spaec")));
}

TEST_F(InputTests, TheWindowsPointersArriveInPixelsFromTheLowerLeftAndOnce)
{
    Kept.push_back(Devices.PointerChanged.Subscribe([this](const PointerChange& change) {
        Heard += fmt::format("{}:{}@{},{} ", change.Id, int(change.Phase), change.Position.x, change.Position.y);
    }));
    // SDL counts y from the top, so 20 becomes 720 - 20 = 700. The right button and the pointer
    // leaving the window add nothing to the note.
    Arrive({.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 10, .y = 20}});
    Arrive({.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_RIGHT}});
    Arrive({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_LEAVE}});
    EXPECT_EQ(HeardAfterFrame(), "-1:1@10,700 ");

    // SDL gives a finger's place as fractions from the top left: 0.5 * 1280 = 640 and (1 - 0.25) *
    // 720 = 540. The mouse press marked SDL_TOUCH_MOUSEID is SDL's echo of a touch and must be
    // dropped, or one touch would arrive twice.
    Arrive({.tfinger = {.type = SDL_FINGERDOWN, .fingerId = 900, .x = 0.5f, .y = 0.25f}});
    Arrive({.button = {.type = SDL_MOUSEBUTTONDOWN, .which = SDL_TOUCH_MOUSEID, .button = SDL_BUTTON_LEFT}});
    Arrive({.tfinger = {.type = SDL_FINGERDOWN, .fingerId = 901, .y = 1}});
    // Lifting finger 900 frees the number 0, which goes to finger 902, while 901 still has 1.
    Arrive({.tfinger = {.type = SDL_FINGERUP, .fingerId = 900, .y = 1}});
    Arrive({.tfinger = {.type = SDL_FINGERDOWN, .fingerId = 902, .y = 1}});
    EXPECT_EQ(HeardAfterFrame(), "0:1@640,540 1:1@0,0 0:2@0,0 0:1@0,0 ");
}

TEST_F(InputTests, KeysAreControlsOrTypingButNeverBoth)
{
    const auto jump = Watch({"Keyboard/Space"});
    Kept.push_back(
        Devices.Typed.Subscribe([this](const KeyStroke& stroke) { Heard += stroke.Character ? "character " : "key "; }));
    const SDL_Event text{.text = {.type = SDL_TEXTINPUT, .text = "é"}};
    // Outside typing the key drives the action and the text that comes with it is dropped.
    ArriveKey(SDL_KEYDOWN, SDL_SCANCODE_SPACE);
    Arrive(text);
    EXPECT_EQ(HeardAfterFrame(), "started performed ");

    Devices.SetTyping(true);
    // jump is held as typing begins and ends as released. The next Space is then a keystroke,
    // followed by its character, and starts no action.
    ArriveKey(SDL_KEYUP, SDL_SCANCODE_SPACE);
    ArriveKey(SDL_KEYDOWN, SDL_SCANCODE_SPACE);
    Arrive(text);
    EXPECT_EQ(HeardAfterFrame(), "released key character ");
    // Two repeats arrive and one is heard: Backspace may go on deleting while it is held.
    ArriveKey(SDL_KEYDOWN, SDL_SCANCODE_BACKSPACE, 1);
    ArriveKey(SDL_KEYDOWN, SDL_SCANCODE_RETURN, 1);
    EXPECT_EQ(HeardAfterFrame(), "key ") << "a held Enter confirms once";
    Devices.SetTyping(false);
    // A repeat is no new press, so a key still held from typing does not start jump.
    ArriveKey(SDL_KEYDOWN, SDL_SCANCODE_SPACE, 1);
    EXPECT_EQ(HeardAfterFrame(), "");
}

TEST_F(InputTests, AGamepadHasADeadZoneAndRestsWhenUnplugged)
{
    SdlInput translator(Devices);
    translator.Start();
    // Empties SDL's queue through the translator and then steps a frame. SDL_PollEvent also pumps
    // SDL, which turns changes of the virtual pad into events.
    const auto poll = [&] {
        for (SDL_Event event; SDL_PollEvent(&event);)
            translator.Translate(event, {});
        Step();
    };
    const int index
        = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX, SDL_CONTROLLER_BUTTON_MAX, 0);
    poll();
    // SDL finds a joystick by its instance id only while it is open, so a null here would mean
    // that the translator did not open it on arrival.
    SDL_Joystick* pad = SDL_JoystickFromInstanceID(SDL_JoystickGetDeviceInstanceID(index));
    ASSERT_TRUE(pad) << "a gamepad that is plugged in is opened";
    poll();
    // A value of 3000 out of 32767 is about 0.09 and stays within the dead zone. SDL's y axis
    // points down, so -32768 is fully up and must come out as exactly 1.
    SDL_JoystickSetVirtualAxis(pad, SDL_CONTROLLER_AXIS_RIGHTX, 3000);
    SDL_JoystickSetVirtualAxis(pad, SDL_CONTROLLER_AXIS_LEFTY, -32768);
    SDL_JoystickSetVirtualButton(pad, SDL_CONTROLLER_BUTTON_DPAD_LEFT, 1);
    poll();
    EXPECT_FALSE(Devices.IsDown(Control::RightStick));
    EXPECT_EQ(Devices.ValueOf(Control::LeftStick), Vector2(0, 1));
    EXPECT_EQ(Devices.ValueOf(Control::Pad), Vector2(-1, 0));
    // No axis or button is let go first; the unplugging alone must bring both controls to rest.
    SDL_JoystickDetachVirtual(index);
    poll();
    EXPECT_FALSE(Devices.IsDown(Control::LeftStick) || Devices.IsDown(Control::Pad));
}

} // namespace
} // namespace Orbis

#include "engine/input/Input.h"
#include "engine/text/Label.h"
#include "framework/keyboard/KeyboardController.h"
#include "framework/keyboard/KeyboardLayouts.h"
#include "framework/keyboard/sample/SampleKeycapController.h"
#include "game/Valdor.h"
#include "tests/engine/input/TouchTest.h"
#include "tests/support/StrikeKey.h"

namespace Kwex::Valdor {
namespace {

using RealKeysTest = TouchTest;

TEST_F(RealKeysTest, EveryLayoutWritesLatinLettersAndALatinOneItsOwn)
{
    constexpr std::u32string_view english = U"abcdefghijklmnopqrstuvwxyz";
    constexpr std::u32string_view french = U"qbcdefghijkl,noparstuvzxyw";
    constexpr std::u32string_view greek = U"αβψδεφγηιξκλμνοπ;ρστθωςχυζ";
    const struct {
        std::u32string_view Layout;
        SDL_Scancode Place;
        SDL_Keymod Held;
        std::string_view Written;
        std::string_view Typed;
    } cases[] = {
        {greek, SDL_SCANCODE_A, KMOD_NONE, "α", "A"},
        {greek, SDL_SCANCODE_Q, KMOD_LSHIFT, ":", "Q"},
        {english, SDL_SCANCODE_Q, KMOD_NONE, "й", "Q"}, // the system doesn't tell that it switched to its second layout
        {english, SDL_SCANCODE_Q, KMOD_RALT, "@", "@"},
        {english, SDL_SCANCODE_E, KMOD_NONE, "é", "E"},
        {english, SDL_SCANCODE_APOSTROPHE, KMOD_LSHIFT, "İ", "I"},
        {french, SDL_SCANCODE_Q, KMOD_NONE, "a", "A"},
        {french, SDL_SCANCODE_M, KMOD_NONE, ",", ","},
    };
    Show(R"({"name": "Typed", "components": [{"_t": "Label"}]}, {"name": "Sent", "components": [{"_t": "Label"}]},
        {"name": "Listener", "components": [{"_t": "SampleInputController", "InputFieldText": "../Typed", "SentText": "../Sent"}]},
        {"template": "templates/keyboard/Keyboard.json", "changes": [{"at": "Area/Keys", "components": [{"_t": "RealKeys"}]}]})");
    Page->FindBelow<KeyboardController>()->Init(
        KeyboardLayouts::FromLanguage("en", ""), At<BaseKeyboardInputListener>("Listener"), MakeRef<SampleKeycapData>("Go"));
    for (const auto& [layout, place, held, written, typed] : cases) {
        KeyLayout characters;
        std::ranges::copy(layout, characters.Characters.begin());
        Engine::Get<Input>().Send(characters);
        StrikeKey(place, place <= SDL_SCANCODE_Z ? layout[std::size_t(place - SDL_SCANCODE_A)] : 0, held, written);
        Step();
        EXPECT_EQ(At<Label>("Typed").Text(), typed) << written;
        Await(Hand::TypeKey(Control::Enter));
    }
}

} // namespace
} // namespace Kwex::Valdor

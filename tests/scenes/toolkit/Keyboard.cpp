/*
 * Types on an on-screen keyboard with fingers and gamepad and compares the page's text, first at
 * length in one language, then with one word in each of the others. Changing the language replaces
 * the whole keyboard, so keys are looked up by their text at each use and never kept. Each part
 * builds on the text that the one before left in the field, until a send empties it.
 */
#include "engine/base/Text.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Hand.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "framework/keyboard/KeyboardController.h"
#include "framework/keyboard/KeyboardLayouts.h"
#include "framework/keyboard/sample/SampleKeycapController.h"
#include "tests/scenes/Steps.h"

namespace Kwex::Tamber {
namespace {

struct ShownLanguage {
    const char* Code;
    const char* Name;
    const char* Send;
    const char* Word;
};

// The order counts: the first entry shows at the start and is the one that the long part of Play
// types on, and each tap on the language button moves one entry down.
constexpr ShownLanguage Languages[] = {
    {"en", "English", "Send", "HELLO"},
    {"de", "Deutsch", "Senden", "GRÖßE"},
    {"es", "Español", "Enviar", "NIÑO"},
    {"ru", "Русский", "Ввод", "ПРИВЕТ"},
    {"fr", "Français", "Envoyer", "SALUT"},
    {"pt", "Português", "Enviar", "OI"},
    {"it", "Italiano", "Invia", "CIAO"},
};

class KeyboardSteps final : public Steps {
public:
    static void Describe(TypeBuilder<KeyboardSteps>& type)
    {
        type.Name("Tests.KeyboardSteps");
        type.Base<Steps>();
    }

private:
    void OnStarted() override
    {
        // Wraps around: with seven languages, index 6 leads to 7 % 7 = 0, the first again.
        At<Button>("Page/Language").Clicked.Subscribe(*this, [this] { ShowLanguage((Shown + 1) % std::size(Languages)); });
        ShowLanguage(0);
        // Called last, so that whatever the base starts finds a keyboard in place.
        Steps::OnStarted();
    }

    void ShowLanguage(std::size_t index)
    {
        Shown = index;
        // Empty on the first call, when there is no keyboard to remove yet.
        if (Tray)
            Tray->Destroy();
        Tray = Instantiate("templates/keyboard/Keyboard.json", &At("Page"));
        Keys = Tray->FindBelow<KeyboardController>();
        Keys->Init(KeyboardLayouts::FromLanguage(Languages[index].Code, ""), At<BaseKeyboardInputListener>("Page"),
            MakeRef<SampleKeycapData>(Languages[index].Send));
        At<Label>("Page/Language/Text").SetText(Languages[index].Name);
    }

    SceneObject& Key(std::string_view text) const { return Keys->GetControllerForKey(text).Owner(); }
    Vector2 On(std::string_view text) const { return Hand::PointOf(Key(text)); }
    const std::string& Typed() const { return At<Label>("Page/Panel/Field/Text").Text(); }
    void ExpectTyped(const std::string& text) const { Expect(Typed() == text, text + ", not: " + Typed()); }

    // Taps one key for each code point, not for each byte: "GRÖßE" is seven bytes in UTF-8 but
    // five taps. The word is taken by value, so the coroutine keeps its own copy while it is
    // suspended.
    Task<> Spell(std::string word)
    {
        for (std::size_t place = 0; place < word.size();) {
            const std::size_t start = place;
            NextCodePoint(word, place);
            co_await Hand::Tap(Key(word.substr(start, place - start)));
            co_await RealSeconds(0.08);
        }
    }

    // Passes only if the sent text matches and the field has been emptied as well; the next part
    // counts on that empty field.
    Task<> Send(std::string expected)
    {
        co_await Hand::Tap(Key(KeyboardLayouts::ACTION));
        Expect(At<Label>("Page/Panel/Sent").Text() == expected && Typed().empty(), expected + " is sent");
    }

    Task<> Play() override
    {
        co_await Step("tapping");
        co_await Spell("HELLO ");
        ExpectTyped("HELLO ");

        co_await Step("a finger slides from T to W, and types only where it lifts");
        co_await Hand::Drag(On("T"), On("W"), 1);
        ExpectTyped("HELLO W");

        co_await Step("a second finger types the first one's key at once");
        co_await Hand::Press(On("I"), 0);
        co_await RealSeconds(0.3);
        co_await Hand::Press(On("N"), 1);
        ExpectTyped("HELLO WI");
        co_await RealSeconds(0.3);
        co_await Hand::Lift(On("N"), 1);
        co_await Hand::Lift(On("I"), 0);
        ExpectTyped("HELLO WIN");

        co_await Step("symbols");
        co_await Hand::Tap(Key(KeyboardLayouts::TOGGLE_SYMBOLS));
        co_await Spell(" 5€!");
        ExpectTyped("HELLO WIN 5€!");

        co_await Step("backspace repeats while it is held");
        co_await Hand::Press(On(KeyboardLayouts::BACKSPACE));
        // Seven characters have to go, "WIN 5€!". The text must match exactly at some check, so
        // the repeat has to be slow enough for this state to be seen before the next character
        // goes.
        co_await WaitUntil([this] { return Typed() == "HELLO "; }, "all but the first word is gone");
        co_await Hand::Lift(On(KeyboardLayouts::BACKSPACE));
        co_await Hand::Tap(Key(KeyboardLayouts::TOGGLE_LETTERS));
        // The field holds "HELLO " with a space at its end, but the text is expected to arrive
        // without it.
        co_await Send("HELLO");

        co_await Step("the gamepad walks over the keys");
        using enum Control;
        // The first step right has to land on W, the next on E, and the step down on S, so this
        // relies on where the selection stands beforehand and on the English layout.
        for (const Control button : {PadRight, South, PadRight, South, PadDown, South}) {
            co_await Hand::Push(button);
            co_await RealSeconds(0.3);
        }
        ExpectTyped("WES");
        co_await Send("WES");

        // Starts at 1, as the first language has been played above. One tap a round keeps this
        // index level with Shown.
        for (std::size_t index = 1; index < std::size(Languages); index++) {
            co_await Step(Languages[index].Name);
            co_await Hand::Tap(At("Page/Language"));
            co_await Spell(Languages[index].Word);
            co_await Send(Languages[index].Word);
        }
    }

    // Index into Languages of the keyboard on show, from which the button finds the next.
    std::size_t Shown = 0;
    ObjectRef<SceneObject> Tray;
    // Lies below Tray and goes with it, so ShowLanguage replaces the two together.
    ObjectRef<KeyboardController> Keys;
};

LIST_TYPE(KeyboardSteps);

} // namespace
} // namespace Kwex::Tamber

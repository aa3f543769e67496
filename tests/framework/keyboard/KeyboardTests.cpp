/*
 * Checks the on-screen keyboard from its tables of keys up to the text that a listener receives.
 * The first tests compare the rows built for a language with their spelled form. The others open a
 * keyboard in a small scene, where taps, slides, raw pointer changes or gamepad buttons go in and
 * two labels show what was typed and what was sent. Open has to run first, since it builds the
 * scene and sets Keys, through which keys are found by their text.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Rectangle.h"
#include "engine/host/Engine.h"
#include "engine/input/Input.h"
#include "engine/text/Label.h"
#include "framework/keyboard/KeyboardController.h"
#include "framework/keyboard/KeyboardLayouts.h"
#include "framework/keyboard/sample/SampleKeycapController.h"
#include "tests/engine/input/TouchTest.h"

namespace Kwex::Tamber {
namespace {

using namespace KeyboardLayouts;
using testing::ThrowsMessage;

/// A row as its padding and its keys, with a gap as "_" and backspace as "<".
std::string Spelled(const KeyboardRow& row)
{
    std::string text = testing::PrintToString(row.Padding) + " ";
    for (const Ref<Keycap>& key : row.Keys())
        text += key->Type == KeycapType::Empty ? "_" : key->Type == KeycapType::Backspace ? "<" : key->Char;
    return text;
}

using KeyboardLayoutsTest = EngineTest;

TEST_F(KeyboardLayoutsTest, EachLanguageGetsItsKeysCentred)
{
    // Padding is half of what a row lacks to the widest row of its own set. German letters are 11
    // wide, so the nine keys of the third row get (11 - 9) / 2 = 1, while its symbols are 10 wide
    // and get 0.5. The country is compared as written: "ca" changes the French letters, "CA" falls
    // back to the same rows as no country.
    const struct {
        std::string Language, Country, SecondRow, ThirdRow, ThirdRowOfSymbols;
        float Width;
    } cases[] = {
        {"en", "us", "0.5 ASDFGHJKL", "0.5 _ZXCVBNM<", "0.5 _-'\":;*?<", 10},
        {"it", "", "0.5 ASDFGHJKL", "0.5 _ZXCVBNM<", "0.5 _-'\":;*?<", 10},
        {"pt", "br", "0.5 ASDFGHJKL", "0.5 _ZXCVBNM<", "0.5 _-'\":;*?<", 10},
        {"es", "", "0 ASDFGHJKLÑ", "0.5 _ZXCVBNM<", "1 -'\":;¿?<", 10},
        {"de", "", "0 ASDFGHJKLÖÄ", "1 YXCVBNMß<", "0.5 _-'\":;*?<", 11},
        {"ru", "", "0 ФЫВАПРОЛДЖЭ", "0 ЯЧСМИТЬБЮЪ<", "0.5 _-'\":;*?<", 11},
        {"fr", "ca", "0.5 ASDFGHJKL", "0.5 _ZXCVBNM<", "0.5 _-'\":;*?<", 10},
        {"fr", "CA", "0 QSDFGHJKLM", "1.5 WXCVBN<", "0.5 _-'\":;*?<", 10},
        {"fr", "", "0 QSDFGHJKLM", "1.5 WXCVBN<", "0.5 _-'\":;*?<", 10},
    };
    for (const auto& one : cases) {
        const Ref<Keyboard> keyboard = FromLanguage(one.Language, one.Country);
        SCOPED_TRACE(keyboard->ToString());
        EXPECT_EQ(Spelled(keyboard->LettersLayout.Rows().at(1)), one.SecondRow);
        EXPECT_EQ(Spelled(keyboard->LettersLayout.Rows().at(2)), one.ThirdRow);
        EXPECT_EQ(Spelled(keyboard->SymbolsLayout.Rows().at(2)), one.ThirdRowOfSymbols);
        EXPECT_EQ(keyboard->LettersLayout.LargerRowSize(), one.Width);
        EXPECT_EQ(keyboard->LettersLayout.Rows().at(3).Size(), 9);
    }
    EXPECT_EQ(Spelled(AzertyKeyboard("ca")->LettersLayout.Rows().at(0)), "0 AZERTYUIOP");
    EXPECT_THAT([] { FromLanguage("EN", ""); }, ThrowsMessage<ArgumentError>("Invalid language code: 'EN'"));
}

TEST_F(KeyboardLayoutsTest, OnlyTheFirstRowStaysFlushLeft)
{
    // The second row is widest with 6 + 2 = 8. The third is 2 + 2 = 4, as the empty text takes a
    // character's width, and moves in by (8 - 4) / 2 = 2. Centring would move the first row by 3,
    // but it stays at 0.
    const KeyboardLayout layout({{"A"}, {" ", "B"}, {"C", ""}}, {.Space = 6, .Character = 2});
    EXPECT_EQ(Spelled(layout.Rows()[0]), "0 A");
    EXPECT_EQ(Spelled(layout.Rows()[2]), "2 C"); // the empty text is no gap
}

/// The sample's keys, 100 units square, and its listener.
class KeyboardTest : public TouchTest {
protected:
    void Open(const Ref<Keyboard>& keyboard)
    {
        Show(R"({"name": "Typed", "components": [{"_t": "Label"}]}, {"name": "Sent", "components": [{"_t": "Label"}]},
            {"name": "Listener", "components": [{"_t": "SampleInputController", "InputFieldText": "../Typed", "SentText": "../Sent"}]},
            {"template": "templates/keyboard/Keyboard.json", "name": "Tray",
             "changes": [{"at": "Area", "components": [{"_t": "Rectangle", "Left": 0, "Bottom": 0, "Size": [1000, 400]}]}]})");
        // Keys is set before Init runs, so it stays usable when Init throws.
        Keys = At("Tray").FindBelow<KeyboardController>();
        Keys->Init(keyboard, At<BaseKeyboardInputListener>("Listener"), MakeRef<SampleKeycapData>("Go"));
        Step();
    }
    void Open() { Open(FromLanguage("en", "gb")); }

    SceneObject& Key(std::string_view key) const { return Keys->GetControllerForKey(key).Owner(); }
    Vector2 OnKey(std::string_view key) const { return Hand::PointOf(Key(key)); }
    bool Shows(std::string_view key, std::string_view part) const
    {
        const SceneObject& shown = Key(key).At("Body").At(part);
        // A part that is still fading, with an alpha below 1, counts as not shown.
        return shown.IsActiveSelf() && shown.Find<CanvasGroup>()->Alpha() == 1;
    }
    void Type(std::initializer_list<std::string_view> keys) const
    {
        for (const std::string_view key : keys)
            Await(Hand::Tap(Key(key)));
    }
    std::string Typed() const { return At<Label>("Typed").Text(); }

    ObjectRef<KeyboardController> Keys;
};

TEST_F(KeyboardTest, KeysLieWhereTheirRowsSayAndAGapTypesNothing)
{
    Open();
    // The origin is at the bottom left, so the top row of four has its middle at 350. Z comes
    // after half a key of padding and a gap of one: it starts at 150 and its middle is at 200.
    EXPECT_LT(glm::distance(OnKey("Q"), {50, 350}), 0.1f);
    EXPECT_LT(glm::distance(OnKey("Z"), {200, 150}), 0.1f);
    EXPECT_LT(glm::distance(OnKey(SPACE), {450, 50}), 0.1f);
    const auto bodyWidth = [&](std::string_view key) { return Keys->GetControllerForKey(key).Container->Size().x; };
    // A body fills 0.88 of a plain key; wider keys fill a larger share, 188 of 200 for the action
    // key and 392 of 400 for the space bar.
    EXPECT_NEAR(bodyWidth("Q"), 88, 0.1);
    EXPECT_NEAR(bodyWidth(ACTION), 200 * (0.88 + 2 * 0.03), 0.1);
    EXPECT_NEAR(bodyWidth(SPACE), 400 * (0.88 + 2 * 0.05), 0.1);

    // This point is in the gap left of Z, which reaches from 50 to 150.
    Await(Hand::TapAt({100, 150}));
    EXPECT_EQ(Typed(), "");
    EXPECT_THAT([&] { Keys->EnableKey("1"); }, ThrowsMessage<InvalidOperationError>("Can't find key 1 in the Keyboard en gb"));
}

TEST_F(KeyboardTest, TheSampleTypesSwitchesSetsAndSends)
{
    Open();
    Keys->DisableAllKeys(); // which only marks them
    // The first backspace finds no text and changes nothing, the second removes the B. The action
    // key sends the text and empties the field.
    Type({BACKSPACE, "A", "B", BACKSPACE, SPACE, TOGGLE_SYMBOLS, "7", TOGGLE_LETTERS, "C", ACTION});
    EXPECT_EQ(At<Label>("Sent").Text(), "A 7C");
    EXPECT_EQ(Typed(), "");
    EXPECT_FALSE(Keys->GetControllerForKey("A").Keycap->Enabled());
    Keys->EnableAllKeys();
    EXPECT_TRUE(Keys->GetControllerForKey("A").Keycap->Enabled());
}

TEST_F(KeyboardTest, BackspaceDropsWholeCharacters)
{
    // The emoji takes four bytes in UTF-8 and the letter before it two, so removing a single byte
    // would leave broken text.
    Open(BuildKeyboard("xx", "", {{"Ж", "😀", "\b"}}, {}));
    Type({"Ж", "😀", BACKSPACE});
    EXPECT_EQ(Typed(), "Ж");
}

TEST_F(KeyboardTest, ASlidingFingerTypesOnlyWhereItLifts)
{
    Open();
    Await(Hand::Press(OnKey("Q")));
    EXPECT_TRUE(Shows("Q", "Pressed") && Shows("Q", "Bubble"));
    Await(Hand::Slide(OnKey("Q"), OnKey("E")));
    EXPECT_FALSE(Shows("Q", "Pressed") || Shows("W", "Pressed") || Shows("Q", "Bubble"));
    EXPECT_TRUE(Shows("E", "Pressed"));
    EXPECT_EQ(Typed(), "");
    Await(Hand::Lift(OnKey("E")));
    EXPECT_EQ(Typed(), "E");

    // The keys end at a height of 400, so a finger lifted at 600 is on none of them.
    Await(Hand::Drag(OnKey("Q"), {50, 600}));
    EXPECT_EQ(Typed(), "E");
    EXPECT_FALSE(Shows("Q", "Pressed"));

    // Leaving the keys does not end the press: the finger may come back and type where it lifts.
    Await(Hand::Press(OnKey("Q")));
    Await(Hand::Slide(OnKey("Q"), {50, 600}));
    Await(Hand::Slide({50, 600}, OnKey("T")));
    Await(Hand::Lift(OnKey("T")));
    EXPECT_EQ(Typed(), "ET");
}

TEST_F(KeyboardTest, ASecondFingerTypesTheFirstKeyAtOnce)
{
    Open();
    Await(Hand::Press(OnKey("H"), 0));
    Await(Hand::Press(OnKey("I"), 1));
    EXPECT_EQ(Typed(), "H");
    EXPECT_FALSE(Shows("H", "Pressed"));
    // H was typed when the second finger came down, so lifting the first adds nothing.
    Await(Hand::Lift(OnKey("H"), 0));
    Await(Hand::Lift(OnKey("I"), 1));
    EXPECT_EQ(Typed(), "HI");
}

TEST_F(KeyboardTest, FingersThatOverlapTypeEachKeyOnceAndInOrder)
{
    using enum PointerPhase;
    // A new finger types the key under the one before it, which is then spent. In "WAN", A going
    // down types W, the slide of finger 0 to E is ignored, N going down types A, and lifting N
    // types N. In "THE", finger 1 has moved from G to H before E goes down, so H counts. A lost
    // finger types nothing. In the last case the second finger switches the set, and its own lift
    // types the symbol then under it.
    const struct {
        std::vector<std::tuple<int, PointerPhase, std::string_view>> Changes;
        std::string Typed;
    } cases[] = {
        {{{0, Pressed, "W"}, {1, Pressed, "A"}, {0, Moved, "E"}, {0, Released, "E"}, {0, Pressed, "N"}, {1, Released, "A"},
             {0, Released, "N"}},
            "WAN"},
        {{{0, Pressed, "A"}, {1, Pressed, "U"}, {1, Released, "U"}, {0, Moved, "S"}, {0, Released, "S"}}, "AU"},
        {{{0, Pressed, "L"}, {1, Pressed, "L"}, {0, Released, "L"}, {1, Released, "L"}}, "LL"},
        {{{0, Pressed, "T"}, {1, Pressed, "G"}, {1, Moved, "H"}, {2, Pressed, "E"}, {1, Released, "H"}, {2, Released, "E"},
             {0, Released, "T"}},
            "THE"},
        {{{0, Pressed, "Q"}, {0, Moved, "I"}, {0, Lost, "I"}, {0, Pressed, "O"}, {0, Released, "O"}}, "O"},
        {{{0, Pressed, TOGGLE_SYMBOLS}, {1, Pressed, "U"}, {0, Released, TOGGLE_LETTERS}, {1, Released, "7"}}, "7"},
    };
    Open();
    for (const auto& [changes, typed] : cases) {
        Keys->ShowLettersLayout();
        for (const auto& [finger, phase, key] : changes) {
            // The place is looked up anew for each change, because the set may have switched since
            // the change before.
            Engine::Get<Input>().Send(PointerChange{finger, phase, OnKey(key)});
            Step();
        }
        // Sending also empties the field, so the next case starts without text.
        Type({ACTION});
        EXPECT_EQ(At<Label>("Sent").Text(), typed);
    }
}

TEST_F(KeyboardTest, OnlyBackspaceRepeatsWhileItIsHeld)
{
    Open();
    Type({"A", "B", "C", "D", "E"});
    Await(Hand::Press(OnKey("F")));
    StepFor(2);
    Await(Hand::Lift(OnKey("F")));
    EXPECT_EQ(Typed(), "ABCDEF");

    const Vector2 point = OnKey(BACKSPACE);
    Await(Hand::Press(point));
    EXPECT_FALSE(Shows(BACKSPACE, "Bubble"));
    Await(Hand::Slide(point, point + Vector2{30, 0}, 0.1)); // within the key: the time runs on
    // With the slide, about 0.4 seconds are held and nothing has been removed. The first removal
    // comes by 0.53, two more follow within 0.22, and lifting removes one last character like a
    // tap.
    StepFor(0.3);
    EXPECT_EQ(Typed(), "ABCDEF");
    StepFor(0.13);
    EXPECT_EQ(Typed(), "ABCDE");
    StepFor(0.22);
    EXPECT_EQ(Typed(), "ABC");
    Await(Hand::Lift(point));
    EXPECT_EQ(Typed(), "AB");
}

TEST_F(KeyboardTest, HidingLetsGoWithoutTyping)
{
    Open();
    Await(Hand::Press(OnKey("A")));
    // Hiding forgets the press, so the lift after Show has nothing to type.
    Keys->Hide();
    EXPECT_FALSE(Shows("A", "Pressed"));
    Keys->Show();
    Await(Hand::Lift(OnKey("A")));
    EXPECT_EQ(Typed(), "");
}

TEST_F(KeyboardTest, AGamepadKeepsItsPlaceWhenTheSetsAreSwitched)
{
    Open();
    using enum Control;
    // South presses four keys: Q, A, the one that switches sets, and "-". PadLeft on Q has nowhere
    // to go. After the switch the focus is still in the bottom row, so one step up reaches the
    // symbols' third row.
    for (const Control button : {PadDown, South, PadLeft, PadDown, South, PadDown, PadDown, PadLeft, South, PadUp, South})
        Await(Hand::Push(button));
    EXPECT_EQ(Typed(), "QA-");
}

TEST_F(KeyboardTest, AKeyThatStandsTwiceAndDataOfAnotherClientAreRefused)
{
    // A key is found by its text, so one text may stand only once in a set.
    EXPECT_THROW(Open(BuildKeyboard("xx", "", {{"A", "B"}, {"A"}}, {})), ArgumentError);
    EXPECT_THROW(Keys->Init(FromLanguage("en", ""), At<BaseKeyboardInputListener>("Listener"), MakeRef<IKeycapData>()),
        InvalidOperationError);
}

} // namespace
} // namespace Kwex::Tamber

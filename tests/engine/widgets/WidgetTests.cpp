/*
 * Works buttons, toggles, sliders and text fields on a live canvas with simulated fingers, mouse
 * and keys, then checks their values, states and notifications. Scenes come from JSON, written out
 * in the test or joined by ShowColumn from widget templates. Note records an event under a name
 * and Take hands over the record and empties it, so an expected string fixes both the order and
 * the number of notifications. Tests step the engine to let transitions and pauses pass.
 */
#include "engine/base/Text.h"
#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Box.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/DrawnLayer.h"
#include "engine/input/Input.h"
#include "engine/objects/Clone.h"
#include "engine/platform/Clipboard.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/TextField.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"
#include "tests/engine/input/TouchTest.h"
#include "tests/support/StrikeKey.h"

namespace Orbis {
namespace {

class TellingButton final : public Button {
public:
    static void Describe(TypeBuilder<TellingButton>& type)
    {
        type.Name("Tests.TellingButton");
        type.Base<Button>();
    }

    std::string States;

private:
    void DoStateTransition(SelectionState state, bool instant) override
    {
        Button::DoStateTransition(state, instant);
        // One letter for each transition, with an exclamation mark for an instant one. The state's
        // number picks the letter, so the string has to follow the order of SelectionState.
        States += std::string(1, "NHPSD"[int(state)]) + (instant ? "!" : "");
    }
};

class Widgets : public TouchTest {
protected:
    /// Each "Template Name", one below the other.
    void ShowColumn(std::initializer_list<std::string_view> widgets)
    {
        // A widget is given as two words with one space, which is replaced by the JSON between
        // them: "Button Key" uses templates/widgets/Button.json under the name Key, and tests find
        // it at All/Key.
        std::vector<std::string> children;
        for (const std::string_view widget : widgets)
            children.push_back(R"({"template": "templates/widgets/)" + ReplaceAll(widget, " ", R"(.json", "name": ")") + "\"}");
        Show(R"({"name": "All", "components": [{"_t": "Rectangle", "Size": 400}, {"_t": "CanvasGroup"}, {"_t": "ToggleGroup"},
            {"_t": "VerticalGroup", "ChildForceExpandWidth": true}], "children": [)"
            + Join(children, ",") + "]}");
    }
};

TEST_F(Widgets, ASelectableRunsItsTransitionOnEveryChange)
{
    Show(
        R"({"name": "Face", "components": [{"_t": "Rectangle", "Size": 100}, {"_t": "CanvasGroup"}, {"_t": "Box", "Style": "button"}]})");
    TellingButton& button = At("Face").Add<TellingButton>();
    Await(Hand::Hover(On("Face")));
    Await(Hand::Press(On("Face"), MouseId));
    Await(Hand::Lift(On("Face"), MouseId));
    Await(Hand::TapAt({0, 0}, MouseId));
    At<CanvasGroup>("Face").SetInteractable(false);
    Step();
    // The button starts with an instant N and gets H from the mouse above it. The S twice in a row
    // is wanted: the transition runs again though the letter stays the same. The tap elsewhere
    // brings N, and the group that stops being interactable D.
    EXPECT_EQ(button.States, "N!HSPSSND");

    At<CanvasGroup>("Face").SetInteractable(true);
    Await(Hand::Press(On("Face")));
    StepFor(0.1);
    At("Face").SetActive(false);
    At("Face").SetActive(true);
    EXPECT_NE(button.CurrentState(), SelectionState::Pressed);
}

TEST_F(Widgets, APressedButtonSinksWithWhatIsOnItButStaysUnderTheFinger)
{
    Show(
        R"({"name": "Face", "components": [{"_t": "Rectangle", "Size": [400, 100], "Pivot": 0}, {"_t": "Box", "Style": "button", "Lip": 10},
        {"_t": "Button"}], "children": [{"name": "Mark", "components": [{"_t": "Rectangle", "Size": 50}, {"_t": "Image"}]}]})");
    Note(At<Button>("Face").Clicked, "clicked");
    // Index 4 is a corner of Mark as long as Face draws four vertices before it.
    const auto cornerOfMark = [&] { return Vector2(Page->Find<Canvas>()->Drawing()->Vertices()[4].Position); };
    const Vector2 atRest = cornerOfMark();
    // One unit below the top edge, where a sinking button would slip from under the finger if its
    // touch area moved along.
    const Vector2 edge = On("Face", 0.005f, 0.99f);

    Await(Hand::Press(edge));
    StepFor(0.1);
    // Mark's lower left corner lies 25 from the middle both ways, so moving in by 1 is a scale of
    // 0.96 about the middle. The lip of 10 loses 7, which together makes 1 right and 6 down.
    EXPECT_LT(glm::distance(cornerOfMark(), atRest + Vector2{1, 1 - 7}), 0.01f)
        << "a little smaller, and down by what the lip lost";
    Await(Hand::Lift(edge));
    EXPECT_EQ(Take(), "clicked ");
    StepFor(0.3);
    EXPECT_EQ(cornerOfMark(), atRest);

    Await(Hand::Press(On("Face")));
    StepFor(0.1);
    At("Face").SetActive(false);
    At("Face").SetActive(true);
    Step();
    EXPECT_EQ(cornerOfMark(), atRest);
}

TEST_F(Widgets, WhatCostsSomethingIsNotBoughtByWhoeverGoesOnTappingWhereAnotherButtonWas)
{
    // Former covers Buy exactly and takes the taps until it is hidden; Else stands to the side.
    Show(R"(
        {"name": "Buy", "components": [{"_t": "Rectangle", "Size": 200}, {"_t": "Box"}, {"_t": "Button", "Costs": true}]},
        {"name": "Else", "components": [{"_t": "Rectangle", "X": 300, "Size": 100}, {"_t": "Box"}, {"_t": "Button"}]},
        {"name": "Former", "components": [{"_t": "Rectangle", "Size": 200}, {"_t": "Box"}, {"_t": "Button"}]})");
    Note(At<Button>("Buy").Clicked, "Buy");
    const auto tap = [this](const std::string& place, double pause) {
        // The pause follows the tap, so a tap is judged by the pause of the call before it.
        Await(Hand::TapAt(On(place)));
        StepFor(pause);
    };
    tap("Buy", 0.3);
    At("Former").SetActive(false);
    // These taps come after pauses of 0.3, 0.1, 0.3 and 0.5 seconds. The fourth is over a second
    // later than the one on Former and still refused, so a refused tap starts the wait anew; the
    // next, after 0.8, buys.
    for (const double pause : {0.1, 0.3, 0.5, 0.8})
        tap("Buy", pause);
    EXPECT_EQ(Take(), "");
    tap("Buy", 1);
    EXPECT_EQ(Take(), "Buy ") << "after a pause";

    tap("Else", 0.1);
    tap("Buy", 1);
    EXPECT_EQ(Take(), "Buy ") << "quick, but at another place";

    At("Former").SetActive(true);
    // Former covers Buy again but is disabled, so the tap gets no answer and starts no wait.
    At<Button>("Former").SetEnabled(false);
    tap("Buy", 0.2);
    At("Former").SetActive(false);
    tap("Buy", 1);
    EXPECT_EQ(Take(), "Buy ") << "impatient, as what was there before answered to nothing";

    // Pressed on Buy but lifted over Else, this is no click, and the tap right after it counts.
    Await(Hand::Swipe(On("Buy"), On("Else")));
    tap("Buy", 1);
    EXPECT_EQ(Take(), "Buy ") << "again at once, as the finger had slipped off";
}

TEST_F(Widgets, APauseBeforeWhatCostsSomethingCountsInSlowFramesButAHitchIsNone)
{
    Show(R"({"name": "Buy", "components": [{"_t": "Rectangle", "Size": 200}, {"_t": "Box"}, {"_t": "Button", "Costs": true}]})");
    Note(At<Button>("Buy").Clicked, "Buy");
    /// In the last of so many frames.
    const auto tapIn = [this](int frames, double seconds) {
        for (int frame = 1; frame < frames; ++frame)
            Engine::Current().Step(seconds);
        // Not awaited, so that the tap falls into a frame of the length given here.
        Hand::TapAt(On("Buy")).Forget();
        Engine::Current().Step(seconds);
        Step();
        return Take();
    };
    EXPECT_EQ(tapIn(2, 1), "Buy ");
    // Two seconds in a single frame do not count as a pause. The refused tap starts the wait
    // again: 3 frames of 0.1 are too short, while 3 of 0.3 make 0.9 and are enough.
    EXPECT_EQ(tapIn(1, 2), "") << "a hitch";
    EXPECT_EQ(tapIn(3, 0.1), "") << "after it";
    EXPECT_EQ(tapIn(3, 0.3), "Buy ") << "three frames a second";
}

TEST_F(Widgets, AListenerMayDestroyItsWidgetAtOnce)
{
    ShowColumn({"Button Key", "Switch Flag", "Slider Level", "Field Code"});
    const auto destroyOn = [&](auto& event, const char* path) {
        // Accepts whatever arguments an event passes. The widget is gone before its own
        // notification returns, so it must not touch itself afterwards.
        event.Subscribe(*Page, [object = ObjectRef(At(path))](auto&&...) { object->DestroyNow(); });
    };
    destroyOn(At<Button>("All/Key").Clicked, "All/Key");
    destroyOn(At<Toggle>("All/Flag").ValueChanged, "All/Flag");
    destroyOn(At<Slider>("All/Level").ValueChanged, "All/Level");
    destroyOn(At<TextField>("All/Code").Selected, "All/Code");
    for (const char* path : {"All/Key", "All/Flag", "All/Level", "All/Code"}) {
        Await(Hand::TapAt(On(path, 0.8f)));
        EXPECT_FALSE(Page->FindAt(path)) << path;
    }
    // The field was destroyed while gaining the focus and must not leave the input waiting for
    // text.
    EXPECT_FALSE(Engine::Get<Input>().IsTyping());
}

TEST_F(Widgets, TogglesOfAGroupNotifyOffBeforeOnAndAgainWhenTheLitOneIsTapped)
{
    ShowColumn({"Tab A", "Tab B", "Switch Alone"});
    ToggleGroup& group = At<ToggleGroup>("All");
    for (const std::string name : {"A", "B", "Alone"})
        Note(At<Toggle>("All/" + name).ValueChanged, name);
    Toggle& a = At<Toggle>("All/A");
    a.SetGroup(group);
    At<Toggle>("All/B").SetGroup(group);

    // A and B belong to the group, Alone does not. Tapping B while it is lit keeps it on and
    // notifies again, whereas Alone switches off.
    for (const char* path : {"All/A", "All/B", "All/B", "All/Alone", "All/Alone"})
        Tap(path);
    EXPECT_EQ(Take(), "A=true A=false B=true B=true Alone=true Alone=false ");

    // Silent for B as well, which goes off here; the call after it changes nothing and so notifies
    // nobody.
    a.SetIsOnWithoutNotify(true);
    a.SetIsOn(true);
    EXPECT_EQ(Take(), "");
    EXPECT_EQ(group.TogglesOn().size(), 1u);
    EXPECT_TRUE(At("All/A/Lit").IsActive() && !At("All/B/Lit").IsActive());
    // Code may leave the group with nothing lit, while a tap on the lit toggle did not.
    a.SetIsOn(false);
    EXPECT_EQ(Take(), "A=false ");
    EXPECT_FALSE(group.IsAnyOn());
}

TEST_F(Widgets, AGroupKnowsTogglesThatWereNeverShown)
{
    // Hidden is on but inactive, so its group has to learn of it without the toggle ever having
    // been shown.
    Show(R"({"name": "Pattern", "components": [{"_t": "ToggleGroup"}], "children": [
        {"name": "Hidden", "active": false, "components": [{"_t": "Toggle", "Group": "..", "IsOn": true}]},
        {"name": "Shown", "components": [{"_t": "Toggle", "Group": ".."}]}]})");
    Clone(At("Pattern"), Page.Get()).Name = "Copy";
    for (const std::string group : {"Pattern", "Copy"}) {
        EXPECT_TRUE(At<ToggleGroup>(group).IsAnyOn()) << group;
        At<Toggle>(group + "/Shown").SetIsOn(true);
        // Showing Hidden must not bring its first state back, since Shown has taken its place
        // meanwhile.
        At(group + "/Hidden").SetActive(true);
        EXPECT_TRUE(At<Toggle>(group + "/Shown").IsOn()) << group;
    }
}

TEST_F(Widgets, AFileBindsAClickAndASlidersRelease)
{
    // Target is a path from the widget's own object, so ../Lamp is a sibling. The click lights the
    // lamp, and it stays lit while the slider is held, as OnRelease waits for the lift.
    Show(R"({"name": "Lamp", "active": false},
        {"name": "Key", "components": [{"_t": "Rectangle", "Left": 0}, {"_t": "Box"},
            {"_t": "Button", "OnClick": [{"Target": "../Lamp", "Method": "SetActive", "Argument": true}]}]},
        {"name": "Level", "components": [{"_t": "Rectangle", "Right": 0}, {"_t": "Box"},
            {"_t": "Slider", "OnRelease": [{"Target": "../Lamp", "Method": "SetActive", "Argument": false}]}]})");
    Tap("Key");
    Await(Hand::Press(On("Level")));
    EXPECT_TRUE(At("Lamp").IsActive());
    Await(Hand::Lift(On("Level")));
    EXPECT_FALSE(At("Lamp").IsActive());
}

TEST_F(Widgets, ASliderNotifiesRealChangesAndItsRelease)
{
    ShowColumn({"Slider Level"});
    Slider& slider = At<Slider>("All/Level");
    slider.SetRange(0, 4);
    slider.SetWholeNumbers(true);
    Note(slider.ValueChanged, "value");
    Note(slider.Released, "released");
    // Sets the value from inside its own notification. An equal value must not notify, or this
    // would never end.
    slider.ValueChanged.Subscribe(slider, [&](float value) { slider.SetValue(value); });

    // Starts in the middle of 0 to 4, at 2, and runs past the end of the track, where 4 is told
    // once.
    Await(Hand::Drag(On("All/Level/Track", 0.5f), On("All/Level/Track", 1.5f), 1));
    EXPECT_EQ(Take(), "value=2 value=3 value=4 released ");
    EXPECT_EQ(On("All/Level/Track/Handle"), On("All/Level/Track", 1));
    // Held at 4, where the slider already is, so nothing is noted for this call; the pad then goes
    // down to 3.
    slider.SetValue(9);
    Await(Hand::Push(Control::PadLeft));
    EXPECT_EQ(Take(), "value=3 released ");
    slider.SetInteractable(false);
    Await(Hand::Drag(On("All/Level/Track", 0.1f), On("All/Level/Track", 0.3f)));
    EXPECT_EQ(Take(), "");
}

TEST_F(Widgets, InAPageThatScrollsAFingerSetsASliderOnlyBySlidingAsideOrAsItLifts)
{
    constexpr int Finger = 0;
    const Vector2 up{0, 200}, aside{60, 20}, nowhere{0};
    // The mouse sets the value as it presses. A finger might be about to scroll, so its press
    // leaves 0.5. Sliding aside by 60 on a width of 240 adds 0.25 to 0.75 and gives 1. If the page
    // scrolls, the slider keeps 0.5 and tells of no release.
    const struct {
        const char* Name;
        int Pointer;
        Vector2 Way;
        float Pressed; // from the value 0.5, a quarter of the track further
        float Lifted;
        bool Scrolls = false;
    } cases[]{
        {"a tap", Finger, nowhere, 0.5f, 0.75f},
        {"a finger to the side", Finger, aside, 0.5f, 1},
        {"a finger that scrolls", Finger, up, 0.5f, 0.5f, true},
        {"a click", MouseId, nowhere, 0.75f, 0.75f},
        {"the mouse, upwards", MouseId, up, 0.75f, 0.75f},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.Name);
        Show(
            R"({"name": "View", "components": [{"_t": "Rectangle", "Size": 400}, {"_t": "TouchArea"}, {"_t": "ScrollView", "Content": "Rows"}],
            "children": [{"name": "Rows", "components": [{"_t": "Rectangle", "Left": 0, "Right": 0, "Top": 0, "Height": 1400}], "children": [
                {"name": "Level", "components": [{"_t": "Rectangle", "X": 0, "Top": 300, "Size": [240, 60]}, {"_t": "Box"},
                    {"_t": "Slider", "Value": 0.5}]}]}]})");
        const Slider& slider = At<Slider>("View/Rows/Level");
        Note(At<Slider>("View/Rows/Level").Released, "released");
        const Vector2 place = On("View/Rows/Level", 0.75f);
        Await(Hand::Press(place, each.Pointer));
        EXPECT_FLOAT_EQ(slider.Value(), each.Pressed);
        if (each.Way != nowhere)
            Await(Hand::Slide(place, place + each.Way, 0.2, each.Pointer));
        Await(Hand::Lift(place + each.Way, each.Pointer));
        EXPECT_FLOAT_EQ(slider.Value(), each.Lifted);
        EXPECT_EQ(Take(), each.Scrolls ? "" : "released ");
        EXPECT_EQ(At<ScrollView>("View").Offset().y > 0, each.Scrolls);
        Scenes::Current().UnloadAll();
    }
}

TEST_F(Widgets, AFieldTakesTheKeysWhileItHasTheFocus)
{
    ShowColumn({"Field Code", "Field Other"});
    TextField& field = At<TextField>("All/Code");
    Note(field.Selected, "selected");
    Note(field.Submitted, "submitted");
    Note(field.EditEnded, "ended");
    // Replaces the text while the field is notifying; the caret has to keep its place, or the next
    // characters would land elsewhere.
    field.Changed.Subscribe(field, [&](const std::string& text) { field.SetText(ToUpperAscii(text)); });

    Await(Hand::Type("lost"));
    Tap("All/Code");
    Await(Hand::Type("ac"));
    Await(Hand::TypeKey(Control::Left));
    // Left has put the caret between A and C, so three more characters bring it to 4. All five are
    // placed by the label, where markup would have been swallowed.
    Await(Hand::Type("<b>"));
    EXPECT_EQ(field.CaretIndex(), 4);
    EXPECT_EQ(At<Label>("All/Code/Opening/Text").UpdateNow().Placed().size(), 5u) << "typed tags are text";
    EXPECT_FALSE(At("All/Code/Opening/Hint").IsActive());
    Await(Hand::TypeKey(Control::Enter));
    EXPECT_EQ(Take(), R"(selected="" submitted="A<B>C" ended="A<B>C" )");
    EXPECT_FALSE(Engine::Get<Input>().IsTyping());

    field.Focus();
    Await(Hand::TypeKey(Control::A, {.Ctrl = true}));
    Await(Hand::TypeKey(Control::X, {.Ctrl = true}));
    Tap("All/Other");
    Await(Hand::TypeKey(Control::V, {.Ctrl = true}));
    EXPECT_EQ(At<TextField>("All/Other").Text(), "A<B>C");
    // The typing belongs to the other field by now. The Character is what gets written, not the
    // letter of the Key.
    field.ProcessKey({.Key = Control::A, .Character = U'&'});
    EXPECT_EQ(field.Text(), "&") << "made-up keys need no focus";
    At("All/Other").Destroy();
    Step();
    EXPECT_FALSE(Engine::Get<Input>().IsTyping());
}

TEST_F(Widgets, InAnyScriptShortcutsWriteNothingAndCodesCanBeTyped)
{
    ShowColumn({"Field Name"});
    TextField& field = At<TextField>("All/Name");
    field.SetText("Ada");
    field.Focus();
    // The shortcut is known by the key's place, as the layout gives a Greek letter for it. The
    // text that comes along must not replace the selection.
    StrikeKey(SDL_SCANCODE_A, U'α', KMOD_LCTRL, "α");
    Step();
    StrikeKey(SDL_SCANCODE_C, U'ψ', KMOD_LCTRL, "ψ");
    Step();
    EXPECT_EQ(field.Text(), "Ada");
    EXPECT_EQ(Engine::Get<Clipboard>().Text(), "Ada");
    StrikeKey(SDL_SCANCODE_X, U'χ', KMOD_LCTRL, "χ");
    Step();
    EXPECT_EQ(field.Text(), "");
    // Left Ctrl with right Alt is how AltGr can arrive, so the character is written and not taken
    // for a shortcut.
    StrikeKey(SDL_SCANCODE_Q, U'q', SDL_Keymod(KMOD_LCTRL | KMOD_RALT), "@");
    Step();
    StrikeKey(SDL_SCANCODE_A, U'α', KMOD_NONE, "α");
    Step();
    EXPECT_EQ(field.Text(), "@α");
    // Alphanumeric would refuse the Greek letter, so the key's place supplies the A. What the
    // field already holds stays.
    field.ContentType = ContentType::Alphanumeric;
    StrikeKey(SDL_SCANCODE_A, U'α', KMOD_NONE, "α");
    Step();
    EXPECT_EQ(field.Text(), "@αA") << "codes can be typed";
}

TEST_F(Widgets, WithCtrlAFieldMovesAndErasesByWords)
{
    // The caret stands at the end as a case begins. Leftwards it stops at the start of a word,
    // rightwards at the end of one, so the last case deletes the comma, the spaces and the word
    // after them. An apostrophe belongs to its word. Of four Backspaces the fourth finds nothing
    // left.
    const struct {
        std::vector<KeyStroke> Keys;
        std::string Text; // after typing a bar
    } cases[] = {
        {{{.Key = Control::Left, .Modifiers{.Ctrl = true}}}, "Größe,  d'água |über "},
        {{{.Key = Control::Left, .Modifiers{.Shift = true, .Ctrl = true}}}, "Größe,  d'água |"},
        {{2, {.Key = Control::Backspace, .Modifiers{.Ctrl = true}}}, "Größe,  |"},
        {{4, {.Key = Control::Backspace, .Modifiers{.Ctrl = true}}}, "|"},
        {{{.Key = Control::Home}, {.Key = Control::Right, .Modifiers{.Ctrl = true}},
             {.Key = Control::Delete, .Modifiers{.Ctrl = true}}},
            "Größe| über "},
    };
    ShowColumn({"Field Name"});
    TextField& field = At<TextField>("All/Name");
    for (const auto& [keys, text] : cases) {
        field.SetText("Größe,  d'água über ");
        for (const KeyStroke& key : keys)
            field.ProcessKey(key);
        field.ProcessKey({.Character = U'|'});
        EXPECT_EQ(field.Text(), text);
    }
}

TEST_F(Widgets, TabTakesTheTypingToTheNextFieldThatCanHaveIt)
{
    ShowColumn({"Field First", "Button Between", "Field Locked", "Field Last"});
    At<TextField>("All/Locked").SetInteractable(false);
    Tap("All/First");
    // Tab passes over the button and the locked field, so a lands in Last, and Shift+Tab brings b
    // to First. The second Shift+Tab finds no field, so typing ends and c is lost.
    for (const auto& [letter, goesBack] : {std::pair("a", false), std::pair("b", true), std::pair("c", true)}) {
        Await(Hand::TypeKey(Control::Tab, {.Shift = goesBack}));
        Await(Hand::Type(letter));
    }
    EXPECT_EQ(At<TextField>("All/First").Text(), "b");
    EXPECT_EQ(At<TextField>("All/Last").Text(), "a");
    EXPECT_FALSE(Engine::Get<Input>().IsTyping()) << "nothing lies before the first";
}

TEST_F(Widgets, AFieldKeepsItsCaretInView)
{
    ShowColumn({"Field Name"});
    TextField& field = At<TextField>("All/Name");
    Label& label = At<Label>("All/Name/Opening/Text");
    const auto isCaretInView = [&] {
        const Vector2 caret = label.Place().LocalToScreen(label.UpdateNow().CaretAt(std::size_t(field.CaretIndex())));
        // The half unit to the right lets a caret exactly on the left edge count as inside.
        return At<Rectangle>("All/Name/Opening").ContainsScreenPoint(caret + Vector2{0.5f, 0});
    };
    field.Focus();
    Await(Hand::Type(std::string(60, 'm')));
    EXPECT_TRUE(isCaretInView());
    Await(Hand::TypeKey(Control::Home));
    EXPECT_TRUE(isCaretInView());
    Await(Hand::TypeKey(Control::End));
    // The long text had been shifted to show its end; a short one has to go back to where the
    // field begins.
    field.SetText("mm");
    EXPECT_NEAR(On("All/Name/Opening/Text").x, On("All/Name/Opening").x, 0.01);
    Await(Hand::TapAt(On("All/Name/Opening/Text", 0.06f)));
    EXPECT_EQ(field.CaretIndex(), 1);
}

} // namespace
} // namespace Orbis

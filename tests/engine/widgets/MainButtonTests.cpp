/*
 * Checks when a key press counts as a tap on the main button, and what happens to the press when
 * it does not. Each page has a text field, an ordinary button and the main button "Go"; clicks are
 * noted as words and read back with Take. Time is part of the rules: the button has to lie in
 * reach for RestSeconds before it answers, so the tests step the clock between showing, covering
 * and pressing.
 */
#include "engine/input/Input.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/MainButton.h"
#include "engine/widgets/TextField.h"
#include "tests/engine/input/TouchTest.h"

namespace Orbis {
namespace {

// A little more than the rest that the button needs, so that frame lengths do not decide the
// outcome.
constexpr double Rested = MainButton::RestSeconds + 0.1;

class MainButtons : public TouchTest {
protected:
    // Turns navigation events off, because keys that walk between buttons do not tap the main one.
    // A time of 0 leaves the button without its rest.
    void ShowGo(double seconds, bool wantsPause = false)
    {
        const std::string mainButton = R"({"_t": "MainButton", "WantsPause": )" + std::string(wantsPause ? "true}" : "false}");
        Show(R"(
            {"name": "Name", "components": [{"_t": "Rectangle", "X": -300, "Size": 100}, {"_t": "Box"}, {"_t": "TextField"}]},
            {"name": "Other", "components": [{"_t": "Rectangle", "X": 300, "Size": 100}, {"_t": "Box"}, {"_t": "Button"}]},
            {"name": "Go", "components": [{"_t": "Rectangle", "Size": 100}, {"_t": "Box"}, {"_t": "Button"}, )"
            + mainButton + "]}");
        Note(At<Button>("Go").Clicked, "Go");
        Note(At<Button>("Other").Clicked, "Other");
        Events().SendsNavigationEvents = false;
        StepFor(seconds);
    }

    /// Presses at this pace, and tells what they have done.
    std::string Hammer(int times, double every, const std::function<Task<>()>& press)
    {
        for (int i = 0; i < times; ++i) {
            Await(press());
            StepFor(every);
        }
        return Take();
    }

    static EventSystem& Events() { return *EventSystem::Current(); }
    // Lies above the page by its sorting order and catches touches, which puts everything beneath
    // it out of reach.
    static SceneObject& Cover(const std::string& components = R"({"_t": "TouchArea"})")
    {
        return Build(R"({"components": [{"_t": "Canvas", "SortingOrder": 1}, {"_t": "Raycaster"}, )" + components + "]}");
    }
};

TEST_F(MainButtons, KeysStandForATapWhereAFingerCouldTapAndNobodyElseWantsThem)
{
    // All means Enter, Space and South. The key W is tried as well and must not tap in any case.
    enum Keys { None, EnterAlone, All };
    const struct Case {
        const char* Name;
        Keys Tapping;
        std::function<void()> Prepare;
        double SecondsShown = Rested;
    } cases[]{
        {"at rest", All, [] {}},
        {"while somebody is steered", EnterAlone, [] { Events().LeavesSpaceToGame = true; }},
        {"while a text is typed", None, [] { Engine::Get<Input>().SetTyping(true); }},
        {"while keys walk from button to button", None, [] { Events().SendsNavigationEvents = true; }},
        {"locked", None, [this] { At<Button>("Go").SetInteractable(false); }},
        {"switched off", None, [this] { At("Go").SetActive(false); }},
        {"below something else", None, [] { Cover(); }},
        {"only just there", None, [] {}, MainButton::RestSeconds / 2},
        {"only just uncovered", None,
            [] {
                // The cover stays for a full rest and goes; then only half a rest passes. The time
                // before the uncovering must not count.
                SceneObject& cover = Cover();
                StepFor(Rested);
                cover.DestroyNow();
                StepFor(MainButton::RestSeconds / 2);
            }},
    };
    for (const Case& each : cases) {
        for (const Control key : {Control::Enter, Control::Space, Control::South, Control::W}) {
            ShowGo(each.SecondsShown);
            each.Prepare();
            Step();
            // The page is built anew for each key, so an earlier press cannot influence the next.
            Await(Hand::Push(key));
            const bool taps = key == Control::Enter ? each.Tapping != None : key != Control::W && each.Tapping == All;
            EXPECT_EQ(Take(), taps ? "Go " : "") << each.Name << ", " << PathOf(key);
            // Typing is a state of the input and not of the scene, so unloading alone would carry
            // it into the next round.
            Engine::Get<Input>().SetTyping(false);
            Scenes::Current().UnloadAll();
        }
    }
}

TEST_F(MainButtons, APressThatBeganTooEarlyStaysWithoutEffect)
{
    ShowGo(0);
    // The key goes down before the button has rested and stays down past that time. Holding on
    // must not turn into a tap; only a release and a new press does.
    Engine::Get<Input>().Press(Control::Space);
    StepFor(Rested);
    EXPECT_EQ(Take(), "");
    Engine::Get<Input>().Release(Control::Space);
    Step();
    Await(Hand::Push(Control::Space));
    EXPECT_EQ(Take(), "Go ");
}

TEST_F(MainButtons, WhatWantsToBeReadWaitsForAPauseOfWhoeverHammers)
{
    // Twelve presses at a third of the rest last about four rests in all. They still do nothing,
    // because every press starts the wait again; after one real pause even quick presses count.
    const double pace = MainButton::RestSeconds / 3;
    const std::function<Task<>()> presses[]{
        [] { return Hand::Push(Control::Space); },
        [this] { return Hand::TapAt(On("Go")); },
        [this] { return Hand::TapAt(On("Go"), MouseId); },
    };
    for (const auto& press : presses) {
        ShowGo(0, /*wantsPause=*/true);
        EXPECT_EQ(Hammer(12, pace, press), "");
        StepFor(Rested);
        EXPECT_EQ(Hammer(2, pace, press), "Go Go ") << "whoever has paused has read it";
        Scenes::Current().UnloadAll();
    }
}

TEST_F(MainButtons, WithNoneInReachTheTypingBeginsAnewInTheSelectedField)
{
    ShowGo(Rested);
    const TextField& field = At<TextField>("Name");
    // Selects the field, ends the typing with one key, pushes another and tells whether that
    // brought the typing back.
    const auto pushAfter = [&](Control end, Control key) {
        Tap("Name");
        Await(Hand::TypeKey(end));
        EXPECT_FALSE(field.IsFocused());
        Await(Hand::Push(key));
        return field.IsFocused();
    };
    // With the main button in reach, Enter goes to it and the field stays without focus.
    EXPECT_FALSE(pushAfter(Control::Escape, Control::Enter));
    EXPECT_EQ(Take(), "Go ");

    At("Go").SetActive(false);
    for (const Control end : {Control::Escape, Control::Tab, Control::Enter})
        for (const Control key : {Control::Enter, Control::Space, Control::South})
            EXPECT_TRUE(pushAfter(end, key)) << PathOf(end) << ", " << PathOf(key);
    // Space now belongs to the game and must not reopen the field; Enter would, until the cover
    // lies above it.
    Events().LeavesSpaceToGame = true;
    EXPECT_FALSE(pushAfter(Control::Escape, Control::Space));
    Cover();
    Await(Hand::Push(Control::Enter));
    EXPECT_FALSE(field.IsFocused()) << "it lies below something else";
}

TEST_F(MainButtons, TheTopmostSceneAnswers)
{
    ShowGo(Rested);
    Scene& upper = Scenes::Current().Create("Upper");
    // The new scene is made active before the cover is built. Both scenes then have a rested main
    // button, and only the upper one may answer.
    Scenes::Current().SetActive(upper);
    SceneObject& cover = Cover(R"({"_t": "Box"}, {"_t": "Button"}, {"_t": "MainButton"})");
    Note(cover.Find<Button>()->Clicked, "Upper");
    StepFor(Rested);
    Await(Hand::Push(Control::Enter));
    EXPECT_EQ(Take(), "Upper ");
}

} // namespace
} // namespace Orbis

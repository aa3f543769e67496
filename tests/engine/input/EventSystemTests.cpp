/*
 * Plays fingers, a mouse, keys and gamepads against a small scene and compares what its handlers
 * were told with an expected string. Hand sends the input, the event system finds what lies under
 * the pointer, and the Recorder on Pad and the click notes of three buttons add words to Heard,
 * which Take returns and empties. An expected string therefore covers what happened since the last
 * Take, in order, and a word left behind would turn up in the next comparison.
 */
#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Canvas.h"
#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "engine/platform/Screen.h"
#include "engine/widgets/Button.h"
#include "tests/engine/input/TouchTest.h"

namespace Orbis {
namespace {

// Hands its callbacks on to Tell, which must be set before the first event, since calling an empty
// std::function throws. OnPrepareDrag tells nothing and just passes on the threshold setting, so
// it leaves no word in the expected strings.
class Recorder final : public Component,
                       public IPointerDownHandler,
                       public IPointerUpHandler,
                       public IPointerClickHandler,
                       public IHoverHandler,
                       public IDragHandler {
public:
    static void Describe(TypeBuilder<Recorder>& type)
    {
        type.Name("Tests.PointerRecorder");
        type.Base<Component>();
    }

    void OnPointerDown(PointerEvent& event) override { Tell("down", event); }
    void OnPointerUp(PointerEvent& event) override { Tell("up", event); }
    void OnPointerClick(PointerEvent& event) override { Tell("click", event); }
    void OnPointerEnter(PointerEvent& event) override { Tell("enter", event); }
    void OnPointerExit(PointerEvent& event) override { Tell("exit", event); }
    void OnPrepareDrag(PointerEvent& event) override { event.UsesDragThreshold = UsesThreshold; }
    bool TakesEarlierPress() const override { return TakesEarlier; }
    void OnBeginDrag(PointerEvent& event) override { Tell("begin", event); }
    void OnDrag(PointerEvent& event) override { Tell("drag", event); }
    void OnEndDrag(PointerEvent& event) override { Tell("end", event); }

    std::function<void(const std::string& what, PointerEvent& event)> Tell;
    bool UsesThreshold = true;
    bool TakesEarlier = false;
};

class Pointers : public TouchTest {
protected:
    // On a screen of 1280 by 720, Pad covers x and y from 0 to 400, Text its corner from 0 to 100
    // and Key the opposite one from 300 to 400. Far spans x 1180 to 1280 and y 300 to 400, Low x
    // 500 to 600 and y 0 to 100. So {200, 200} is bare Pad and {700, 600} hits nothing.
    Pointers()
    {
        Show(R"(
            {"name": "Pad", "components": [{"_t": "Rectangle", "Left": 0, "Bottom": 0, "Size": 400}, {"_t": "TouchArea"}], "children": [
                {"name": "Text", "components": [{"_t": "Rectangle", "Left": 0, "Bottom": 0, "Size": 100}, {"_t": "Label"}]},
                {"name": "Key", "components": [{"_t": "Rectangle", "Right": 0, "Top": 0, "Size": 100}, {"_t": "Box"}, {"_t": "Button"}]}]},
            {"name": "Far", "components": [{"_t": "Rectangle", "Right": 0, "Bottom": 300, "Size": 100}, {"_t": "Box"}, {"_t": "Button"}]},
            {"name": "Low", "components": [{"_t": "Rectangle", "Left": 500, "Bottom": 0, "Size": 100}, {"_t": "Box"}, {"_t": "Button"}]})");
        Pad = At("Pad").Add<Recorder>();
        // Keeps a copy of the latest event of each kind, so that a test can look at its fields
        // after the callback has returned.
        Pad->Tell = [this](const std::string& what, PointerEvent& event) {
            Heard += what + " ";
            Last[what] = event;
        };
        for (const char* name : {"Pad/Key", "Far", "Low"})
            Note(At<Button>(name).Clicked, At(name).Name);
    }
    // Ends the engine while Last still exists: Tell writes to it, and the members of this class
    // are gone before the base destructor runs.
    ~Pointers() override { EndEngine(); }

    // Lies above the page through its higher SortingOrder. The TouchArea catches the pointer but
    // handles nothing, so a press there belongs to nobody unless a test adds a Button.
    static SceneObject& Block()
    {
        return Build(R"({"components": [{"_t": "Canvas", "SortingOrder": 1}, {"_t": "Raycaster"}, {"_t": "TouchArea"}]})");
    }

    ObjectRef<Recorder> Pad;
    std::map<std::string, PointerEvent> Last;
};

TEST_F(Pointers, AnEventClimbsToItsHandlerAndStillNamesWhatWasHit)
{
    Tap("Pad/Text");
    EXPECT_EQ(Take(), "enter down up click exit ");
    EXPECT_EQ(Last["down"].Hit.Get(), &At("Pad/Text"));
    // The button takes down, up and click for itself, while the hover climbs on to Pad.
    Tap("Pad/Key");
    EXPECT_EQ(Take(), "enter Key exit ");
    EXPECT_EQ(EventSystem::Current()->Selected().Get(), &At("Pad/Key"));

    // A button that is not interactable still swallows the press; a disabled one lets it climb to
    // Pad.
    At<Button>("Pad/Key").SetInteractable(false);
    Tap("Pad/Key");
    EXPECT_EQ(Take(), "enter exit ");
    At<Button>("Pad/Key").SetEnabled(false);
    Tap("Pad/Key");
    EXPECT_EQ(Take(), "enter down up click exit ");
}

TEST_F(Pointers, ADragKeepsTheCameraOfItsPress)
{
    const ObjectRef<Camera> camera = Build(R"({"components": [{"_t": "Camera"}]})").Find<Camera>();
    Page->Find<Canvas>()->SetCamera(camera);
    // The drag ends over nothing, so Hit is empty there while the camera of the press must still
    // be known.
    Await(Hand::Drag(On("Pad/Text"), {700, 600}));
    EXPECT_EQ(Last["end"].PressCamera, camera);
    EXPECT_FALSE(Last["end"].Hit);
}

TEST_F(Pointers, ADragBeginsAtTheThresholdUnlessThatIsSwitchedOff)
{
    Engine::Get<Screen>().Dpi = 400;
    Await(Hand::Press({200, 200}));
    // At 400 dots per inch a way of 39 pixels is no drag yet, and one of 41 is.
    Await(Hand::Slide({}, {239, 200}, 0));
    EXPECT_EQ(Take(), "enter down ");
    Await(Hand::Slide({}, {241, 200}, 0));
    // Delta counts from the last place, 241 - 239 = 2, and not from the press at 200.
    EXPECT_EQ(Last["drag"].Delta, Vector2(2, 0));
    // The finger is lifted outside Pad, so up and end come without a click.
    Await(Hand::Lift({700, 600}));
    EXPECT_EQ(Take(), "begin drag exit drag up end ");

    Pad->UsesThreshold = false;
    // One pixel now begins a drag. It also ends on Pad, which had the press, so the click comes
    // all the same, between up and end.
    Await(Hand::Swipe({200, 200}, {201, 200}, 0));
    EXPECT_EQ(Take(), "enter down begin drag up click end exit ");
}

TEST_F(Pointers, APressIsNoClickWhereItDragsSomethingElseSlidesOffOrIsLost)
{
    // These are 80 pixels within Key: the button has the press but Pad gets the drag, and that
    // costs the button its click.
    Await(Hand::Swipe(On("Pad/Key", 0.1f), On("Pad/Key", 0.9f), 0));
    EXPECT_EQ(Take(), "enter begin drag end exit ");
    Await(Hand::Swipe(On("Far"), On("Low")));
    Await(Hand::Press(On("Far")));
    // A lost pointer sends no release, yet the button must leave its pressed state, and without a
    // click.
    Engine::Get<Input>().Send(PointerChange{0, PointerPhase::Lost, On("Far")});
    Step();
    EXPECT_EQ(Take(), "");
    EXPECT_NE(At<Button>("Far").CurrentState(), SelectionState::Pressed);
}

TEST_F(Pointers, AnythingMayGoWhileItIsHeldOrClicked)
{
    Await(Hand::Press({200, 200}));
    Await(Hand::Slide({200, 200}, {250, 200}));
    // Pad goes in the middle of its drag. Take drops what was heard until then, and the later
    // slide and lift must reach nobody.
    At("Pad").Destroy();
    Take();
    Await(Hand::Slide({250, 200}, {300, 200}));
    Await(Hand::Lift({300, 200}));
    EXPECT_EQ(Take(), "");

    // The fixture's note subscribed first, so "Far " is still written before the page, and the
    // event system on it, goes from inside the click.
    At<Button>("Far").Clicked.Subscribe(*Page, [this] { Page->DestroyNow(); });
    Tap("Far");
    EXPECT_EQ(Take(), "Far ");
    EXPECT_FALSE(EventSystem::Current());
}

TEST_F(Pointers, ABlockerStopsFingersAndGamepadsAndEndsARestingHover)
{
    // The tap selects Far, which South would otherwise click, and the mouse then comes to rest on
    // Pad.
    Await(Hand::TapAt(On("Far"), MouseId));
    Await(Hand::Hover({200, 200}));
    Take();
    SceneObject& blocker = Block();
    // The mouse does not move; the new canvas above it must bring the exit by itself.
    Step(2);
    Await(Hand::Push(Control::South));
    Await(Hand::Push(Control::PadLeft));
    Await(Hand::Push(Control::South));
    Await(Hand::Press(On("Low")));
    // A press on the blocker still counts as one that began in this frame.
    EXPECT_TRUE(EventSystem::Current()->PressBeganThisFrame());
    blocker.Destroy();
    // The press was made on the blocker, so lifting over Low is no click. The enter comes from the
    // mouse, which still rests on Pad.
    Await(Hand::Lift(On("Low")));
    EXPECT_EQ(Take(), "exit enter ");
}

TEST_F(Pointers, WhatAppearsUnderAHeldFingerMayTakeAPressThatNobodyHas)
{
    // The finger goes down at Press and moves to Place under a blocker, which then goes. A way of
    // 4 pixels yields just the press, 100 pixels a drag as well, and a place outside Pad an exit
    // before that drag. Nothing comes if the press lay outside Pad or Pad does not take earlier
    // presses.
    const struct Case {
        Vector2 Press;
        Vector2 Place;
        bool TakesEarlier;
        const char* Heard;
    } cases[]{
        {{200, 200}, {204, 200}, true, "enter down "},
        {{200, 200}, {300, 200}, true, "enter down begin drag "},
        {{200, 200}, {700, 600}, true, "enter down exit begin drag "},
        {{700, 600}, {200, 200}, true, ""},
        {{200, 200}, {200, 200}, false, ""},
    };
    for (const Case& each : cases) {
        SceneObject& blocker = Block();
        Pad->TakesEarlier = each.TakesEarlier;
        Await(Hand::Press(each.Press));
        Await(Hand::Slide(each.Press, each.Place, 0));
        EXPECT_EQ(Take(), "");
        blocker.Destroy();
        Step(3);
        EXPECT_EQ(Take(), each.Heard) << each.Press.x << " to " << each.Place.x;
        Await(Hand::Lift(each.Place));
        Take();
    }

    Pad->TakesEarlier = true;
    SceneObject& button = Block();
    // With a Button the blocker itself has the press, so Pad gets it only once the button is gone.
    button.Add<Button>();
    Await(Hand::Press({200, 200}));
    Step(2);
    EXPECT_EQ(Take(), "");
    button.Destroy();
    Step(2);
    EXPECT_EQ(Take(), "enter down ") << "what has gone holds nothing";
    Await(Hand::Lift({200, 200}));
    Take();

    Await(Hand::Press(On("Low")));
    Await(Hand::Slide(On("Low"), {200, 200}));
    Step(2);
    EXPECT_EQ(Take(), "enter ") << "the button keeps its press";
}

TEST_F(Pointers, NavigationPrefersWhatIsInLineAndCanBeSwitchedOff)
{
    // The first Down selects Key. Right then goes to Far, 880 units away at the same height, and
    // not to Low, which is nearer at about 360 but lies 300 lower. The second Right finds nothing
    // beyond Far and leaves it selected.
    for (const Control key :
        {Control::Down, Control::Enter, Control::Right, Control::Enter, Control::Right, Control::Down, Control::Enter})
        Await(Hand::Push(key));
    EXPECT_EQ(Take(), "Key Far Low ");

    EventSystem::Current()->SendsNavigationEvents = false;
    Await(Hand::Push(Control::Up));
    Await(Hand::Push(Control::Enter));
    EXPECT_EQ(Take(), "");
    EXPECT_EQ(EventSystem::Current()->Selected().Get(), &At("Low"));
}

TEST_F(Pointers, ADirectionHeldSinceBeforeNavigationCameOnIsLetGoFirst)
{
    EventSystem& events = *EventSystem::Current();
    for (const Control stick : {Control::LeftStick, Control::Arrows}) {
        const auto tilt = [&](Vector2 way, double seconds) {
            Engine::Get<Input>().Send(ControlChange{stick, way});
            StepFor(seconds);
            return events.Selected().Get();
        };
        events.SendsNavigationEvents = false;
        events.Select(&At("Low"));
        // Up is the stronger part at first (0.6, 0.8) and right at last (0.8, 0.6), but the stick
        // has not been at rest in between, so the selection stays on Low.
        tilt({0.6f, 0.8f}, 1);
        events.SendsNavigationEvents = true;
        EXPECT_EQ(tilt({0.7f, 0.7f}, 1), &At("Low")) << PathOf(stick);
        EXPECT_EQ(tilt({0.8f, 0.6f}, 1), &At("Low")) << "it only wavers";
        EXPECT_TRUE(events.IsNavigating()) << "a player with a gamepad sees at once what is selected";
        // After a rest the next tilt is a new one and moves from Low to Far.
        tilt({0, 0}, 0.1);
        EXPECT_EQ(tilt({1, 0}, 0.1), &At("Far")) << PathOf(stick);
        tilt({0, 0}, 0.1);
        Await(Hand::TapAt({200, 200}));
    }
}

TEST_F(Pointers, AHandlerMaySwitchOffTheEventSystem)
{
    EventSystem& events = *Page->Find<EventSystem>();
    for (const std::string moment : {"enter", "down", "begin", "drag", "up", "end", "exit"}) {
        std::map<std::string, int> told;
        // Must be replaced before the system is switched on again, since the function of the
        // previous round refers to a map that is gone.
        Pad->Tell = [&](const std::string& what, PointerEvent&) {
            told[what]++;
            if (what == moment)
                events.SetEnabled(false);
        };
        events.SetEnabled(true);
        Await(Hand::Drag(On("Pad/Text"), {700, 300}));
        // The map yields 0 for a moment that did not come, so a pair that is missing as a whole
        // passes and half a pair fails.
        EXPECT_EQ(told["down"], told["up"]) << moment;
        EXPECT_EQ(told["begin"], told["end"]) << moment;
        EXPECT_EQ(told["enter"], told["exit"]) << moment;
    }
    // The last function refers to locals of this test, while Pad lives on until the fixture ends
    // the engine.
    Pad->Tell = [](const std::string&, PointerEvent&) {};
}

TEST_F(Pointers, WhatIsHeldIsLetGoWhenAnotherEventSystemTakesOver)
{
    Await(Hand::Press(On("Far")));
    // The lift comes after the change and over nothing, so the button has to be let go without it
    // and without a click.
    Build(R"({"components": [{"_t": "EventSystem"}]})");
    Await(Hand::Lift({700, 700}));
    EXPECT_NE(At<Button>("Far").CurrentState(), SelectionState::Pressed);
    EXPECT_EQ(Take(), "");
}

} // namespace
} // namespace Orbis

/*
 * Steps the engine and checks what an Animator does to its scene: which state it is in, where its
 * tracks put objects, and which events it calls. Most machines are written as JSON in the test
 * itself and go through MachineOf, so the reading of a machine is tested along with its playing;
 * two tests load the machines of the game instead. The fixture gives each test one object with one
 * animator. Expected values follow from the times, paces and weights in the JSON, so the two have
 * to be changed together.
 */
#include "engine/animation/Animator.h"
#include "engine/assets/Assets.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/toys/Figure.h"
#include "tests/support/EngineTest.h"

namespace Orbis {
namespace {

using testing::HasSubstr;

// The file name given here turns up in the messages of a DataError, where the test of mistakes
// looks for it.
Ref<AnimatorMachine> MachineOf(std::string_view text)
{
    return MakeRef<AnimatorMachine>(Authored::Parse(text, "test.json"));
}

class AnimatorTest : public EngineTest {
protected:
    // Returns only a view of the name, so a test that needs it after another step has to copy it.
    std::string_view StateAfter(double seconds)
    {
        Engine::Current().Step(seconds);
        return Player.StateName();
    }

    // Must stand before Player: members are initialised in the order of their declaration, and the
    // animator is added to this object.
    SceneObject& Thing = Build(R"({"name": "Thing"})");
    Animator& Player = Thing.Add<Animator>();
};

// The conditions under "When" must hold together, and a trigger stays set until a transition uses
// it. "After" is a share of the state's length: 0.5 of 2 seconds lets Run go on to Rest after one
// second.
TEST_F(AnimatorTest, TransitionsFollowParametersAndTime)
{
    Player.Machine = MachineOf(R"({
        "Parameters": {"go": "Trigger", "held": "Bool", "speed": "Float", "lives": "Int"},
        "States": {
            "Rest": {"Transitions": [{"To": "Run", "When": ["go", "!held", "speed > 0.1"]}]},
            "Run": {"Length": 2, "Transitions": [{"To": "Rest", "After": 0.5}]},
            "Out": {"Length": 1, "Transitions": [{"To": "Rest", "After": 1}]}},
        "FromAnyState": [{"To": "Out", "When": ["lives == -1"]}]})");
    Player.SetTrigger("go");
    // Equal to the limit, and "speed > 0.1" asks for more.
    Player.SetFloat("speed", 0.1f);
    EXPECT_EQ(StateAfter(1), "Rest");
    Player.SetFloat("speed", 1);
    Player.SetBool("held", true);
    EXPECT_EQ(StateAfter(1), "Rest");
    Player.SetBool("held", false);
    EXPECT_EQ(StateAfter(1), "Run") << "the trigger has waited";
    // The step that entered Run doesn't count towards its time, so 0.9 seconds are still short of
    // the one second needed and the next 0.1 completes it.
    EXPECT_EQ(StateAfter(0.9), "Run");
    EXPECT_EQ(StateAfter(0.1), "Rest");
    EXPECT_EQ(StateAfter(1), "Rest") << "and is used up";

    Player.SetTrigger("go");
    // Takes back a trigger that is still waiting. Now held is false and speed is high enough, so
    // only the missing trigger keeps the state.
    Player.ResetTrigger("go");
    EXPECT_EQ(StateAfter(1), "Rest");
    Player.SetInt("lives", -1);
    EXPECT_EQ(StateAfter(1), "Out");
    EXPECT_EQ(StateAfter(1), "Rest") << "a condition that stays true doesn't restart its state";
}

TEST_F(AnimatorTest, TracksMoveObjectsFromTheirRestAndFadeBack)
{
    SceneObject& hand = Thing.AddChild("Arm").AddChild("Hand");
    // A rest that differs from the defaults shows how tracks combine with it: positions are added
    // to it and scales multiply it.
    hand.SetLocalPosition({1, 0, 0});
    hand.SetLocalScale(Vector3(2));
    Player.Machine = MachineOf(R"({"States": {"Rest": {}, "Wave": {"Loop": true, "Tracks": {
        "Arm/Hand": {"Position": [[0, [0, 0, 0]], [2, [0, 8, 0], "Linear"]], "Scale": 3, "Active": [[0, true], [1.5, false]]}}}}})");

    Player.Play("Wave");
    // At 1.75 the key at 1.5 has switched the hand off. The object is then inactive, but its
    // tracks must go on, or nothing would switch it on again.
    StateAfter(1.75);
    EXPECT_FALSE(hand.IsActiveSelf());
    // Now 3 seconds have passed. The last key at 2 gives the loop its length, so this is second 1
    // of the second pass: y is half of 8, the scale is 2 * 3 = 6, and the hand is active again.
    StateAfter(1.25);
    EXPECT_TRUE(hand.IsActiveSelf());
    EXPECT_EQ(hand.LocalPosition(), Vector3(1, 4, 0));
    EXPECT_EQ(hand.LocalScale(), Vector3(6));

    // A fade of one second, from the place the hand has now: half of 4 is 2. If the wave ran on
    // underneath, it would be at 6 by then and the half would be 3.
    Player.Play("Rest", 1);
    StateAfter(0.5);
    EXPECT_NEAR(hand.LocalPosition().y, 2, 1e-4);
    StateAfter(0.5);
    EXPECT_EQ(hand.LocalScale(), Vector3(2));
    const auto version = hand.PlaceVersion();
    StateAfter(1);
    EXPECT_EQ(hand.PlaceVersion(), version) << "at rest nothing is written";

    Player.Play("Wave");
    StateAfter(1.75);
    // Switching the object off and on starts the machine afresh. The hand, left moved and inactive
    // by the wave, must get back both its place and its activity.
    Thing.SetActive(false);
    Thing.SetActive(true);
    EXPECT_EQ(StateAfter(1), "Rest");
    EXPECT_EQ(hand.LocalPosition(), Vector3(1, 0, 0));
    EXPECT_TRUE(hand.IsActiveSelf());

    Player.Play("Wave");
    // The track now points to an object that is gone. Playing must go on without it.
    hand.Destroy();
    StateAfter(1);
    EXPECT_EQ(StateAfter(1), "Wave");
}

TEST_F(AnimatorTest, MistakesInAMachineAreNamedWithTheirPlace)
{
    // Each text is the body of state A in a machine whose only parameter is speed and whose only
    // state is A. That is why "B" and "sped" are unknown names.
    const std::pair<std::string, std::string> cases[] = {
        {R"({"Transitions": [{"To": "B", "After": 1}]})", "the name of a state"},
        {R"({"Transitions": [{"To": "A"}]})", "\"When\" or \"After\""},
        {R"({"Transitions": [{"To": "A", "When": ["sped > 1"]}]})", "the name of a parameter"},
        {R"({"Transitions": [{"To": "A", "When": ["speed > fast"]}]})", "such as"},
        {R"({"Tracks": {"": {"Size": 1}}})", "one of Position"},
        {R"({"Tracks": {"": {"Alpha": [[1, 0], [0, 1]]}}})", "not before"},
        {R"({"Loops": true})", "\"Loops\""},
    };
    for (const auto& one : cases)
        EXPECT_THAT([&] { MachineOf(R"({"Parameters": {"speed": "Float"}, "States": {"A": )" + one.first + "}}"); },
            testing::ThrowsMessage<DataError>(testing::AllOf(HasSubstr("test.json:1:"), HasSubstr(one.second))));
}

// Writes down the events it is sent, one digit a call, so that a single string shows both their
// number and their order.
struct Ears final : Component {
    static void Describe(TypeBuilder<Ears>& type)
    {
        type.Name("Test.Ears");
        type.Base<Component>();
        // Events in a machine name their method by text, so it has to be registered under the name
        // that the JSON uses.
        type.Method("Footstep", &Ears::Footstep);
    }
    void Footstep(int foot) { Heard += std::to_string(foot); }
    std::string Heard;
};

TEST_F(AnimatorTest, EventsComeOnceAPassAtTheStatesPaceAndNotForWhatWasJumpedOver)
{
    const Ears& ears = Thing.Add<Ears>();
    Player.UpdateMode = AnimatorUpdate::ByHand;
    Player.Machine = MachineOf(R"({"Parameters": {"speed": ["Float", 4]}, "States": {
        "Run": {"Length": 1, "Loop": true, "Pace": ["speed", 0.5], "Events": [[0, "Footstep", 0], [0.5, "Footstep", 1]]}}})");
    // An animator moved by hand ignores the engine's steps; only Update moves it.
    Step(3);
    EXPECT_EQ(Player.StateTime(), 0);
    for (int turn = 0; turn < 9; turn++)
        Player.Update(0.125f);
    // The pace is speed times 0.5, so 4 * 0.5 = 2. Nine updates of 0.125 seconds thus cover 2.25
    // seconds of the state and pass the events at 0, 0.5, 1, 1.5 and 2. These fractions are exact
    // in binary, which allows the exact comparison below.
    EXPECT_EQ(ears.Heard, "01010");
    EXPECT_EQ(Player.NormalisedTime(), 2.25);

    // Starts in the eighth pass; the events before 7.625 were jumped over and stay unheard. Speed
    // multiplies the pace, 0.5 * 2 = 1, so the first update reaches 7.875 without an event and the
    // second reaches 8.125, past the one at 8.
    Player.Play("Run", 0, 7.625);
    Player.Speed = 0.5f;
    Player.Update(0.25f);
    EXPECT_EQ(ears.Heard, "01010");
    Player.Update(0.25f);
    EXPECT_EQ(ears.Heard, "010100");
}

TEST_F(AnimatorTest, AnUpperLayerMovesOnlyItsOwnPartsByItsWeight)
{
    Figure& figure = Thing.Add<Figure>();
    Player.Machine = MachineOf(
        R"({"States": {"Run": {"Move": "Run"}}, "Layers": [{"Weight": 0, "States": {"Wave": {"Move": "Portrait"}}}]})");
    // Samples the run at a fixed time, so the weight is all that differs between calls. The point
    // lies 0.3 down the arm from its origin, where a turn of the arm shows as a change of place;
    // the 1 at the end lets the matrix move it too.
    const auto handAt = [&](float weight) {
        Player.SetLayerWeight(1, weight);
        Player.Sample("Run", 0.1);
        return Vector3(figure.PlaceOf("ArmL") * Vector4(0, -0.3f, 0, 1));
    };
    const Vector3 running = handAt(0);
    // Kept from the sample at weight 0 and compared after the one at weight 1: the upper layer
    // moves the arm but must leave the leg to the run.
    const Matrix leg = figure.PlaceOf("LegL");
    const float whole = glm::distance(handAt(1), running);
    EXPECT_EQ(figure.PlaceOf("LegL"), leg);
    // Makes sure that the two moves differ at all, or the check of the half weight would hold for
    // an arm that never moves.
    EXPECT_GT(whole, 0.01f);
    EXPECT_NEAR(glm::distance(handAt(0.5f), running), whole / 2, 0.002f);
    // The state names a move and no length of its own, so it takes the length of the move.
    EXPECT_FLOAT_EQ(Player.StateLength(), Figure::MoveNamed("Run").Length);
}

TEST_F(AnimatorTest, InThePhysicsStepItGoesByWholeSteps)
{
    Player.UpdateMode = AnimatorUpdate::PhysicsStep;
    Player.Machine
        = MachineOf(R"({"States": {"Slide": {"Tracks": {"": {"Position": [[0, [0, 0, 0]], [1, [10, 0, 0], "Linear"]]}}}}})");
    Engine::Current().Step(0.05);
    // The track goes 10 units a second, so 0.4 is 0.04 seconds of play. The 0.01 that doesn't fill
    // a physics step isn't played yet; otherwise x would be 0.5.
    EXPECT_NEAR(Thing.LocalPosition().x, 0.4f, 1e-4f);
}

TEST_F(AnimatorTest, EveryTriggerOfTheScreenCharacterPlaysAMoveOfTheFigure)
{
    // The figure sits on a child, not on the animator's own object, so the animator has to find it
    // below itself.
    const Figure& figure = Thing.AddChild("Model").Add<Figure>();
    Player.Machine = AssetRef<AnimatorMachine>("animators/ScreenCharacter.json");
    const std::pair<const char*, const char*> cases[] = {{"Comemora", "Cheer"}, {"DoJoke", "Greet"}, {"Resultado", "Hooray"},
        {"Vitoria", "Cheer"}, {"Derrota", "Sad"}, {"abilityUse", "Jump"}, {"SuctionStart", "Jump"}, {"ForceIdle", "Idle"}};
    // The triggers run on one machine without a restart, so each one must work from the state that
    // the one before has led to.
    for (const auto& [trigger, move] : cases) {
        Player.SetTrigger(trigger);
        StateAfter(0.02);
        EXPECT_EQ(figure.Move(), move) << trigger;
    }

    Player.SetBool("IsReady", true);
    Player.SetTrigger("DoJoke");
    // Gives the joke time to end. IsReady stays true meanwhile and decides where the machine goes
    // afterwards.
    for (int second = 0; second < 5; ++second)
        StateAfter(1);
    EXPECT_EQ(Player.StateName(), "Ready") << "a joke leads back to being ready";
}

TEST_F(AnimatorTest, TracksReachGraphicsSpritesAndGroupsAndMoveFromWhereALayoutPutsThem)
{
    SceneObject& row
        = Build(R"({"components": [{"_t": "Rectangle"}, {"_t": "HorizontalGroup", "Padding": 20}, {"_t": "CanvasGroup"}],
        "children": [{"name": "Card", "components": [{"_t": "Rectangle", "Size": 40}, {"_t": "Box"}]},
                     {"name": "Sprite", "components": [{"_t": "SpriteRenderer"}]}]})");
    row.Add<Animator>().Machine = MachineOf(R"({"States": {"Only": {"Tracks": {
        "": {"Alpha": [[0, 1], [1, 0]]},
        "Card": {"Colour": [[0, "#FF0000"], [1, "#0000FF"]], "Position": [[0, [0, 0, 0]], [1, [10, 0, 0]]]},
        "Sprite": {"Colour": "#00FF00", "Alpha": 0.25}}}}})");
    // Two steps on purpose: the card's offset has to be counted from the place the layout gives
    // it, not from where the first step left it.
    Engine::Current().Step(0.25);
    Engine::Current().Step(0.25);
    EXPECT_NEAR(row.Find<CanvasGroup>()->Alpha(), 0.5f, 1e-5);
    EXPECT_LT(glm::distance(row.At("Card").Find<Graphic>()->GetColour().ToVector(), Vector4{0.5f, 0, 0.5f, 1}), 1e-5f);
    // Colour and alpha come from two tracks but end in one value, so neither may overwrite the
    // other.
    EXPECT_EQ(row.At("Sprite").Find<SpriteRenderer>()->Colour, (Colour{0, 1, 0, 0.25f}));
    // The layout alone puts the card at 40, -40: a padding of 20 plus half its size of 40. Halfway
    // through, the track adds half of 10 to x.
    EXPECT_LT(glm::distance(Rectangle::Of(row.At("Card"))->AnchoredPosition(), Vector2{45, -40}), 1e-3f);
}

TEST_F(AnimatorTest, TheGamesMachinesAnswerTheirParameters)
{
    for (const char* path : {"Hand", "Ring", "Actor", "Body"})
        Thing.AddChild(path);
    for (const char* path : {"Lid", "Hoard", "Nozzle"})
        Thing.At("Body").AddChild(path);
    struct Case {
        std::string Machine;
        // Set in this order without a restart, and a bool stays true for those that follow it in
        // the row.
        std::vector<std::string> Parameters; // one after the other
    };
    const Case cases[] = {{"PointerHand", {"tap", "off", "tap_loop"}}, {"Container", {"start", "open", "pop", "skip", "exit"}},
        {"CharacterStand", {"DropIn", "changeSkin", "exit"}}, {"ScreenCharacter", {"SuctionStart", "Floating"}},
        {"Vacuum", {"vaccum"}}};
    for (const auto& [machine, parameters] : cases) {
        Player.Machine = AssetRef<AnimatorMachine>("animators/" + machine + ".json");
        for (const std::string& name : parameters) {
            // Lets a new machine start, or the last transition settle, before the name is copied
            // for comparison.
            const std::string before(StateAfter(0.02));
            // The kind is looked up in the machine itself, so the table needs only names. A name
            // that the machine lacks makes value() throw, which fails the test.
            const bool isBool
                = Player.Machine->Parameters[Player.Machine->FindParameter(name).value()].Kind == AnimatorParameterKind::Bool;
            isBool ? Player.SetBool(name, true) : Player.SetTrigger(name);
            EXPECT_NE(StateAfter(0.02), before) << machine << ", " << name;
        }
    }
}

} // namespace
} // namespace Orbis

/*
 * Plays a two-second timeline that moves a cart, switches a lamp and calls signals, and checks
 * what is heard and where things stand. The signals call a component on the stage, which notes
 * each word along with the state of the lamp at that moment. The notes therefore show both the
 * order of the signals and whether the switches kept pace with them.
 */
#include "engine/timeline/Director.h"
#include "tests/support/EngineTest.h"

namespace Orbis {
namespace {

using testing::ElementsAre;

class SignalNotes final : public Component {
public:
    static void Describe(TypeBuilder<SignalNotes>& type)
    {
        type.Name("Tests.SignalNotes");
        type.Base<Component>();
        type.Method("Note", &SignalNotes::Note);
    }

    std::vector<std::string> Heard;
    std::function<void()> OnNote;

private:
    // Writes the word down before calling OnNote, so a callback that stops or destroys the
    // timeline does not lose it.
    void Note(const std::string& word)
    {
        Heard.push_back(word + (Owner().At("Lamp").IsActive() ? " lit" : ""));
        if (OnNote)
            OnNote();
    }
};

class Timelines : public EngineTest {
protected:
    // The comma operator registers the type before Build reads its name. Stage must be declared
    // before the two members that search it. The signals are listed out of order on purpose of the
    // checks below: a and b share 1.01 and keep their order in the list, and c at 1.1 comes after
    // the lamp went out at 1.05.
    SceneObject& Stage = (AddTypes<SignalNotes>(), Build(R"({"name": "Stage", "components": [
        {"_t": "SignalNotes"},
        {"_t": "Director", "Length": 2, "Motions": ["Cart"],
         "Switches": [{"Object": "Lamp", "From": 1, "Until": 1.05}, {"Object": "Lamp", "From": 1.9}],
         "Signals": [
            {"At": 2, "Call": {"Target": ".", "Method": "Note", "Argument": "end"}},
            {"At": 1.01, "Call": {"Target": ".", "Method": "Note", "Argument": "a"}},
            {"At": 1.01, "Call": {"Target": ".", "Method": "Note", "Argument": "b"}},
            {"At": 1.1, "Call": {"Target": ".", "Method": "Note", "Argument": "c"}},
            {"At": 0, "Call": {"Target": ".", "Method": "Note", "Argument": "start"}}]}],
        "children": [{"name": "Lamp"}, {"name": "Cart", "components": [{"_t": "MotionTrack", "Keys": [
            {"At": 0, "Position": [0, 0, 0]}, {"At": 2, "Position": [8, 0, 0], "Rotation": [0, 90, 0]}]}]}]})"));
    Director& Timeline = *Stage.Find<Director>();
    SignalNotes& Notes = *Stage.Find<SignalNotes>();
};

TEST_F(Timelines, EverySignalComesOnceAndInOrderAtAnySpeed)
{
    for (const float speed : {1.f, 16.66f, 1000.f}) {
        Notes.Heard.clear();
        Timeline.Play();
        Timeline.Speed = speed;
        // At a speed of 1000 a single frame can cross the whole timeline, and the lamp must still
        // be lit for a and b and dark for c.
        StepUntil([&] { return !Timeline.IsPlaying(); });
        Step(3);
        EXPECT_THAT(Notes.Heard, ElementsAre("start", "a lit", "b lit", "c", "end lit")) << speed;
        EXPECT_EQ(Stage.At("Cart").LocalPosition().x, 8);
    }
}

TEST_F(Timelines, AJumpMovesTheTracksAndPassesOverSignals)
{
    Timeline.Play();
    Timeline.SetTime(1);
    // Halfway through the two seconds the cart has gone 4 of 8 and turned 45 of 90 degrees.
    EXPECT_NEAR(Stage.At("Cart").LocalPosition().x, 4, 1e-3);
    EXPECT_NEAR(Stage.At("Cart").LocalAngles().y, 45, 1e-2);
    Timeline.SetTime(1.5f);
    // The jumps went past a, b and c; the half second that remains brings only the end.
    StepFor(1);
    EXPECT_THAT(Notes.Heard, ElementsAre("start", "end lit"));
}

TEST_F(Timelines, ASignalMayStopOrDestroyItsTimeline)
{
    for (const std::function<void()>& end :
        {std::function([&] { Timeline.Stop(); }), std::function([&] { Timeline.Destroy(); })}) {
        // Play itself sounds "start", so the callback is taken away first and set again only after
        // the notes are cleared. Otherwise the callback of the round before would end the timeline
        // at once.
        Notes.OnNote = nullptr;
        Timeline.Play();
        Timeline.Speed = 1000;
        Notes.Heard.clear();
        Notes.OnNote = end;
        Step(3);
        // b is due at the same time as a, yet must stay silent once the callback has ended the
        // timeline.
        EXPECT_THAT(Notes.Heard, ElementsAre("a lit"));
    }
}

} // namespace
} // namespace Orbis

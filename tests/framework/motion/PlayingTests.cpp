/*
 * Plays animations on small scenes built from JSON and checks, at exact moments, the poses they
 * give, the order of their callbacks, when their tasks are done and what stays behind when objects
 * are destroyed. A test starts a play through an animator, lets time run with `Pass` or `Await`,
 * and reads alpha, scale or position back from the scene. Callbacks put their words into one list
 * of the fixture, so their order across several plays can be compared. A check made right after a
 * play, with no frame between, sees what the play does at once.
 */
#include "engine/animation/Animator.h"
#include "engine/assets/Templates.h"
#include "engine/canvas/Canvas.h"
#include "engine/effects/Particles.h"
#include "framework/design/bag/Bag.h"
#include "framework/motion/KinomUtils.h"
#include "framework/motion/KinomatorHolder.h"
#include "framework/motion/KinomatorSequencer.h"
#include "framework/motion/core/ObjInfoAndComponents.h"
#include "framework/motion/data/Kinomation.h"
#include "tests/framework/motion/MotionTest.h"

namespace Kwex::Tamber {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class Playing : public MotionTest {
protected:
    /// Its alpha tells how long its `Intro` has run.
    static std::string Clock(std::string_view name, bool isActive = true)
    {
        // The braces of the JSON are doubled for fmt, and a bool is written as true or false, as
        // JSON wants it. `Intro` rises evenly over a second, so an alpha of 0.3 means 0.3 s.
        // `Outro` has no `From` and falls from whatever alpha it finds.
        return fmt::format(R"({{"name": "{}", "active": {}, "components": [{{"_t": "CanvasGroup"}}, {}]}})", name, isActive,
            Animating(
                R"("Intro": {"Main": {"Fade": {"From": 0, "To": 1, "Time": 1}}}, "Outro": {"Main": {"Fade": {"To": 0, "Time": 0.5}}},
                "GoToTarget": "motion/moves/Fly.json", "Action": "motion/moves/Count.json")"));
    }

    // Gives back Top and not its canvas, so paths such as "A" start from Top. With an empty
    // component, the children's own animators have to be played.
    static SceneObject& Composite(std::string_view component, std::string_view children)
    {
        return Show(fmt::format(R"({{"name": "Top", "components": [{}], "children": [{}]}})", component, children));
    }

    KinomatorBase::Action Noting(std::string what)
    {
        return [this, what] { Notes.push_back(what); };
    }

    // In the order of the calls. Tests that play in rounds empty it between them, or the words of
    // one round would count in the next.
    std::vector<std::string> Notes;
};

// The steps take 0.3 s and twice 0.25 s, 0.8 s in all. The delay of 0.2 s comes on top, so the
// play ends after 1 s, and the pause doesn't count.
TEST_F(Playing, StepsFollowOneAnotherAndCanBePaused)
{
    WriteContent("Fade.json", R"({"Main": {"Fade": {"From": 0, "To": 1, "Time": 0.3}}})");
    WriteContent("Grow.json", R"({"Main": {"Scale": {"To": 2, "Time": 0.25}}})");
    SceneObject& object = Show(R"({"components": [{"_t": "CanvasGroup"},)"
        + Animating(R"("Intro": {"Steps": ["Fade.json", {"Play": "Grow.json", "Loops": 2}]})") + "]}");
    KinomatorBase& animator = AnimatorOf(object);
    // The last argument tells whether a callback joins those already set. The second passes false
    // and drops the first; the third joins the second.
    animator.SetOnStartCallbackByPreset(Intro, Noting("replaced"), true);
    animator.SetOnStartCallbackByPreset(Intro, Noting("start"), false);
    animator.SetOnStartCallbackByPreset(Intro, Noting("start too"), true);
    animator.SetOnCompleteCallbackByPreset(Intro, Noting("end"), false);
    EXPECT_FLOAT_EQ(animator.GetAnimDuration(Intro), 0.8f);

    animator.PlayAnimation(Intro, object, Noting("complete"), 0.2f);
    Pass(0.15);
    EXPECT_THAT(Notes, ElementsAre());
    Pass(0.2);
    animator.Pause();
    Pass(5);
    animator.Play();
    EXPECT_THAT((std::vector{AlphaOf(object), object.LocalScale().x}), IsAbout({0.5, 1}));
    // 0.6 s into the steps, Grow is 0.05 s into its second loop, a fifth of the way from 1 to 2.
    // Each loop starts again from 1, or the scale would be past 2.
    Pass(0.45);
    EXPECT_THAT((std::vector{AlphaOf(object), object.LocalScale().x}), IsAbout({1, 1.2f}));
    EXPECT_THAT(Notes, ElementsAre("start", "start too"));
    Pass(0.21);
    EXPECT_THAT(Notes, ElementsAre("start", "start too", "end", "complete"));
}

// Three plays follow in one frame, by way of a holder, a sequencer and the animator itself. A play
// that is pushed aside still completes, but not inside the call that pushes it aside: its callback
// waits for the next frame.
TEST_F(Playing, ASupersededPlayCompletesAfterTheNewOneHasStarted)
{
    for (const std::string composite : {R"({"_t": "KinomatorHolder", "KinomatorList": ["A"]})",
             R"({"_t": "KinomatorSequencer", "Sequences": {"Intro": [{"Animator": "A"}], "Outro": [{"Animator": "A"}]}})", ""}) {
        SCOPED_TRACE(composite);
        SceneObject& top = Composite(composite, Clock("A"));
        KinomatorBase& animator = AnimatorOf(top, composite.empty() ? "A" : ".");
        Step();
        Notes.clear();

        animator.PlayAnimation(Intro, top, Noting("first intro"));
        // By the time this is called, the last Intro is the playing preset. Switching Top off from
        // inside the callback must not stop that play.
        animator.PlayAnimation(Outro, top, [&] {
            Notes.push_back("outro, during " + NameOf(animator.PlayingKinomationPreset));
            top.SetActive(false);
        });
        animator.PlayAnimation(Intro, top, Noting("second intro"));
        EXPECT_THAT(Notes, ElementsAre());
        Pass(0.05);
        EXPECT_THAT(Notes, ElementsAre("first intro", "outro, during Intro"));
        Pass(0.95);

        EXPECT_THAT(Notes, ElementsAre("first intro", "outro, during Intro", "second intro"));
        EXPECT_EQ(AlphaOf(top, "A"), 1) << "the last play runs on, hidden as it is";
        EXPECT_FALSE(top.IsActive());
    }
}

// After 0.6 s the alpha is 0.6, and half of Outro's 0.5 s takes away half of that, which leaves
// 0.3. A start from 1 would give 0.5.
TEST_F(Playing, AnOutroStartsWhereTheIntroWasStopped)
{
    SceneObject& object = Show(Clock("A"));
    AnimatorOf(object).PlayAnimation(Intro);
    Pass(0.6);
    AnimatorOf(object).PlayAnimation(Outro);
    Pass(0.25);
    EXPECT_NEAR(AlphaOf(object), 0.3, 1e-3);
}

// A play completes for its caller when there is nothing to play, when a step fails and when the
// animated object is destroyed, but not once the caller itself is gone.
TEST_F(Playing, EveryPlayCompletesForACallerThatIsStillThere)
{
    SceneObject& caller = Build("{}");
    SceneObject& gone = Build("{}");
    SceneObject& object
        = Show(R"({"components": [)" + Animating(R"("Idle": {"Loop": true, "Steps": ["motion/moves/Breathe.json"]},
        "GoToTarget": {"Steps": ["motion/moves/Fly.json", "motion/moves/Swell.json"]})")
            + "]}");
    KinomatorBase& animator = AnimatorOf(object);

    animator.PlayAnimation(Equip, caller, Noting("nothing to play"));
    EXPECT_THAT(Notes, ElementsAre("nothing to play"));

    // The item is built before the bag is created, whereas the test of moves creates the bag
    // first. The step that aims at it gives one error, and the play still completes.
    const ObjectRef<BagItem> unregistered = Build(R"({"components": [{"_t": "BagItem", "Id": "coins"}]})").Find<BagItem>();
    Bag::Create();
    animator.SetDynamicAnimation(nullptr, unregistered);
    animator.PlayAnimation(GoToTarget, caller, Noting("failed"));
    Pass(1);
    EXPECT_EQ(TakeErrors().size(), 1u);
    EXPECT_GT(object.LocalScale().x, 1) << "the other steps play";

    // The second Idle pushes the first aside, which would complete it, but its caller is destroyed
    // by then, so these words never appear.
    animator.PlayAnimation(Idle, gone, Noting("for nobody"));
    gone.Destroy();
    animator.PlayAnimation(Idle, caller, Noting("destroyed"));
    Pass(5);
    EXPECT_THAT(Notes, ElementsAre("nothing to play", "failed"));
    object.Destroy();
    Step();
    EXPECT_THAT(Notes, ElementsAre("nothing to play", "failed", "destroyed"));
}

// Of the four cards, only the one left to itself ends at alpha 0. The one played before its first
// frame must stay at 1: the initial pose may not undo a play that came earlier.
TEST_F(Playing, StartingGivesTheInitialPoseUnlessAPlayCameFirst)
{
    const auto card = [](std::string_view members) -> SceneObject& {
        return Show(fmt::format(
            R"({{"components": [{{"_t": "CanvasGroup"}}, {{"_t": "Kinomator", "Set": "motion/Card.json"{}}}]}})", members));
    };
    SceneObject& waiting = card("");
    SceneObject& coming = card(R"(, "PlayOnStart": true)");
    SceneObject& there = card(R"(, "SetupInitialStateOnAwake": false)");
    SceneObject& played = card("");
    AnimatorOf(played).PlayAnimation(Equip);
    // `Clock` switches the initial pose off for A itself, so its final alpha of 0 comes from the
    // sequencer. The empty entry gives the error checked below.
    SceneObject& top = Composite(R"({"_t": "KinomatorSequencer", "Sequences": {"Intro": [{"Animator": "A"}, {}]}})", Clock("A"));
    EXPECT_THAT(TakeErrors(), ElementsAre("Kinomator faltando em Top - preset Intro"));

    Pass(1);

    EXPECT_THAT((std::vector{AlphaOf(waiting), AlphaOf(coming), AlphaOf(there), AlphaOf(played), AlphaOf(top, "A")}),
        IsAbout({0, 1, 1, 1, 0}));
}

// The expected scales follow the records depth first: Top, its first child, the Twin inside it,
// the empty child and the second Twin.
TEST_F(Playing, TimelinesFindTheirObjects)
{
    SceneObject& top = Composite(
        Animating(R"("Action": {"FirstChild": {"Scale": {"To": 2}}, "Named": {"Twin": {"Scale": {"To": 3}}}})"),
        R"({"components": [{"_t": "KinomatorChildConfig"}], "children": [{"name": "Twin", "active": false}]}, {}, {"name": "Twin"})");
    const auto scales = [&] {
        Await(AnimatorOf(top).PlayAndWait(Action));
        std::vector<float> all;
        for (const ObjInfoAndComponents& record : top.Find<Kinomator>()->GetChildren())
            all.push_back(record.Transform->LocalScale().x);
        return all;
    };
    // `Named` takes the first Twin, though it is nested and inactive. `FirstChild` passes over the
    // child with a `KinomatorChildConfig` and scales the next.
    EXPECT_THAT(scales(), ElementsAre(1, 1, 3, 2, 1));
    // Now the timeline of `FirstChild` goes to Top. The Twin is 3 again and not 9, since a scale
    // counts from rest and not from the last result.
    top.Find<Kinomator>()->UseFirstChildAsMain = true;
    EXPECT_THAT(scales(), ElementsAre(2, 1, 3, 2, 1));
}

// Delays count from the start of the sequence. B runs from 0.3 to 1.3 s and A's Outro from 1 to
// 1.5 s, so the length is 1.5 s; delays added up would make it 1.8 s.
TEST_F(Playing, ASequencerSpacesItsStepsUnderOnePlay)
{
    SceneObject& top = Composite(R"({"_t": "KinomatorSequencer", "Sequences": {"Intro": [
        {"Animator": "A"}, {"Animator": "B", "Delay": 0.3}, {"Animator": "Off"}, {"Animator": "A", "Preset": "Outro", "Delay": 1}]}})",
        Clock("A") + "," + Clock("B") + "," + Clock("Off", false));
    EXPECT_FLOAT_EQ(AnimatorOf(top).GetAnimDuration(Intro), 1.5f);

    const Task<> play = AnimatorOf(top).PlayAndWait(Intro);
    // The sequencer has no Equip. Asking for it leaves the running Intro alone, and this task is
    // done when Intro's is, not at once.
    const Task<> lacking = AnimatorOf(top).PlayAndWait(Equip);
    Pass(0.5);
    EXPECT_THAT((std::vector{AlphaOf(top, "A"), AlphaOf(top, "B"), AlphaOf(top, "Off")}), IsAbout({0.5, 0.2f, 1}));
    Pass(0.95);
    EXPECT_FALSE(play.IsDone() || lacking.IsDone());
    Pass(0.06);
    EXPECT_TRUE(play.IsDone() && lacking.IsDone());
    EXPECT_EQ(AlphaOf(top, "A"), 0);
}

// `starts` reads delays from alphas: a Clock that began after 0.3 s has run for 0.7 s when the
// second is over, so 1 - alpha gives 0.3. The inactive child and the empty one use up no offset.
TEST_F(Playing, AHoldersOffsetsGrowUntilItIsPrepared)
{
    SceneObject& top = Composite(R"({"_t": "KinomatorHolder", "AutoFindOnPlay": true, "OffsetDelay": 0.1})",
        Clock("A") + "," + Clock("Off", false) + ",{}," + Clock("B") + "," + Clock("C"));
    KinomatorHolder& holder = *top.Find<KinomatorHolder>();
    const auto starts = [&] {
        holder.PlayAnimation(Intro, 0.2f);
        Pass(1);
        return std::vector{1 - AlphaOf(top, "A"), 1 - AlphaOf(top, "B"), 1 - AlphaOf(top, "C")};
    };
    EXPECT_THAT(starts(), IsAbout({0.2f, 0.3f, 0.4f}));
    // The offset stands at 0.3 after three animators and goes on from there, so A starts at 0.2 +
    // 0.3.
    EXPECT_THAT(starts(), IsAbout({0.5f, 0.6f, 0.7f}));
    // Preparing sets the offset back to 0. The limit then holds C's offset of 0.2 at 0.15, which
    // makes 0.35.
    holder.PrepareAnimation();
    holder.OffsetLimit = 0.15f;
    EXPECT_THAT(starts(), IsAbout({0.2f, 0.3f, 0.35f}));

    // Four animators get the callback. The inactive one calls it at once; the other three call it
    // when they arrive.
    holder.SetDynamicAnimation(Vector3(1, 2, 3), Noting("there"));
    EXPECT_EQ(Notes.size(), 1u) << "the inactive one";
    Await(holder.PlayAndWait(GoToTarget));
    EXPECT_EQ(Notes.size(), 4u);
}

// With `DurationByDistance`, the duration is the time for one unit. `IgnoreZ` leaves z out of the
// distance but not out of the move: x from 1 to 5 makes 4 units and 2 s. With the delay that is
// 2.2 s, which `TimeScale` 2 halves to 1.1 s.
TEST_F(Playing, AMoveGoesFromTargetToTargetAtItsSpeed)
{
    WriteContent("Go.json",
        R"({"_t": "DynamicPositionKinomation", "Delay": 0.2, "Duration": 0.5, "DurationByDistance": true, "IgnoreZ": true,
        "MatchScale": true, "ScaleCurves": [{}], "MatchRotation": true, "RotationCurves": [[[0, 0], [1, 1]]]})");
    Bag::Create();
    SceneObject& from = Build(R"({"position": [1, 0, 0], "components": [{"_t": "BagItem", "Id": "from"}]})");
    SceneObject& to
        = Build(R"({"position": [5, 0, 8], "scale": 3, "rotation": [0, 0, 350], "components": [{"_t": "BagItem", "Id": "to"}]})");
    SceneObject& object = Build(R"({"position": [9, 9, 9], "children": [{"components": [)"
        + Animating(R"("GoToTarget": {"Steps": [{"Play": "Go.json", "Attrs": {"TimeScale": 2}}]})") + "]}]}")
                              .Child(0);

    for (const bool byBag : {false, true}) {
        Notes.clear();
        if (byBag)
            AnimatorOf(object).SetDynamicAnimation(from.Find<BagItem>(), to.Find<BagItem>(), Noting("there"));
        else
            AnimatorOf(object).SetDynamicAnimation(from, to, Noting("there"));
        AnimatorOf(object).PlayAnimation(GoToTarget);
        // The play puts the object at its start at once, though the delay has yet to run.
        EXPECT_THAT(Numbers(object.Position()), IsAbout({1, 0, 0}));
        // At double speed 0.6 s count as 1.2 s; less the delay, that is 1 s of 2, the middle. The
        // angle takes the short way from 0 to 350, so its middle is 355.
        Pass(0.6);
        EXPECT_THAT(Numbers(object.Position()), IsAbout({3, 0, 4}));
        EXPECT_THAT((std::vector{object.LocalScale().y, object.LocalAngles().z, float(Notes.size())}), IsAbout({2, 355, 0}));
        Pass(0.5);
        EXPECT_THAT(Notes, ElementsAre("there"));
    }

    AnimatorOf(object).SetDynamicAnimationPositionProperties(false, true);
    AnimatorOf(object).SetDynamicAnimation(Vector3(1, 2, 3));
    Await(AnimatorOf(object).PlayAndWait(GoToTarget));
    EXPECT_EQ(object.LocalPosition(), Vector3(1, 2, 3));
}

// Only whole loops make time: 25 by 10 is two loops, 0.6 s and 18 steps. Less than one loop, an
// amount of 0 or a target already reached makes no steps. One last report brings the exact target,
// hence one report more than steps.
TEST_F(Playing, ACounterReportsThirtyTimesASecondAndEndsOnItsTarget)
{
    struct Case {
        float AmountPerLoop;
        int To;
        std::size_t Steps;
    };
    for (const auto [amount, to, steps] :
        {Case{10, 100, 89}, {10, -100, 89}, {10, 25, 18}, {10, 4, 0}, {0, 100, 0}, {10, 0, 0}}) {
        const std::string key = fmt::format("Count{}to{}.json", amount, to);
        WriteContent(key, fmt::format(R"({{"_t": "DynamicValueKinomation", "AmountPerLoop": {}, "LoopDuration": 0.3}})", amount));
        KinomatorBase& animator = AnimatorOf(Show(R"({"components": [)" + Animating(R"("Action": ")" + key + '"') + "]}"));
        std::vector<int> reports;
        animator.SetDynamicAnimation(0, to, [&](int value) { reports.push_back(value); });

        Await(animator.PlayAndWait(Action));

        ASSERT_EQ(reports.size(), steps + 1) << key;
        EXPECT_EQ(reports.back(), to);
        // The third report is three steps along and rounded down, not towards zero: -100 in 89
        // steps gives -3.37 and so -4.
        if (steps > 0)
            EXPECT_EQ(reports[2], int(std::floor(3.f * float(to) / float(steps))));
    }
}

// Targets set on the sequencer reach A for one play. In the second play A uses its own, whose
// callback turns the sign, so -2 shows that the earlier ones weren't handed on again.
TEST_F(Playing, ASequencerHandsItsTargetsToOnePlayAndKeepsFractions)
{
    SceneObject& top = Composite(R"({"_t": "KinomatorSequencer", "Sequences": {"Action": [{"Animator": "A"}]}})", Clock("A"));
    std::vector<float> reports;
    AnimatorOf(top).SetDynamicAnimation(0.25f, 0.75f, [&](float value) { reports.push_back(value); });
    Await(AnimatorOf(top).PlayAndWait(Action));
    AnimatorOf(top, "A").SetDynamicAnimation(0.f, 2.f, [&](float value) { reports.push_back(-value); });
    Await(AnimatorOf(top).PlayAndWait(Action));
    EXPECT_THAT(reports, ElementsAre(0.75f, -2));
}

// The distance is the size of the moved object plus the offset: 200 + 10 puts A at x -210 for
// FromLeft, and 100 + 10 takes it to y 110 for ToUp. The other axis stays as it is.
TEST_F(Playing, ABorderMoveGoesByTheObjectsOwnSize)
{
    const auto slide = [](std::string_view preset, std::string_view direction) {
        return fmt::format(
            R"("{}": {{"Steps": [{{"Type": "SpecialMoveFromBorder", "Direction": "{}", "BorderAnimOffset": 10, "BorderAnimDuration": 1}}]}})",
            preset, direction);
    };
    SceneObject& top = Composite(Animating(slide("Intro", "FromLeft") + "," + slide("Outro", "ToUp")),
        R"({"name": "A", "components": [{"_t": "Rectangle", "X": 50, "Y": 30, "Width": 200, "Height": 100}]})");
    const Task<> intro = AnimatorOf(top).PlayAndWait(Intro);
    EXPECT_EQ(PlaceOf(top, "A").AnchoredPosition(), Vector2(-210, 30));
    Await(intro);
    const Task<> outro = AnimatorOf(top).PlayAndWait(Outro);
    EXPECT_EQ(PlaceOf(top, "A").AnchoredPosition(), Vector2(50, 30));
    Await(outro);
    EXPECT_EQ(PlaceOf(top, "A").AnchoredPosition(), Vector2(50, 110));
}

// The steps name their objects by path. Those of the clone must find the clone's own, so the
// original is checked beside it.
TEST_F(Playing, CallbackStepsReachTheComponentsOfAClone)
{
    WriteContent("Switch.json", R"({"Parameters": {"light": "Trigger"},
        "States": {"Off": {"Transitions": [{"To": "On", "When": ["light"]}]}, "On": {}}})");
    // The particle step lasts 0.5 s and the others wait for its end. The `OrbisAnimator` step
    // without an animator doesn't hold up those behind it.
    SceneObject& original = Composite(Animating(R"("Action": {"Steps": [
        {"Type": "OrbisParticles", "Particles": "Sparks", "Emits": false, "SpDuration": 0.5},
        {"Type": "CanvasOrder", "Canvas": "Sparks", "OverrideSorting": true, "SortingOrder": 7},
        {"Type": "OrbisAnimator"}, {"Type": "OrbisAnimator", "Animator": "Sparks", "Trigger": "light"},
        {"Type": "OrbisEvent", "Calls": [{"Target": "Lamp", "Method": "SetActive", "Argument": true}]}]})"),
        R"({"name": "Sparks", "components": [{"_t": "Canvas"}, {"_t": "Particles"}, {"_t": "Animator", "Machine": "Switch.json"}]},
        {"name": "Lamp", "active": false})");
    SceneObject& top = Clone(original, original.Parent());
    const auto state = [](SceneObject& tree) {
        const SceneObject& sparks = tree.At("Sparks");
        return std::vector{sparks.Find<Canvas>()->EffectiveSorting().Order, int(sparks.Find<Animator>()->StateName() == "On"),
            int(tree.At("Lamp").IsActive())};
    };

    AnimatorOf(top).PlayAnimation(Action);
    Pass(0.45);
    EXPECT_FALSE(top.At("Sparks").Find<Particles>()->IsPlaying());
    EXPECT_TRUE(original.At("Sparks").Find<Particles>()->IsPlaying());
    EXPECT_THAT(state(top), ElementsAre(0, 0, 0));
    Pass(0.1);
    EXPECT_THAT(state(top), ElementsAre(7, 1, 1));
    EXPECT_THAT(state(original), ElementsAre(0, 0, 0));
}

// The census after a play that ran to its end is the measure; plays cut short by destroying the
// whole canvas have to leave the same.
TEST_F(Playing, NothingIsLeftOfAnimatorsThatWereDestroyedAtAnyMoment)
{
    const auto openAndClose = [&](double after) {
        SceneObject& top = Composite(R"({"_t": "KinomatorHolder", "AutoFindOnPlay": true})", Clock("A") + "," + Clock("B"));
        AnimatorOf(top).PlayAnimation(Intro, top, Noting("in"));
        KinomUtils::PlayOnNextFrame(top, [&top] { AnimatorOf(top, "B").PlayAnimation(KinomationPreset::Outro); });
        Pass(after);
        top.Parent()->Destroy();
        Step(2);
        return Engine::Current().TakeCensus();
    };
    const Census first = openAndClose(2);
    EXPECT_FALSE(first.contains("preset sequences") || first.contains("animated objects") || first.contains("tweens"));
    // After 0.3 s both A's Intro and B's Outro are running; after 0.7 s the Outro is over and the
    // Intro is not.
    for (const double after : {0.01, 0.3, 0.7})
        EXPECT_EQ(openAndClose(after), first);
}

// The caller is an object of its own, since a destroyed caller isn't called. Delay and fade take
// 1.2 s, so the last `Pass` is long enough for a play that still runs to its end.
TEST_F(Playing, APlayCompletesOnceWhateverIsTakenFromUnderIt)
{
    const std::pair<const char*, void (*)(SceneObject&)> mishaps[] = {
        {"a moved child is destroyed", [](SceneObject& top) { top.At("A/Part").Destroy(); }},
        {"a moved component is destroyed", [](SceneObject& top) { top.At("A/Part").Find<CanvasGroup>()->Destroy(); }},
        {"the played animator is destroyed", [](SceneObject& top) { AnimatorOf(top, "A").Destroy(); }},
        {"the sequencer is destroyed", [](SceneObject& top) { AnimatorOf(top).Destroy(); }},
        {"all is switched off", [](SceneObject& top) { top.SetActive(false); }},
        {"it is paused and then destroyed",
            [](SceneObject& top) {
                // A paused play doesn't get to its end with time, so the destruction has to bring
                // the completion.
                AnimatorOf(top).Pause();
                top.Destroy();
            }},
    };
    const std::string animator = Animating(
        R"("Intro": {"FirstChild": {"Fade": {"From": 0, "To": 1, "Time": 1}, "CanvasBlock": {"To": true, "At": 1}}})");
    SceneObject& caller = Build("{}");
    for (const auto& [what, mishap] : mishaps)
        for (const double after : {0.1, 0.5}) { // before and after its delay
            SceneObject& top
                = Composite(R"({"_t": "KinomatorSequencer", "Sequences": {"Intro": [{"Animator": "A", "Delay": 0.2}]}})",
                    R"({"name": "A", "components": [)" + animator
                        + R"(], "children": [{"name": "Part", "components": [{"_t": "CanvasGroup"}]}]})");
            AnimatorOf(top).PlayAnimation(Intro, caller, Noting("complete"));
            Pass(after);
            mishap(top);
            Pass(1.5);
            EXPECT_THAT(std::exchange(Notes, {}), ElementsAre("complete")) << what << " after " << after;
            EXPECT_FALSE(Engine::Current().TakeCensus().contains("preset sequences")) << what;
        }
}

// The first step of Intro plays Outro on the same animator and so pushes its own play aside. Intro
// still completes, and the scale falls as Outro wants.
TEST_F(Playing, AStepMayReplayItsOwnAnimatorAndAnEndDestroyIt)
{
    SceneObject& object = Show(R"({"components": [)" + Animating(R"("Outro": {"Main": {"Scale": {"To": 0, "Time": 0.2}}},
        "Intro": {"Steps": [{"Type": "OrbisEvent", "Calls": [{"Target": ".", "Method": "PlayAnimation", "Argument": "Outro"}]}, "motion/moves/Swell.json"]})")
        + "]}");
    const ObjectRef<SceneObject> watched = object;
    // Destroys the object from inside a callback of its own animator, so afterwards only `watched`
    // may be asked.
    AnimatorOf(object).SetOnCompleteCallbackByPreset(Outro, [&] { object.Destroy(); }, false);
    AnimatorOf(object).PlayAnimation(Intro, object, Noting("intro"));
    Pass(0.15);
    EXPECT_THAT(Notes, ElementsAre("intro"));
    EXPECT_LT(object.LocalScale().x, 1);
    Pass(0.2);
    EXPECT_FALSE(watched);
}

// The copy gets its target last; if the two shared one, the original would go to 9, 9, 9.
TEST_F(Playing, ClonesHaveTargetsOfTheirOwnAndTurnTheShortWay)
{
    SceneObject& original = Build(R"({"rotation": [0, 0, -8], "components": [)"
        + Animating(
            R"("GoToTarget": "motion/moves/Fly.json", "Equip": {"Main": {"Rotation": {"Absolute": true, "To": 0, "Time": 1}}})")
        + "]}");
    AnimatorOf(original).SetDynamicAnimation(Vector3(1, 2, 3));
    SceneObject& copy = Clone(original, nullptr);
    AnimatorOf(copy).SetDynamicAnimation(Vector3(9, 9, 9));
    Await(AnimatorOf(original).PlayAndWait(GoToTarget));
    EXPECT_THAT(Numbers(original.Position()), IsAbout({1, 2, 3}));

    // Halfway from -8 to 0 is -4. Taken as 352, the angle would be at 176.
    AnimatorOf(copy).PlayAnimation(Equip);
    Pass(0.5);
    EXPECT_NEAR(copy.LocalAnglesAsSet().z, -4, 1e-3);
}

TEST_F(Playing, APlayThatIsAwaitedMayRefuseOthersAndTheBuiltInFadesLockTheirGroup)
{
    SceneObject& object = Show(Clock("A"));
    Kinomator& animator = *object.Find<Kinomator>();
    for (const auto& [preset, fade] :
        {std::pair(Intro, Kinomation::Preset::FadeIn), std::pair(Outro, Kinomation::Preset::FadeOut)}) {
        const auto animation = MakeRef<Kinomation>();
        animation->AddPreset(fade);
        animator.Presets[preset].KinomationSetupList = {KinomationSetup::Of(Ref<KinomationBase>(animation))};
    }
    const auto state = [&] { return std::vector{AlphaOf(object), float(object.Find<CanvasGroup>()->IsInteractable())}; };
    // While one play is awaited, another isn't started: its task is done at once, and Intro goes
    // on to alpha 1.
    animator.WaitCompleteBeforePlaying = true;

    const Task<> intro = animator.PlayAnimationAsync(Intro);
    EXPECT_TRUE(animator.PlayAnimationAsync(Outro).IsDone());
    EXPECT_THAT(state(), IsAbout({0, 0}));
    Await(intro);
    EXPECT_THAT(state(), IsAbout({1, 1}));

    const Task<> outro = animator.PlayAnimationAsync(Outro);
    // At half time a circular ease-out has gone sqrt(1 - 0.5²), or 0.866, of the way, so the alpha
    // left is 0.134.
    Pass(0.25);
    EXPECT_THAT(state(), IsAbout({1 - std::sqrt(0.75f), 0}));
    Await(outro);
    object.SetActive(false);
    EXPECT_TRUE(animator.PlayAnimationAsync(Intro).IsDone());
}

// The first flag has both ends read as anchored positions. A is laid out by `Left` and `Size` and
// the targets by `X` and `Y`, so equal numbers need not mean the same place.
TEST_F(Playing, AMoveInAnchoredSpaceCopiesTheTargetsNumbersAndNotItsPlace)
{
    SceneObject& top = Composite("",
        R"({"name": "A", "components": [{"_t": "Rectangle", "Left": 0, "Size": 10}, )"
            + Animating(R"("GoToTarget": "motion/moves/Fly.json")") + R"(]},
        {"name": "From", "components": [{"_t": "Rectangle", "X": -5, "Y": 6}]}, {"name": "To", "components": [{"_t": "Rectangle", "X": 70, "Y": 30}]})");
    AnimatorOf(top, "A").SetDynamicAnimationPositionProperties(true, false);
    AnimatorOf(top, "A").SetDynamicAnimation(top.FindAt("From"), top.FindAt("To"));
    const Task<> play = AnimatorOf(top, "A").PlayAndWait(GoToTarget);
    EXPECT_EQ(PlaceOf(top, "A").AnchoredPosition(), Vector2(-5, 6));
    Await(play);
    EXPECT_THAT(Numbers(PlaceOf(top, "A").AnchoredPosition()), IsAbout({70, 30}));
}

} // namespace
} // namespace Kwex::Tamber

/*
 * Drives tweens and sequences with frames of chosen length and checks the values they write, the
 * callbacks they run and the waits they end. Most tests move one number owned by one object and
 * collect letters from callbacks, so a single string shows both which callbacks ran and in what
 * order. Nothing advances between calls of Frame, which lets a test look at the state at an exact
 * moment. The later tests cover angles, curves as eases, and tweens of real components.
 */
#include "engine/animation/CanvasTweens.h"
#include "engine/animation/PictureTweens.h"
#include "engine/animation/Sequence.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/text/WorldLabel.h"
#include "engine/widgets/ScrollView.h"
#include "tests/support/EngineTest.h"

namespace Orbis {
namespace {

// Gives each test a fresh object, number and string of notes. The object is built in a member
// initialiser, which runs after the constructor of EngineTest.
class TweenTest : public EngineTest {
protected:
    // Makes one single step, however long, so Frame(2) tests a slow frame and not many short ones.
    static void Frame(double seconds) { Engine::Current().Step(seconds); }

    // Linear, so that half the time gives half the way and expected values can be read off
    // directly. Thing is the owner and Value the number written.
    Tween Move(float end, float seconds) { return TweenValue(Thing, Value, end, seconds).SetEase(Ease::Linear); }
    std::function<void()> Note(char letter)
    {
        return [this, letter] { Notes += letter; };
    }

    SceneObject& Thing = Build(R"({"name": "Thing"})");
    float Value = 0;
    std::string Notes;
};

TEST_F(TweenTest, ReadsItsStartWhenItBeginsAndEndsExactly)
{
    // No ease is set, so this also pins down the default one.
    const Tween tween = TweenValue(Thing, Value, 0.1f, 1).SetDelay(1).OnComplete(Note('c'));
    Frame(0.5);
    // Changed during the delay: the tween must start from 4.1 and not from the 0 it was made with.
    // Halfway it has gone 0.75 of the 4 down to 0.1, which leaves 1.1.
    Value = 4.1f;
    Frame(1);
    EXPECT_NEAR(Value, 1.1f, 1e-5); // three quarters of the way at half the time: OutQuad
    for (int frame = 0; frame < 30; ++frame)
        Frame(1.0 / 60);
    // Compared exactly, because the last step must write the end itself and not a rounded sum.
    EXPECT_EQ(Value, 0.1f);
    EXPECT_EQ(Notes, "c");
    EXPECT_TRUE(tween.IsCompleted());
    EXPECT_EQ(Tween::ActiveCount(), 0);
}

TEST_F(TweenTest, RunsInGameTimeOnInactiveObjectsAndDiesWithItsOwner)
{
    const Task<> end = Move(8, 4).OnComplete(Note('c')).Wait();
    Thing.SetActive(false);
    // Two seconds at half speed are one second of game time, a quarter of the four, so Value is 2
    // of 8.
    Clock::Current().Scale = 0.5;
    Frame(2);
    EXPECT_EQ(Value, 2);
    Thing.Destroy();
    Frame(100);
    EXPECT_EQ(Value, 2);
    EXPECT_EQ(Notes, "");
    // The wait ends though the tween never completed; otherwise whoever awaits it would hang once
    // the owner is gone.
    EXPECT_TRUE(end.IsDone());
}

TEST_F(TweenTest, SequenceChainsItsPartsHoweverLongAFrameIs)
{
    // A single frame of two seconds has to give the same result as a hundred short ones. For that,
    // the first move must be brought to its end before the second reads its start.
    for (const int frames : {1, 7, 100}) {
        Value = 0;
        Notes.clear();
        const Sequence sequence = Sequence::Create(Thing);
        sequence.Insert(1, Move(30, 1)); // put in first, but begins second
        // Callbacks at the same time run in the order they were put in, so b comes before c.
        sequence.Insert(0, Move(10, 1)).InsertCallback(0, Note('a')).InsertCallback(1, Note('b')).InsertCallback(1, Note('c'));
        // The moves end at 2, the interval brings that to 3, where d runs, and the delay counts
        // towards the length, which makes 3.5.
        sequence.AppendInterval(1).AppendCallback(Note('d')).SetDelay(0.5f).OnComplete(Note('e'));
        EXPECT_EQ(sequence.Duration(), 3.5f);
        // Parts belong to their sequence and are not counted on their own.
        EXPECT_EQ(Tween::ActiveCount(), 1);

        for (int frame = 0; frame < frames; ++frame)
            Frame(2.0 / frames);
        // After the delay, 1.5 seconds have run: the second move is halfway from 10, where the
        // first ended, to 30.
        EXPECT_NEAR(Value, 20, 1e-3) << frames;
        EXPECT_EQ(Notes, "abc");
        Frame(1.5);
        EXPECT_EQ(Notes, "abcde");
    }
}

TEST_F(TweenTest, LoopsStartAgainFromTheFirstValues)
{
    // Three rounds of 0.25 put dots at 0.25, 0.5 and 0.75, the last one followed by the
    // exclamation mark.
    const Sequence counting = Sequence::Create(Thing).AppendInterval(0.25f).AppendCallback(Note('.'));
    counting.SetLoops(3).OnComplete(Note('!'));
    // An endless part counts for one round inside a sequence, so the whole is 1 + 1 = 2 seconds
    // long.
    const Sequence whole = Sequence::Create(Thing).Insert(0, counting).Insert(1, Move(10, 1).SetLoops(Tween::Endless));
    whole.SetLoops(Tween::Endless).OnComplete(Note('c'));

    Frame(1.5);
    EXPECT_EQ(Value, 5);
    // Now at 2.6, which is 0.6 into the second round: two new dots, and Value is back at its first
    // value since the move begins only at 1.
    Frame(1.1);
    EXPECT_EQ(Value, 0) << "before its time in the second loop";
    EXPECT_EQ(Notes, "...!..");
    Frame(1);
    EXPECT_NEAR(Value, 6, 1e-4);
    // Completing an endless sequence takes it to the end of its present round and runs its
    // callback once.
    whole.Complete();
    EXPECT_EQ(Value, 10);
    EXPECT_EQ(Notes, "...!...!c");
}

TEST_F(TweenTest, EndlessLoopWithoutLengthRunsOnceAFrame)
{
    // A round takes no time, so without a limit of one round a frame the first step would never
    // finish.
    Sequence::Create(Thing).AppendCallback(Note('.')).SetLoops(Tween::Endless);
    Frame(1);
    Frame(1);
    EXPECT_EQ(Notes, "..");
}

TEST_F(TweenTest, KillByIdEndsTheWaitInTheNextFrameWithoutCompleting)
{
    // This sequence has no owner, so only its id and its handle can end it.
    const Sequence sequence = Sequence::Create(nullptr).Append(Move(10, 1));
    const Task<> end = sequence.SetId(7).OnComplete(Note('c')).Pause().Wait();
    const Tween other = Sequence::Create(Thing).AppendInterval(99).SetId(8);
    // Paused, so these five seconds use up nothing of the delay or the move.
    Frame(5);
    sequence.SetDelay(1).Play();
    Frame(1.5);
    Tween::KillAll(7);
    // Killing takes effect at once, but those who wait are told in the next frame.
    EXPECT_FALSE(end.IsDone());
    Frame(1);
    EXPECT_TRUE(end.IsDone());
    EXPECT_EQ(Value, 5);
    EXPECT_EQ(Notes, "");
    EXPECT_TRUE(other.IsActive());
}

TEST_F(TweenTest, CallbacksMayKillFailAndStartOthers)
{
    SceneObject& doomed = Build(R"({"name": "Doomed"})");
    const auto held = std::make_shared<int>();
    const Sequence sequence = Sequence::Create(Thing);
    // The object dies at the very moment its own tween is due to begin. That part has to be passed
    // over without an error, as the single expected error below shows.
    sequence.InsertCallback(0, [&doomed] { doomed.DestroyNow(); }).Insert(0, TweenScale(doomed, Vector3(2), 1));
    // An exception from a callback is reported and the sequence goes on, or the callback at 0.2
    // would never run.
    sequence.InsertCallback(0.1f, [] { throw Error("broken callback"); });
    // The callback holds the sequence that holds the callback, a circle that reference counts
    // alone would never free. Killing must drop the callbacks, even though the handle in this test
    // still exists.
    sequence.InsertCallback(0.2f, [this, sequence, held] {
        sequence.Kill();
        Move(10, 1);
    });
    sequence.InsertCallback(0.3f, Note('x'));
    Frame(1);
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("broken callback")));
    EXPECT_EQ(Notes, "");
    EXPECT_EQ(Value, 0) << "what a callback starts begins in the next frame";
    EXPECT_EQ(held.use_count(), 1) << "a callback that holds its own sequence is let go";
    Frame(0.5);
    EXPECT_EQ(Value, 5);
}

TEST_F(TweenTest, TweenThatHasBegunIsRefusedByASequence)
{
    const Tween begun = Move(1, 1);
    // One frame is enough for the tween to begin, and after that it can no longer become a part.
    Frame(0.1);
    EXPECT_THROW(Sequence::Create(Thing).Append(begun), InvalidOperationError);
}

TEST_F(TweenTest, AnglesGoTheWholeWayAndRotationsTheShortest)
{
    const auto angleHalfway = [&](float from, const std::function<Tween()>& start) {
        Thing.SetLocalAngles({0, 0, from});
        const Tween tween = start().SetEase(Ease::Linear);
        Frame(0.5);
        // Ends the tween halfway, so that it does not go on writing while the next case runs.
        tween.Kill();
        return Thing.LocalAngles().z;
    };
    EXPECT_NEAR(angleHalfway(0, [&] { return TweenLocalAngles(Thing, {0, 0, 540}, 1); }), 270, 0.01);
    // Halfway from -10 to 0 is -5, which reads back as 355. Had the start been taken as 350, the
    // result would be 175.
    EXPECT_NEAR(angleHalfway(-10, [&] { return TweenLocalAngles(Thing, {0, 0, 0}, 1); }), 355, 0.01);
    // A start of 360 counts as 0, so there is still a full turn to make.
    EXPECT_NEAR(angleHalfway(360, [&] { return TweenLocalAngles(Thing, {0, 0, 360}, 1); }), 180, 0.01);
    // The short way from 10 to 310 leads down through 0 and is 60 degrees long; halfway is -20, or
    // 340. The long way would give 160.
    EXPECT_NEAR(angleHalfway(10, [&] { return TweenRotation(Thing, FromAngles({0, 0, 310}), 1); }), 340, 0.01);
}

TEST_F(TweenTest, AxesMoveByCurvesOfTheirOwnAndAJumpReachesItsHeight)
{
    TweenPosition(Thing, Axis::X, 4, 1).SetEase(Curve::Linear(0, 0, 0.5f, 1));
    // A curve without keys serves as a straight ease here: 4 * 0.75 = 3. The curve for X reaches 1
    // at half the time and then holds.
    TweenPosition(Thing, Axis::Y, 4, 1).SetEase(Curve());
    Frame(0.75);
    EXPECT_EQ(Thing.Position(), Vector3(4, 3, 0));
    Frame(0.25);

    TweenJump(Thing, {6, 0, 0}, 2, 1, 1);
    Frame(0.5);
    // The ground line goes from 4 down to 0 and is at 2 halfway; the height of the jump adds 2
    // more.
    EXPECT_EQ(Thing.Position(), Vector3(5, 4, 0));
    Frame(0.5);
    EXPECT_EQ(Thing.Position(), Vector3(6, 0, 0));
}

TEST_F(TweenTest, TweensOfOneComponentLeaveEachOtherAlone)
{
    Rectangle& place = Thing.Add<Rectangle>();
    Image& image = Thing.Add<Image>();
    SpriteRenderer& sprite = Thing.Add<SpriteRenderer>();
    image.SetColour({1, 0, 0, 1});
    TweenAnchoredPosition(place, Axis::X, 40, 1);
    TweenAnchoredPosition(place, Axis::Y, 80, 0.5f);
    TweenSizeDelta(place, {500, 100}, 1);
    TweenAlpha(image, 0, 1);
    TweenFill(image, 0, 0.5f);
    TweenColour(sprite, sprite.OwnMaterial(), "_Color", Colour::Black(), 1);
    Frame(0.5);
    // The default ease has gone 0.75 of the way at half the time: 30 of 40 along X, while the
    // shorter Y tween has already ended.
    EXPECT_EQ(place.AnchoredPosition(), Vector2(30, 80));
    EXPECT_EQ(place.Size(), Vector2(400, 100));
    // Only the alpha has moved, so the red set beforehand must still be there.
    EXPECT_EQ(image.GetColour(), (Colour{1, 0, 0, 0.25f}));
    EXPECT_EQ(image.FillAmount(), 0);
    EXPECT_EQ(sprite.SharedMaterial()->MainColour(), (Colour{0.25f, 0.25f, 0.25f, 1}));
}

TEST_F(TweenTest, TheWaitForAPartEndsWithThePartAndNotWithItsSequence)
{
    const Tween killed = Move(1, 5);
    // Waited for before the tween becomes a part, while the other wait is taken when its sequence
    // is already running. Both must work.
    const Task<> forKilled = killed.Wait();
    const Tween completed = Move(1, 1);
    Sequence::Create(Thing).Insert(0, killed).Insert(0, completed).AppendInterval(100);
    Frame(0.5);
    const Task<> forCompleted = completed.Wait();
    killed.Kill();
    Frame(0.1);
    EXPECT_TRUE(forKilled.IsDone());
    EXPECT_FALSE(forCompleted.IsDone());
    // At 1.6 seconds the one-second part is over, but the sequence still has more than a hundred
    // to go.
    Frame(1);
    EXPECT_TRUE(forCompleted.IsDone());
}

TEST_F(TweenTest, EachTargetGoesFromItsOwnValueToTheEnd)
{
    // The page is higher than the view, so there is a range to scroll.
    SceneObject& all = Build(
        R"({"components": [{"_t": "Rectangle", "Size": 100}, {"_t": "ScrollView", "Content": "Page"}, {"_t": "CanvasGroup"},
        {"_t": "SpriteRenderer"}, {"_t": "WorldLabel"}], "children": [
        {"name": "Page", "components": [{"_t": "Rectangle", "Top": 0, "Height": 500}]},
        {"name": "Card", "components": [{"_t": "Rectangle", "Size": 100}]}]})");
    Rectangle& card = *Rectangle::Of(all.At("Card"));
    ScrollView& view = *all.Find<ScrollView>();
    CanvasGroup& group = *all.Find<CanvasGroup>();
    SpriteRenderer& sprite = *all.Find<SpriteRenderer>();
    WorldLabel& label = *all.Find<WorldLabel>();
    const auto material = MakeRef<Material>("Sprite");
    material->SetFloat("_Lerp", 1);
    // The parent sits at a height of 7, so mistaking the world position for the local one would
    // show: halfway would be 3.625 and not 0.125.
    SceneObject& thing = Build(R"({"position": [0, 7, 0], "children": [{"name": "Thing"}]})").At("Thing");

    constexpr float End = 0.25f;
    // Only the second component is read back, so it holds the end value here and in Paint. The
    // offset min goes to the negative and is negated again when read.
    constexpr Vector2 Point{9, End};
    constexpr Colour Paint{1, End, 1};
    // Rows share their objects and run in order, so a row starts from whatever earlier rows left
    // behind.
    const std::tuple<const char*, std::function<Tween()>, std::function<float()>> targets[] = {
        {"local position", [&] { return TweenLocalPosition(thing, {Point, 0}, 1); }, [&] { return thing.LocalPosition().y; }},
        {"size", [&] { return TweenSizeDelta(card, Point, 1); }, [&] { return card.SizeDelta().y; }},
        {"anchor min", [&] { return TweenAnchorMin(card, Point, 1); }, [&] { return card.AnchorMin().y; }},
        {"anchor max", [&] { return TweenAnchorMax(card, Point, 1); }, [&] { return card.AnchorMax().y; }},
        {"offset min", [&] { return TweenOffsetMin(card, -Point, 1); }, [&] { return -card.OffsetMin().y; }},
        {"offset max", [&] { return TweenOffsetMax(card, Point, 1); }, [&] { return card.OffsetMax().y; }},
        {"pivot", [&] { return TweenPivot(card, Point, 1); }, [&] { return card.Pivot().y; }},
        {"scroll", [&] { return TweenScroll(view, Axis::Y, End, 1); }, [&] { return view.Position().y; }},
        {"group", [&] { return TweenAlpha(group, End, 1); }, [&] { return group.Alpha(); }},
        {"sprite colour", [&] { return TweenColour(sprite, Paint, 1); }, [&] { return sprite.Colour.G; }},
        {"sprite alpha", [&] { return TweenAlpha(sprite, End, 1); }, [&] { return sprite.Colour.A; }},
        {"label colour", [&] { return TweenColour(label, Paint, 1); }, [&] { return label.GetColour().G; }},
        {"label alpha", [&] { return TweenAlpha(label, End, 1); }, [&] { return label.GetColour().A; }},
        {"material", [&] { return TweenFloat(all, material, "_Lerp", End, 1); }, [&] { return material->GetFloat("_Lerp"); }},
    };
    for (const auto& [name, start, read] : targets) {
        const float before = read();
        // A property that already sits near the end would pass without being moved at all.
        ASSERT_GT(std::abs(before - End), 0.1f) << name;
        start().SetEase(Ease::Linear);
        Frame(0.5);
        EXPECT_NEAR(read(), (before + End) / 2, 1e-4) << name;
        Frame(0.5);
        EXPECT_NEAR(read(), End, 1e-4) << name;
    }
}

} // namespace
} // namespace Orbis

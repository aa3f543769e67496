/*
 * Checks at which point of a frame routines resume, which clock they wait on, what ends them and
 * how they pass on results and errors. Small coroutines leave lines in Probe::Trace or change a
 * probe's Count. A test starts them on a probe, moves time on with Step, StepFor or Await, and
 * then compares the trace, the count or the logged errors.
 */
#include "engine/tasks/Tasks.h"
#include "tests/engine/objects/Probe.h"

namespace Orbis::Probing {
namespace {

using testing::ElementsAre;

using Routines = ProbeTest;

// Adds no owner name and runs no action. Inside EveryCallback the same name finds Probe::Note,
// which does both.
void Note(std::string line)
{
    Probe::Trace.push_back(std::move(line));
}

// The parameters are values because the coroutine outlives the call: a reference to the caller's
// string could dangle after the wait.
Routine NoteAfter(RoutineWait wait, std::string line)
{
    co_await wait;
    Note(line);
}

// Counts before it waits, so the start alone already makes Count 1.
Routine CountFrames(ObjectRef<Probe> probe)
{
    while (true) {
        probe->Count++;
        co_await NextFrame();
    }
}

Routine Nest(Routine inner)
{
    co_await std::move(inner);
}

struct EveryCallback : Probe {
    static void Describe(TypeBuilder<EveryCallback>& type)
    {
        type.Name("Test.EveryCallback");
        type.Base<Probe>();
    }
    void OnStep() override { Note("Step"); }
    void OnLateUpdate() override { Note("Late"); }
};

struct EveryPhase : System {
    void Run(FramePhase phase) override
    {
        // Indexed by the value of the phase, so the names must stand in the order of FramePhase.
        constexpr const char* Names[]
            = {"input", "before", "physics", "after", "tweens", "animators", "effects", "layout", "render"};
        Note(Names[static_cast<int>(phase)]);
    }
};

Task<> NoteAfterDelay()
{
    co_await Delay({});
    Note("timer");
}

TEST_F(Routines, TakeTheirPlacesInTheFrame)
{
    Engine::Get<EveryPhase>();
    Probe& probe = NewObject("p").Add<EveryCallback>();
    Probe& doomed = AddProbe("d");
    TakeTrace();
    probe.StartRoutine(NoteAfter(EndOfFrame(), "end"));
    Engine::Current().Queue.Post([] { Note("posted"); });
    NoteAfterDelay().Forget();
    probe.StartRoutine(NoteAfter(NextFrame(), "routine"));
    probe.StartRoutine(NoteAfter(NextPhysicsStep(), "stepped"));
    doomed.Destroy();
    // Long enough for two physics steps, hence two rounds from "before" to "after";
    // NextPhysicsStep resumes in the first. The posted call was queued before the timer yet comes
    // after it, as the place in the frame decides. The doomed probe goes at the end, without
    // having started.
    Engine::Current().Step(0.045);
    EXPECT_EQ(TakeTrace(),
        "input p.Started before p.Step physics stepped before p.Step physics after p.Update tweens routine timer posted "
        "animators p.Late effects "
        "layout "
        "render end d.Disabled d.Destroyed");
}

TEST_F(Routines, WaitInGameTimeOrInRealTime)
{
    Probe& probe = AddProbe("p");
    Clock::Current().Scale = 0.5;
    const RoutineHandle game = probe.StartRoutine(NoteAfter(Seconds(1), "game"));
    const RoutineHandle real = probe.StartRoutine(NoteAfter(RealSeconds(1), "real"));
    // At half speed one game second takes 1 / 0.5 = 2 real ones. The real wait has to be awaited
    // first, or the clock would already stand at 2.
    Await(real.AsTask());
    EXPECT_EQ(Clock::Current().RealTime(), TimeSpan::FromSeconds(1));
    Await(game.AsTask());
    EXPECT_EQ(Clock::Current().RealTime(), TimeSpan::FromSeconds(2));
}

TEST_F(Routines, EndWithTheObjectButNotWithTheSwitchOfTheComponent)
{
    struct Case {
        std::string_view Name;
        std::function<void(Probe&, RoutineHandle)> Act;
        bool Ends;
    };
    const Case cases[] = {
        {"component off", [](Probe& probe, RoutineHandle) { probe.SetEnabled(false); }, false},
        {"calls cancelled", [](Probe& probe, RoutineHandle) { probe.CancelCalls(); }, false},
        {"handle", [](Probe&, RoutineHandle handle) { handle.Stop(); }, true},
        {"stop all", [](Probe& probe, RoutineHandle) { probe.StopAllRoutines(); }, true},
        {"destroyed", [](Probe& probe, RoutineHandle) { probe.Destroy(); }, true},
        {"parent off and on",
            [](Probe& probe, RoutineHandle) {
                probe.Owner().Parent()->SetActive(false);
                probe.Owner().Parent()->SetActive(true);
            },
            true},
    };
    for (const Case& one : cases) {
        // The reference keeps the probe readable after it is destroyed.
        const Ref<Probe> probe(&AddProbe("p", &NewObject("parent")));
        const RoutineHandle handle = probe->StartRoutine(Nest(CountFrames(*probe)));
        const Task<> end = handle.AsTask();
        Step();
        one.Act(*probe, handle);
        Step();
        // The start, the first step and the second step each add one: 3 if the routine lives on, 2
        // if the act stopped it in between.
        EXPECT_EQ(probe->Count, one.Ends ? 2 : 3) << one.Name;
        EXPECT_EQ(handle.IsRunning(), !one.Ends) << one.Name;
        EXPECT_EQ(end.IsCancelled(), one.Ends) << one.Name;
    }
}

Routine DestroyOwnerAndGoOn(ObjectRef<Probe> probe, std::string words)
{
    co_await NextFrame();
    // The words live in the coroutine's frame, so the frame must survive the destruction of its
    // owner until the next wait.
    probe->Owner().DestroyNow();
    Note(words);
    co_await NextFrame();
    Note("too far");
}

TEST_F(Routines, FinishTheStepInWhichTheyStopThemselves)
{
    Probe& probe = AddProbe("p");
    probe.StartRoutine(DestroyOwnerAndGoOn(probe, "its frame is still there to be read"));
    Step(3);
    EXPECT_THAT(TakeTrace(), testing::EndsWith("p.Destroyed its frame is still there to be read"));
}

struct Fuse : Shared {
    Routine Burn()
    {
        // The coroutine reaches Length through its this pointer, so the routine has to hold a
        // reference to the Fuse while it runs.
        co_await NextFrame();
        Length--;
    }
    int Length = 1;
};

TEST_F(Routines, KeepTheMemoryOfWhoseMemberTheyAreWhoeverRunsThem)
{
    const auto fuse = MakeRef<Fuse>();
    AddProbe("runner").StartRoutine(fuse->Burn());
    EXPECT_FALSE(fuse->HasOneOwner());
    Step();
    EXPECT_EQ(fuse->Length, 0);
    EXPECT_TRUE(fuse->HasOneOwner());
}

TEST_F(Routines, AreRefusedOnAnInactiveObject)
{
    Probe& probe = AddProbe("sleeper");
    probe.Owner().SetActive(false);
    EXPECT_FALSE(probe.StartRoutine(CountFrames(probe)).IsRunning());
    EXPECT_EQ(probe.Count, 0);
    EXPECT_THAT(TakeErrors(), ElementsAre(testing::HasSubstr("\"sleeper\" is inactive")));
}

Routine AddResult(ObjectRef<Probe> probe, Task<int> task)
{
    probe->Count += co_await task;
}

TEST_F(Routines, WaitForTasksAndReportTheirErrors)
{
    Probe& probe = AddProbe("p");
    const TaskSource<int> good;
    const TaskSource<int> bad;
    probe.StartRoutine(AddResult(probe, CompletedTask(1)));
    EXPECT_EQ(probe.Count, 1);
    probe.StartRoutine(AddResult(probe, good.Task()));
    probe.StartRoutine(Nest(AddResult(probe, bad.Task())));
    good.TrySet(10);
    bad.TryFail(std::make_exception_ptr(Error("no luck")));
    Step();
    EXPECT_EQ(probe.Count, 11);
    EXPECT_THAT(TakeErrors(), ElementsAre("no luck"));
}

TEST_F(Routines, RepeatCallsOnTheBeatUntilCancelled)
{
    Probe& probe = AddProbe("p");
    probe.CallRepeatedly(0.5, 0.25, [&] { probe.Count++; });
    probe.CallAfter(20, [&] { probe.Count = -1; });
    probe.StopAllRoutines();
    StepFor(10);
    // The first call comes at 0.5 and the last at 10, which makes (10 - 0.5) / 0.25 + 1 = 39.
    // StopAllRoutines leaves such calls alone. CancelCalls also drops the one due at 20, which
    // would set -1.
    EXPECT_EQ(probe.Count, 39);
    probe.CancelCalls();
    StepFor(20);
    EXPECT_EQ(probe.Count, 39);
}

} // namespace
} // namespace Orbis::Probing

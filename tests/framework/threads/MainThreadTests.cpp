/*
 * Checks that work handed to the main thread waits for a later frame, that its failures reach
 * either the log or the task that was given out, and that timed waits follow game or real time
 * until their host is replaced. The tests move the frames on themselves, through Await and
 * StepFor.
 */
#include "engine/objects/SceneObject.h"
#include "framework/threads/ThreadContext.h"
#include "framework/threads/ZTask.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Tamber {
namespace {

using testing::AllOf, testing::ElementsAre, testing::EndsWith, testing::StartsWith;
using MainThread = EngineTest;

Task<bool> IsOnMainTwoFramesLater()
{
    co_await ZTask::NextFrameAsync();
    co_await ZTask::NextFrameAsync();
    co_return ThreadContext::OnMainThread();
}

TEST_F(MainThread, PostedWorkNeverRunsInlineAndItsErrorsGoWhereTheyBelong)
{
    bool hasRun = false;
    // Nobody holds a task for this call, so its error can only surface in the log, which
    // TakeErrors hands over below.
    ThreadContext::RunOnMainThread([] { throw ArgumentError("logged"); });
    const Task<> failing = ThreadContext::RunOnMainThreadAsync([&] {
        hasRun = true;
        throw NotFoundError("passed on");
    });
    EXPECT_FALSE(hasRun);
    EXPECT_THROW(Await(failing), NotFoundError);
    EXPECT_THAT(TakeErrors(), ElementsAre(AllOf(StartsWith("[ThreadContext.RunOnMainThread:"), EndsWith("logged"))));

    EXPECT_FALSE(Await(RunOnWorker(&ThreadContext::OnMainThread)));
    EXPECT_TRUE(Await(Await(RunOnWorker([] { return ThreadContext::RunOnMainThreadAsync(&IsOnMainTwoFramesLater); }))));
}

TEST_F(MainThread, WaitsFollowTheirClockAndEndWithTheirHost)
{
    const ObjectRef<SceneObject> first = NewObject("ZTask");
    ZTask::Init(*first);
    // At half speed the 1.1 real seconds below are only 0.55 game seconds, so the real wait is
    // over and the game wait is not.
    Clock::Current().Scale = 0.5;
    const Task<> game = ZTask::Wait(TimeSpan::FromSeconds(1));
    const Task<> real = ZTask::WaitRealtime(TimeSpan::FromSeconds(1));
    StepFor(1.1);
    EXPECT_TRUE(real.IsDone() && !game.IsDone());

    ZTask::Init(NewObject("ZTask"));
    EXPECT_FALSE(first);
    EXPECT_THROW(Await(game), CancelledError);
    EXPECT_THAT(Log.Lines(), testing::Contains("[ZTask.Init] Resetting ZTask"));
    Await(WhenAll({ZTask::FixedUpdateAsync(), ZTask::EndOfFrameAsync()}));
}

} // namespace
} // namespace Kwex::Tamber

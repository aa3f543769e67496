/*
 * Exercises coroutine tasks from start to release. A typical test lets a small coroutine wait on
 * the task of a TaskSource, then sets, fails, cancels or drops that source and looks at the
 * waiting end. Frames matter: what finishes on the main thread goes on inside the call that
 * finished it, while what finishes on another thread goes on in a later Step. The census and the
 * count of live frames show whether anything is left waiting.
 */
#include "engine/tasks/LiveFrame.h"
#include "engine/tasks/Semaphore.h"
#include "engine/tasks/Tasks.h"
#include "tests/support/EngineTest.h"

#include <thread>

namespace Orbis {
namespace {

using testing::ElementsAre;

using Tasks = EngineTest;

Task<int> PlusOne(Task<int> task)
{
    co_return 1 + co_await task;
}

TEST_F(Tasks, GoOnAtOnceWhereTheyEndOnTheMainThread)
{
    EXPECT_EQ(PlusOne(CompletedTask(1)).Result(), 2);
    const TaskSource<int> source;
    const Task<int> waiting = PlusOne(source.Task());
    EXPECT_TRUE(source.TrySet(5));
    // The first value wins: a second TrySet returns false and changes nothing, so the result is 1
    // + 5.
    EXPECT_FALSE(source.TrySet(6));
    EXPECT_EQ(waiting.Result(), 6);
}

Task<bool> IsOnMainAfter(Task<> task)
{
    co_await task;
    co_return Scheduler::IsMainThread();
}

TEST_F(Tasks, ComeBackToTheMainThreadByPost)
{
    const TaskSource<> source;
    const Task<bool> waiting = IsOnMainAfter(source.Task());
    std::thread([&] { source.TrySet(); }).join();
    // The join proves that the source is set, yet the coroutine has not moved: its continuation
    // waits for the main thread's next frame.
    EXPECT_FALSE(waiting.IsDone());
    Step();
    EXPECT_TRUE(waiting.Result());
}

TEST_F(Tasks, CarryResultsAndErrorsFromManyWorkers)
{
    std::vector<Task<int>> tasks;
    // A function that ran on the main thread would give -1 and so a result of 0 instead of i + 1.
    for (int i = 0; i < 500; i++)
        tasks.push_back(PlusOne(RunOnWorker([i] { return Scheduler::IsMainThread() ? -1 : i; })));
    const std::vector<int> results = Await(WhenAll(tasks));
    for (int i = 0; i < 500; i++)
        EXPECT_EQ(results.at(i), i + 1);
    EXPECT_THROW(Await(PlusOne(RunOnWorker([]() -> int { throw FileError("full"); }))), FileError);
}

TEST_F(Tasks, LetWorkersFinishWhenTheEngineEnds)
{
    std::atomic<int> saved = 0;
    for (int i = 0; i < 200; i++)
        RunOnWorker([&] { saved++; }).Forget();
    // The forgotten tasks write to a local by reference, so EndEngine may return only after all
    // 200 have run.
    EndEngine();
    EXPECT_EQ(saved, 200);
}

TEST_F(Tasks, FormChainsOfAnyLength)
{
    const TaskSource<int> source;
    Task<int> last = source.Task();
    // Each coroutine holds the task before it, so one TrySet sets off 100,000 continuations.
    // Resuming or freeing them by nested calls would use stack in proportion to the length.
    for (int i = 0; i < 100'000; i++)
        last = PlusOne(last);
    source.TrySet(0);
    EXPECT_EQ(last.Result(), 100'000);
}

TEST_F(Tasks, AreFreedOnceNobodyCanFinishThem)
{
    {
        const TaskSource<int> source;
        PlusOne(PlusOne(source.Task())).Forget();
        EXPECT_EQ(LiveFrame::Count(), 2U);
    }
    // With the source gone nobody can finish the inner task, so both frames must go, although
    // neither ran to its end.
    EXPECT_EQ(LiveFrame::Count(), 0U);
}

TEST_F(Tasks, AreFreedAlsoWhereTheSourceWentBeforeTheWaitBegan)
{
    // The temporary source dies at the end of this statement, before the coroutine below begins to
    // wait.
    const Task<> orphan = TaskSource<>().Task();
    WithoutResult(orphan).Forget();
    Step();
    EXPECT_FALSE(Engine::Current().TakeCensus().contains("waiting tasks"));
}

TEST_F(Tasks, ThatAreForgottenLogErrorsButNoCancellation)
{
    const TaskSource<int> failing;
    const TaskSource<int> cancelled;
    PlusOne(failing.Task()).Forget();
    PlusOne(cancelled.Task()).Forget();
    failing.TryFail(std::make_exception_ptr(Error("lost")));
    cancelled.TryCancel();
    EXPECT_THAT(TakeErrors(), ElementsAre("lost"));
}

TEST_F(Tasks, WaitForAllOrAny)
{
    const TaskSource<> first;
    const TaskSource<> second;
    const Task<> all = WhenAll({first.Task(), second.Task()});
    const Task<std::size_t> any = WhenAny(first.Task(), second.Task());
    // A failure also counts as finishing for WhenAny, which gives the index 1 and not the error.
    // WhenAll waits for the rest and then throws the error of the earliest task in the list, here
    // the first, though the second failed sooner.
    second.TryFail(std::make_exception_ptr(FormatError("second")));
    EXPECT_EQ(any.Result(), 1U);
    EXPECT_FALSE(all.IsDone());
    first.TryFail(std::make_exception_ptr(FileError("first")));
    EXPECT_THROW(all.Result(), FileError);
    // Tasks 1 and 2 are both done already; the lower index is given.
    EXPECT_EQ(WhenAny(Delay(TimeSpan::FromDays(1)), CompletedTask(7), CompletedTask()).Result(), 1U);
}

TEST_F(Tasks, DelayOnTheClockAndCanBeCalledOff)
{
    std::stop_source stop;
    const DateTime begin = Clock::UtcNow();
    const Task<> blink = Delay(TimeSpan::FromMilliseconds(1));
    const Task<> month = Delay(TimeSpan::FromDays(30));
    const Task<> year = Delay(TimeSpan::FromDays(365), stop.get_token());
    // Delays must go on while the clock's scale is 0. The steps add up to 1 ms, then 30 days less
    // 1 ms, then exactly 30 days, so the month ends on the last step and no earlier.
    Clock::Current().Scale = 0;
    Engine::Current().Step(0.001);
    EXPECT_TRUE(blink.IsDone());
    Engine::Current().Step(TimeSpan::FromDays(30) - TimeSpan::FromMilliseconds(2));
    EXPECT_FALSE(month.IsDone());
    Engine::Current().Step(0.001);
    EXPECT_TRUE(month.IsDone());
    EXPECT_EQ(Clock::UtcNow() - begin, TimeSpan::FromDays(30));

    stop.request_stop();
    EXPECT_TRUE(year.IsCancelled());
    EXPECT_TRUE(Delay(TimeSpan::FromDays(1), stop.get_token()).IsCancelled());
    EXPECT_THAT(Engine::Current().TakeCensus(), testing::IsEmpty());
}

TEST_F(Tasks, PostedAgainAndAgainRunOnceAFrame)
{
    int runs = 0;
    std::function<void()> again = [&] {
        runs++;
        // What is posted while the queue runs waits for the next frame: one direct call and three
        // frames make 4 runs.
        Engine::Current().Queue.Post(again);
    };
    again();
    Step(3);
    EXPECT_EQ(runs, 4);
    // The function still queued refers to locals of this test, so it must go before they do.
    Engine::Current().Queue.Clear();
}

TEST_F(Tasks, PassASemaphoreInTheOrderTheyCame)
{
    Semaphore gate;
    const Task<> first = gate.Enter();
    const Task<> second = gate.Enter();
    const Task<> third = gate.Enter();
    EXPECT_TRUE(first.IsDone() && !second.IsDone());
    gate.Leave();
    EXPECT_TRUE(second.IsDone() && !third.IsDone());
}

struct Waiter : Component {
    static void Describe(TypeBuilder<Waiter>& type)
    {
        type.Name("Test.Waiter");
        type.Base<Component>();
    }

    // Reads members after the wait, when the component may already be destroyed; its memory has to
    // last as long as this coroutine.
    Task<std::string> WordsAfter(Task<> task)
    {
        co_await task;
        co_return Words + (IsAlive() ? "" : ", though destroyed");
    }

    Task<> WaitForAnswer() { co_await Answer.Task(); }
    // The component's lifetime serves as the stop token, so destroying it cancels the delay.
    Task<> Nap() { co_await Delay(TimeSpan::FromDays(1), Lifetime()); }

    std::string Words = "long enough to lie on the heap";
    TaskSource<> Answer = NewSource();
};

TEST_F(Tasks, KeepTheMemoryOfAnOwnerThatIsDestroyedWhileTheyWait)
{
    Waiter& waiter = NewObject("owner").Add<Waiter>();
    const TaskSource<> source;
    const Task<std::string> words = waiter.WordsAfter(source.Task());
    waiter.Owner().Destroy();
    // The frame lets the destruction take its course before the source is set, so the coroutine
    // resumes on a dead owner.
    Step();
    std::thread([&] { source.TrySet(); }).join();
    EXPECT_EQ(Await(words), "long enough to lie on the heap, though destroyed");
}

TEST_F(Tasks, OfAComponentAreCancelledWithItSoThatNoneWaitsAfterAReset)
{
    Waiter& waiter = NewObject("owner").Add<Waiter>();
    const Task<> answer = waiter.WaitForAnswer();
    const Task<> nap = waiter.Nap();
    EXPECT_EQ(Engine::Current().TakeCensus()["waiting tasks"], 3U);
    Scenes::Current().UnloadAll();
    Step();
    EXPECT_TRUE(answer.IsCancelled() && nap.IsCancelled());
    EXPECT_THAT(Engine::Current().TakeCensus(), testing::IsEmpty());
}

} // namespace
} // namespace Orbis

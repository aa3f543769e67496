/*
 * Checks how log lines and uncaught errors reach the crash-report port, and what the desktop
 * recorder leaves behind when the process dies. Lines logged before a user ID is set are held back
 * and handed on once it is. The crashes happen in a child process, and the test then reads the
 * report from a folder both share.
 */
#include "engine/tasks/Workers.h"
#include "framework/phone/desktop/CrashRecorder.h"
#include "framework/phone/firebase/CrashlyticsManager.h"
#include "framework/phone/firebase/FirebaseManager.h"
#include "framework/phone/ports/CrashReports.h"
#include "tests/support/EngineTest.h"

#include <fmt/format.h>

#include <csignal>
#include <latch>
#include <set>
#include <thread>

namespace Kwex::Tamber {
namespace {

using testing::Contains;
using testing::EndsWith;
using testing::HasSubstr;

class CrashSink : public EngineTest {
protected:
    CrashSink()
    {
        Logger::Setup();
        Manager = MakeRef<CrashlyticsManager>(*Firebase);
    }

    // Runs before the members are destroyed, so the logger is reset while Manager still exists.
    ~CrashSink() override { Logger::Reset(); }

    // The first test does these two steps apart, to let the user ID arrive in the middle of the
    // logging.
    void Enable() const
    {
        Await(Firebase->Initialize());
        Firebase->SetUserId("player");
    }

    const Ref<FirebaseManager> Firebase = MakeRef<FirebaseManager>("project");
    Ref<CrashlyticsManager> Manager;
    SimulatedCrashReports& Reports = Simulator::Of<ICrashReports>();
};

TEST_F(CrashSink, NoLineOfFourThreadsIsLostOrDoubledAcrossTheEnabling)
{
    constexpr int Each = 200;
    Await(Firebase->Initialize());
    std::latch halfway(4);
    {
        // The end of this block joins the threads, so all 800 lines are logged before the step
        // that follows.
        std::vector<std::jthread> threads;
        for (int thread = 0; thread < 4; thread++) {
            threads.emplace_back([&, thread] {
                for (int line = 0; line < Each; line++) {
                    Log::I(fmt::format("<{} {}>", thread, line));
                    if (line == Each / 4)
                        halfway.count_down();
                }
            });
        }
        halfway.wait();
        Firebase->SetUserId("player");
    }
    Step();

    // Holds the line number expected next from each thread. If <2 1> were lost, <2 2> would meet
    // an expected 1 and fail, and a doubled or swapped line fails likewise.
    std::array<int, 4> next{};
    for (const std::string& line : Reports.Lines)
        for (int thread = 0; thread < 4; thread++)
            if (line.find(fmt::format("<{} ", thread)) != std::string::npos)
                ASSERT_THAT(line, HasSubstr(fmt::format("<{} {}>", thread, next[thread]++)));
    EXPECT_THAT(next, testing::Each(Each));
    EXPECT_THAT(Reports.Lines.front(), testing::ContainsRegex("^[0-9-]{10}T[0-9:]{8}\\.[0-9]{7}Z "));
}

TEST_F(CrashSink, AnErrorThatNobodyCaughtIsRecordedOnceAndALongLineIsCutAndNamesItsObject)
{
    Enable();
    Guard([] { throw Error("nobody caught it"); });
    Manager->I(std::string(2000, 'x'), {});
    Log::I(std::string(2000, 'x'), NewObject("Pawn"));
    Step(3);
    EXPECT_THAT(Simulator::Journal(), Contains("non-fatal nobody caught it").Times(1));
    // 1495 characters and the five of the mark make 1500. The object's name is added after the
    // cut, so a long text can't push it out.
    EXPECT_THAT(Reports.Lines, Contains(std::string(1495, 'x') + "[...]"));
    EXPECT_THAT(Reports.Lines.back(), EndsWith("xxx[...]: Pawn"));
    EXPECT_EQ(TakeErrors().size(), 1);
}

TEST_F(CrashSink, AFailingPortDoesNotFeedItself)
{
    Enable();
    Reports.Fails = true;
    Log::I("a line");
    Step(2);
    // If a failure were logged and sent to the same port, each step would queue the next and the
    // queue would never empty.
    EXPECT_TRUE(Scheduler::Current().Queue.IsEmpty());
}

// Must not be inlined, or the report would have no frame with this name. The volatile pointer
// keeps the compiler from seeing the null and dropping the write.
[[gnu::noinline]] void StumbleOverNothing()
{
    static volatile int* volatile nowhere = nullptr;
    *nowhere = 1;
}

TEST(CrashReport, NamesTheFunctionThePlayerAndTheLastLinesAndOnlyTenStay)
{
    const TemporaryFolder folder;
    // Numbers padded with zeros sort as text in the order of their age. The set below sorts the
    // paths too, so its last one is the new report.
    for (int old = 0; old < 12; old++)
        WriteFileWhole(folder.Path() / fmt::format("crash-{:010}-1.txt", old), "old");
    const auto crash = [&] {
        CrashRecorder::Install(folder.Path());
        CrashRecorder::SetHeading("User: player\n");
        for (int line = 0; line < 300; line++)
            CrashRecorder::AddLine(fmt::format("line {}.", line));
        StumbleOverNothing();
    };
    EXPECT_EXIT(crash(), testing::KilledBySignal(SIGSEGV), "");

    const std::set<std::filesystem::path> reports(std::filesystem::directory_iterator(folder.Path()), {});
    EXPECT_EQ(reports.size(), CrashRecorder::MostReports);
    const std::string report = ReadFile(*reports.rbegin());
    for (const char* const part :
        {"SIGSEGV", "User: player", "line 298.\nline 299.", "::StumbleOverNothing()", "CrashTests.cpp:"})
        EXPECT_THAT(report, HasSubstr(part));
}

// The addition after the call and the volatile local make every call keep its frame. Depth counts
// up from 0 and does not meet -1 before the stack ends, which the compiler can't foresee as bottom
// is volatile.
[[gnu::noinline]] int DigDeeper(int depth)
{
    static volatile int bottom = -1;
    const volatile int here = depth;
    return depth == bottom ? 0 : DigDeeper(depth + 1) + here;
}

TEST(CrashReport, IsLeftByAWorkerWhoseStackOverflows)
{
    const TemporaryFolder folder;
    const auto crash = [&] {
        CrashRecorder::Install(folder.Path());
        // A signal handler can't run on a stack that is full, and an alternate one belongs to a
        // single thread. A report therefore shows that the worker has its own.
        Workers workers(1);
        workers.Run([] { DigDeeper(0); });
        workers.Finish();
    };
    EXPECT_EXIT(crash(), testing::KilledBySignal(SIGSEGV), "");

    const std::vector<std::filesystem::path> reports(std::filesystem::directory_iterator(folder.Path()), {});
    ASSERT_EQ(reports.size(), 1);
    EXPECT_THAT(ReadFile(reports.front()), HasSubstr("::DigDeeper("));
}

} // namespace
} // namespace Kwex::Tamber

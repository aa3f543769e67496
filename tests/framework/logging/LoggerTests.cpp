/*
 * Checks what a log line says about its origin and that lines survive a change of logger. The
 * fixture installs a fresh global Logger with a Recorder as sink and resets it afterwards, so
 * tests read their lines from the Recorder. The last test needs no logger and feeds compiler
 * signatures to MemberNameIn.
 */
#include "engine/tasks/Tasks.h"
#include "framework/logging/Logger.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Tamber {
namespace {

using testing::ElementsAre, testing::EndsWith, testing::MatchesRegex;

struct Recorder final : Shared, ILoggerSink {
    void V(std::string_view line, std::string_view about) override { I(line, about); }
    void E(std::string_view line, const std::exception_ptr&, std::string_view about) override { I(line, about); }
    void I(std::string_view line, std::string_view) override
    {
        // Several threads may write at once, so the list is guarded.
        const std::lock_guard lock(Mutex);
        Lines.emplace_back(line);
    }

    std::mutex Mutex;
    std::vector<std::string> Lines;
};

struct Speaker : Shared {
    Task<std::vector<int>> SpeakLater()
    {
        // Past this point the body runs in a resumed coroutine, where the plain name of the
        // running function may no longer be SpeakLater.
        co_await NextPost();
        Log::I(this);
        [] { Log::E(NotFoundError("gone")); }();
        co_return {};
    }
};

struct LoudSpeaker final : Speaker {};

class Logging : public EngineTest {
protected:
    Logging()
    {
        Logger::Setup();
        Logger::Instance()->RegisterLoggerSink(Sink);
    }
    ~Logging() override { Logger::Reset(); }

    const Ref<Recorder> Sink = MakeRef<Recorder>();
};

TEST_F(Logging, ALineNamesOwnerFileAndMemberAlsoInCoroutinesAndLambdas)
{
    Await(MakeRef<LoudSpeaker>()->SpeakLater());
    Log::E(std::exception_ptr());
    // The owner is the object's real type, LoudSpeaker, although the member belongs to Speaker; a
    // call without an owner leaves that part out.
    EXPECT_THAT(Sink->Lines,
        ElementsAre(MatchesRegex(R"(\[LoudSpeaker\|LoggerTests\.SpeakLater:[0-9]+:t[0-9]+\]\[I\] )"),
            MatchesRegex(R"(\[LoggerTests\.SpeakLater:[0-9]+:t[0-9]+\]\[E\] NotFoundError: gone)"), EndsWith("][E] (null)")));

    int evaluated = 0;
    LOG_VERBOSE(std::to_string(++evaluated));
    EXPECT_EQ(evaluated, HasDeveloperTools ? 1 : 0);
}

TEST_F(Logging, WorkersMayWriteWhileAResetReplacesTheLogger)
{
    EXPECT_EQ(Logger::Instance()->GetLoggerSink<Recorder>(), Sink);
    EXPECT_FALSE(Logger::Instance()->GetLoggerSink<OrbisLoggerSink>());
    std::vector<std::jthread> writers;
    for (int i = 0; i < 4; i++)
        writers.emplace_back([] {
            for (int line = 0; line < 500; line++)
                Log::I("line");
        });
    for (int reset = 0; reset < 50; reset++) {
        const auto logger = MakeRef<Logger>();
        // The sink is registered before the logger is put in place; the other way round, lines
        // written in between would be lost.
        logger->RegisterLoggerSink(Sink);
        Logger::Setup(logger);
    }
    // Clearing joins the threads, so the count is final, 4 times 500, and can be read without the
    // lock.
    writers.clear();
    EXPECT_EQ(Sink->Lines.size(), 2000u);
    EXPECT_THAT(Log.Lines(), testing::Contains("[Logger.Init] resetting Logger").Times(50));
}

TEST(MemberNames, AreCutFromTheSignaturesOfBothCompilers)
{
    for (const char* const signature : {"Run", "void Run()", "const std::string &A::B::Run(int) const",
             "Task<std::function<void (int)>> A::(anonymous namespace)::B<T>::Run(T) [T = int]", "static A *A::Run<int>(int)",
             "auto A::Run()::(anonymous class)::operator()() const", "A::Run()::<lambda(int)>",
             "void {anonymous}::Run(Run()::Frame*)"})
        EXPECT_EQ(MemberNameIn(signature), "Run") << signature;
}

} // namespace
} // namespace Kwex::Tamber

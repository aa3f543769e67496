/*
 * Measures log lines written from four threads and coroutines that wait for frames, and reports
 * what stays behind. Both hand their work to MeasureRounds as one round of Count operations, and
 * the frame waits also compare the engine's census from before and after.
 */
#include "engine/assets/Scenes.h"
#include "engine/host/Engine.h"
#include "framework/logging/Logger.h"
#include "framework/threads/ZTask.h"

#include <benchmark/benchmark.h>

#include <malloc.h>

namespace Kwex::Tamber {
namespace {

// Every round must do exactly this many operations, as MeasureRounds reports them as items. It
// divides evenly into 25,000 lines for each of 4 threads and 1,000 frames for each of 100 waiters.
constexpr int Count = 100'000;

/// Runs the round once to warm up, and then reports what the measured ones have added to the heap.
void MeasureRounds(benchmark::State& state, const std::function<void()>& round)
{
    round();
    const std::size_t before = mallinfo2().uordblks;
    for (auto _ : state)
        round();
    // Converted before subtracting, since both figures are unsigned and a heap that has shrunk
    // would wrap around.
    const double grown = static_cast<double>(mallinfo2().uordblks) - static_cast<double>(before);
    state.SetItemsProcessed(state.iterations() * Count);
    state.counters["bytes kept in all"] = grown;
}

struct Discarding final : Shared, ILoggerSink {
    void V(std::string_view, std::string_view) override {}
    void I(std::string_view line, std::string_view) override { benchmark::DoNotOptimize(line); }
    void E(std::string_view, const std::exception_ptr&, std::string_view) override {}
};

void LogLinesFromFourThreads(benchmark::State& state)
{
    constexpr int Threads = 4;
    const auto sink = MakeRef<Discarding>();
    Logger::Setup();
    Logger::Instance()->RegisterLoggerSink(sink);
    MeasureRounds(state, [&] {
        // The vector's destructor joins the threads, so a round ends only when every line is
        // written.
        std::vector<std::jthread> writers;
        for (int i = 0; i < Threads; i++)
            writers.emplace_back([&] {
                for (int line = 0; line < Count / Threads; line++)
                    Log::I(sink.Get(), "A line of ordinary length, as services write them.");
            });
    });
    Logger::Reset();
}
BENCHMARK(LogLinesFromFourThreads)->UseRealTime();

Task<> WaitFrames(int count)
{
    for (int i = 0; i < count; i++)
        co_await ZTask::NextFrameAsync();
}

void FrameWaits(benchmark::State& state)
{
    constexpr int SideBySide = 100;
    Engine engine(Folders::ThrowAway());
    ZTask::Init(NewObject("ZTask"));
    const Census before = engine.TakeCensus();
    MeasureRounds(state, [&] {
        std::vector<Task<>> waiters;
        for (int i = 0; i < SideBySide; i++)
            waiters.push_back(WaitFrames(Count / SideBySide));
        // Asking the last waiter is enough, as each waits for the same 1,000 frames.
        while (!waiters.back().IsDone())
            engine.Step(0.02);
    });
    Census after = engine.TakeCensus();
    std::erase_if(
        after, [&](const auto& kind) { return kind.second == (before.contains(kind.first) ? before.at(kind.first) : 0); });
    if (!after.empty())
        state.SkipWithError(("Left behind: " + after.begin()->first).c_str());
}
BENCHMARK(FrameWaits);

} // namespace
} // namespace Kwex::Tamber

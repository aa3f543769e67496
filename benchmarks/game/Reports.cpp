#include "benchmarks/support/Clocks.h"
#include "framework/analytics/AnalyticsEvent.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/AnalyticsEventsService.h"
#include "game/services/analytics/ExtraParams.h"
#include "tests/support/ApplicationTest.h"

#include <benchmark/benchmark.h>

#include <thread>

namespace Kwex::Valdor {
namespace {

struct ReportingGame final : ApplicationTest {
    ReportingGame()
    {
        LaunchAndBoot();
        StepFor(3);
        Extra = GameExtraParams(*GetService<IAccountService>()->PlayerLocal()).ToJson();
    }

    void TestBody() override {}

    void OpenRound() const
    {
        GetService<IAnalyticsEventsService>()->Track(
            Events::round_open, "Cpr", "Classic", 2, Match, Match, 1, "3", "4", false, 2, "1", 0, "High", Extra);
    }

    /// Counts the lines of what the backend has, so not for every frame.
    std::ptrdiff_t Arrived() const { return std::ranges::count(Backend.Control("events last round_open"), '\n'); }

    /// At the pace of a real game, with five events a second. Gives the longest frame, in milliseconds of the main thread.
    double PlayFor(int seconds) const
    {
        double longest = 0;
        for (int frame = 0; frame < seconds * 60; frame++) {
            const double before = SecondsOn();
            if (frame % 12 == 0)
                OpenRound();
            Engine::Current().Step(1.0 / 60);
            longest = std::max(longest, (SecondsOn() - before) * 1e3);
            std::this_thread::sleep_for(std::chrono::microseconds(16'667));
        }
        return longest;
    }

    using ApplicationTest::Backend;
    using ApplicationTest::StepFor;

    const Guid Match = Guid::New();
    std::string Extra;
};

/// Through the catalogue, the hub and its four sinks. The goal is under 50 µs.
void RoundOpenReported(benchmark::State& state)
{
    const ReportingGame game;
    for (auto _ : state)
        game.OpenRound();
}
BENCHMARK(RoundOpenReported)->Iterations(10'000)->Unit(benchmark::kMicrosecond);

/// 5,000 stored events; the backend is down, then up. The goal is no frame over 8 ms, and that none is left.
void BacklogOfReports(benchmark::State& state)
{
    constexpr int Stored = 5000;
    const ReportingGame game;
    game.Backend.Control("fault analytics/track http 500");
    for (int event = 0; event < Stored; event++) {
        game.OpenRound();
        if (event % 250 == 249)
            game.StepFor(2.5); // an attempt fails, and stores what has come
    }

    for (auto _ : state) {
        state.counters["longest_frame_down_ms"] = game.PlayFor(5);
        game.Backend.Control("clear");
        double longest = 0;
        int reported = Stored + 5 * 5;
        for (int second = 0; second < 60 && game.Arrived() < reported; second++, reported += 5)
            longest = std::max(longest, game.PlayFor(1));
        state.counters["longest_frame_up_ms"] = longest;
        state.counters["left"] = static_cast<double>(reported - game.Arrived());
    }
}
BENCHMARK(BacklogOfReports)->Iterations(1)->Unit(benchmark::kSecond);

} // namespace
} // namespace Kwex::Valdor

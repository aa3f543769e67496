// What a player feels: the program that ./play runs, in a real window, with a new player and a backend of its own. Each of these
// needs a process for itself, as it measures first uses and the most memory too. They belong to the build "work".
#include "benchmarks/support/Clocks.h"
#include "engine/assets/Scenes.h"
#include "engine/base/Files.h"
#include "engine/input/Hand.h"
#include "engine/program/Windowed.h"
#include "framework/application/Lookups.h"
#include "game/application/ValdorProgram.h"
#include "game/application/round/Autopilot.h"
#include "game/application/round/RoundAlone.h"
#include "game/application/round/WordTypist.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/match/GameStateManager.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/scene/BaseMultiplayerGameScene.h"
#include "game/services/match/IMatchService.h"
#include "game/widgets/ButtonController.h"
#include "tests/support/LocalBackend.h"
#include "tests/support/RunningGame.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <sys/resource.h>

#include <cstdlib>

namespace Kwex::Valdor {
namespace {

constexpr double SecondsWatched = 20; // a round's intro takes nine of them

// Time as it passes for the player, unlike the processor time that SecondsOn gives by default.
double Now()
{
    return SecondsOn(CLOCK_MONOTONIC);
}

// Constructing one is the whole run: it exports the backend's settings, runs the program in a
// throw-away folder and returns when that has ended. Hence `Game{play};` stands as a statement of
// its own, and what `play` captures by reference outlives the run.
class Game final : public ValdorProgram {
public:
    explicit Game(std::function<void(const LocalBackend&)> play) : Act(std::move(play))
    {
        Backend.ExportToEnvironment();
        // Kept in a variable because `arguments` holds a bare pointer into it for as long as Run
        // lasts.
        const std::string folder = Home.Path().string();
        const char* const arguments[] = {"valdor", "--folder", folder.c_str(), "--quality", "low", "--size", "1280x720"};
        if (Run(std::size(arguments), arguments) != 0)
            throw Error("The game failed; it has said why above.");
    }

private:
    void Play() override
    {
        Scenes::Current().LoadNow(FirstScene());
        Act(Backend);
    }

    std::function<void(const LocalBackend&)> Act;
    LocalBackend Backend;
    TemporaryFolder Home;
};

/// Runs the window until the condition holds, and gives the frames' lengths in seconds.
std::vector<double> WatchUntil(const std::function<bool()>& condition)
{
    std::vector<double> frames;
    const Clock& clock = Clock::Current();
    RunWindowUntil([&, last = clock.RealTime()]() mutable {
        // Only a change of the clock counts as a frame, so a second call at the same time adds no
        // frame of length zero. The first length is measured from the start of the watch.
        if (const TimeSpan before = std::exchange(last, clock.RealTime()); before != last)
            frames.push_back((last - before).TotalSeconds());
        return condition();
    });
    return frames;
}

std::vector<double> WatchFor(double seconds)
{
    // The end is fixed when the lambda is made, not anew at each call.
    return WatchUntil([end = Now() + seconds] { return Now() >= end; });
}

/// How many cores' worth of work the program does meanwhile, drawing included.
class Cores {
public:
    // Processor time of all threads over elapsed time, both since construction: 30 s of work
    // within 20 s gives 1.5.
    double SoFar() const { return (SecondsOn(CLOCK_PROCESS_CPUTIME_ID) - Spent) / (Now() - Began); }

private:
    double Spent = SecondsOn(CLOCK_PROCESS_CPUTIME_ID);
    double Began = Now();
};

void Report(benchmark::State& state, std::vector<double> frames, double cores)
{
    state.counters["cores"] = cores;
    std::ranges::sort(frames);
    // With UseManualTime this becomes the benchmark's reported time. Of 1200 sorted frames it
    // takes index 1188, which leaves 11 that are as long or longer. With no frames at all, `at`
    // throws.
    state.SetIterationTime(frames.at(frames.size() * 99 / 100));
    state.counters["ms, worst"] = frames.back() * 1e3;
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    // Linux gives the peak in kilobytes, and for the whole life of the process, so an earlier
    // benchmark in the same process would raise it.
    state.counters["MB"] = double(usage.ru_maxrss) / 1024;
    state.SetLabel("99 of 100 frames; goals: 40 ms, worst 100, and 350 MB");
}

void AwaitHome()
{
    // The player isn't awaited here; it goes on while the window runs below.
    UnattendedPlayer::Play().Forget();
    WatchUntil([] { return UnattendedPlayer::HasReached("Home"); });
}

ObjectRef<ButtonController> HomeButton(std::string_view name)
{
    const auto buttons = RunningGame::OnTop("SafeArea").FindAllBelow<ButtonController>();
    const auto found = std::ranges::find_if(buttons, [&](const auto& button) { return button->Owner().Name == name; });
    if (found == buttons.end())
        throw Error(fmt::format("Home has no {}.", name));
    return *found;
}

/// Home itself, or the screen behind one of its buttons.
void FramesOfScreen(benchmark::State& state, const char* button)
{
    std::vector<double> frames;
    double cores = 0;
    for (auto _ : state)
        Game([&](const LocalBackend&) {
            AwaitHome();
            WatchFor(3);
            if (button)
                Hand::Tap(HomeButton(button)->Owner()).Forget();
            // These frames are thrown away, so the opening of the screen doesn't count among those
            // measured.
            WatchFor(3);
            // Made only now, so that the cores cover the same 20 seconds as the frames.
            const Cores spent;
            frames = WatchFor(SecondsWatched);
            cores = spent.SoFar();
        });
    Report(state, frames, cores);
}
BENCHMARK_CAPTURE(FramesOfScreen, Home, nullptr)->Name("Frames/Home")->UseManualTime()->Iterations(1)->Repetitions(1);
BENCHMARK_CAPTURE(FramesOfScreen, Shop, "ShopButton")->Name("Frames/Shop")->UseManualTime()->Iterations(1)->Repetitions(1);
BENCHMARK_CAPTURE(FramesOfScreen, Wardrobe, "CustomizationButton")
    ->Name("Frames/Wardrobe")
    ->UseManualTime()
    ->Iterations(1)
    ->Repetitions(1);

bool IsRoundDue()
{
    // The match service is asked only while a LaunchScene exists; without one there is no update
    // and no round is due.
    const Ref<PartyUpdate> update
        = Scenes::Current().Find<LaunchScene>() ? GetService<IMatchService>()->LastPartyUpdate() : nullptr;
    return update && update->ConnectionInfo;
}

/// From the intro on, with 16 players, of whom a bot plays the local one.
void FramesOfRound(benchmark::State& state, const std::string& name)
{
    std::vector<double> frames;
    double secondsToIntro = 0;
    double cores = 0;
    const auto play = [&](const LocalBackend& backend) {
        const BackendControl control(backend.Folder());
        RoundAlone round({.Round = name, .Seed = 1, .Players = 16}, control, RoundAlone::Player::AtTheWindow);
        const auto isIntro = [&] {
            // The condition runs along with the window, so the round goes on being watched during
            // the wait.
            round.Watch();
            // The scene is checked first, so the essentials of a match aren't touched before there
            // is one.
            return round.Scene()
                && GameWorldEssentials::Essentials->GameStateManager->GetCurrentState() != LocalGameState::Connecting;
        };
        WatchUntil(IsRoundDue);
        // Taken once the party update has come, so the time spent reaching that point isn't part
        // of the time to the intro.
        const double due = Now();
        WatchUntil(isIntro);
        secondsToIntro = Now() - due;

        round.Scene()->Owner().Add<Autopilot>();
        round.Scene()->Owner().Add<WordTypist>().Init(control, round.PlayerId());
        const Cores spent;
        frames = WatchUntil([&, end = Now() + SecondsWatched] {
            round.Watch();
            // A round that ends early gives fewer frames, and the percentile is then taken from
            // those.
            return round.HasEnded() || Now() >= end;
        });
        cores = spent.SoFar();
    };
    for (auto _ : state)
        Game{play};
    Report(state, frames, cores);
    state.counters["s, party update to intro"] = secondsToIntro;
}

// The initialiser registers one benchmark for each name before main runs; the variable itself only
// gives it a place to happen.
[[maybe_unused]] const bool ListedRounds = [] {
    for (const char* const round :
        {"Cpr", "Trv", "Trvs", "Trc", "Ctv", "Wlf", "Wlfn", "Ptr", "Ptrc", "Ctf2", "Ctfs", "Jkp", "Sup", "Sws", "Mvw", "Mmd"})
        benchmark::RegisterBenchmark(fmt::format("Frames/{}", round).c_str(), FramesOfRound, round)
            ->UseManualTime()
            ->Iterations(1)
            ->Repetitions(1);
    return true;
}();

/// Of the program itself, for a player who has been there before. The time includes the program's end.
void Started(benchmark::State& state, const std::string& options, const char* goal)
{
    // The backend and the folder outlive every start below, so the timed start finds the player
    // that the first two have prepared.
    const LocalBackend backend;
    backend.ExportToEnvironment();
    const TemporaryFolder home;
    const auto start = [&](std::string_view how) {
        // The game is taken from the folder of the running benchmark: /build/bench leads to
        // /build/valdor.
        const auto program = std::filesystem::read_symlink("/proc/self/exe").replace_filename("valdor");
        setenv("PROGRAM", program.c_str(), 1); // its folder may have any name
        const std::string command = fmt::format("\"$PROGRAM\" --folder '{}' {} > /dev/null 2>&1", home.Path().string(), how);
        // The shell's status is that of the game, so a start that fails stops the benchmark
        // instead of passing for a fast one.
        if (std::system(command.c_str()) != 0)
            throw Error("This failed: " + command);
    };
    start("--headless --no-tutorials --until Home"); // accepts the terms
    start("--until Home");                           // keeps toys' pictures
    for (auto _ : state)
        start(options);
    state.SetLabel(goal);
}
BENCHMARK_CAPTURE(Started, FirstPicture, "--after 0.001", "goal: 0.7 s")
    ->UseRealTime()
    ->Iterations(1)
    ->Repetitions(1)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Started, Home, "--until Home", "goal: 3.7 s")
    ->UseRealTime()
    ->Iterations(1)
    ->Repetitions(1)
    ->Unit(benchmark::kMillisecond);

/// Taps each button at home that leads to another screen, for the first time.
void ScreensOpened(benchmark::State& state)
{
    double slowest = 0;
    std::string its;
    const auto play = [&](const LocalBackend&) {
        AwaitHome();
        WatchFor(3);
        std::string opened;
        // Notes the name of each scene as it loads. The subscription is held in a variable so that
        // it lasts through the whole loop.
        const Subscription opening
            = Scenes::Current().Loaded.Subscribe([&](const Scene& scene, LoadMode) { opened = scene.Name(); });
        const auto buttons = [] { return RunningGame::OnTop("SafeArea").FindAllBelow<ButtonController>(); };
        for (std::size_t index = 0; index < buttons().size(); index++) { // each return home brings new ones
            const ObjectRef<ButtonController> button = buttons()[index];
            // A button that can't be tapped now is passed over, as is the one with this name.
            if (button->Owner().Name == "ReadyButton" || !Hand::CanTap(button->Owner()))
                continue;
            opened.clear();
            const double tapped = Now();
            Hand::Tap(button->Owner()).Forget();
            // A tap that has loaded no scene after a second is taken for a button that leads
            // nowhere else, and gets no time.
            WatchUntil([&] { return !opened.empty() || Now() > tapped + 1; });
            if (opened.empty())
                continue;
            if (const double seconds = Now() - tapped; seconds > slowest)
                std::tie(slowest, its) = std::tie(seconds, opened);
            // The counter bears the scene's name, so two buttons that lead to the same scene share
            // one, and the later time stays.
            state.counters[opened] = (Now() - tapped) * 1e3;
            // One push may not be enough to get home, so this repeats, with a second before and
            // after each push for the screen to settle.
            while (!UnattendedPlayer::HasReached("Home")) {
                WatchFor(1);
                Hand::Push(Control::Escape).Forget();
                WatchFor(1);
            }
        }
    };
    for (auto _ : state)
        Game{play};
    // The reported time is the slowest opening, or 0 if no button opened a scene.
    state.SetIterationTime(slowest);
    state.SetLabel(fmt::format("from a tap to the new screen, the slowest: {}; goal: 200 ms", its));
}
BENCHMARK(ScreensOpened)->UseManualTime()->Iterations(1)->Repetitions(1)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Kwex::Valdor

/*
 * Plays the game against a backend that is put into random trouble, spell after spell, for at
 * least four spells or until the time is up. Within a spell, faults alternate with short stretches
 * of play in which the overlay on the screen is answered; then the faults are cleared and the home
 * screen has to be reached. One more piece of trouble and a restart or reset follow, so the next
 * spell starts from a disturbed state. The random choices share one seeded generator, so adding or
 * moving a draw changes what a given seed plays.
 */
#include "game/screens/home/HomeScene.h"
#include "game/screens/shell/maintenance/MaintenanceScene.h"
#include "game/screens/shell/needupdate/NeedUpdateScene.h"
#include "game/screens/shell/networkerror/NetworkErrorScene.h"
#include "game/screens/webview/WebViewScene.h"
#include "tests/game/services/BootedGame.h"

#include <fmt/format.h>

#include <chrono>
#include <random>

namespace Kwex::Valdor {
namespace {

constexpr const char* Calls[] = {"*", "api/*", "api/*", "player/*", "consent/*", "config/get", "level/list", "news/feed",
    "minigamemedal/list", "characterskin/list", "front/negotiate", "pages/*", "generate_204"};
constexpr const char* Faults[] = {"status 2", "status 3", "status 4", "status 5", "http 500", "http 404", "drop", "empty",
    "corrupt", "cut", "late 150", "drip 150", "missing Record", "member Record 7", "encoding plain"};
constexpr const char* HubSwitches[]
    = {"hub-drop", "hub-close", "hub-refuse 1", "hub-delay 100", "hub-double on", "hub-raw all {|"};

// These cost a time-out each, so only a long run has them.
constexpr const char* Silences[] = {"fault api/* silent times 1", "hub-mute on", "hub-freeze on"};

// An unset variable gives the default, but text that does not start with a number makes std::stoi
// throw.
int NumberFromEnvironment(const char* name, int otherwise)
{
    const char* const text = std::getenv(name);
    return text ? std::stoi(text) : otherwise;
}

/// The whole game, played while the backend misbehaves at random. After each spell of trouble the backend behaves again, and
/// the player must get through the boot by the buttons on the screen. An error in the log fails it too.
///
///     VALDOR_SOAK_SECONDS=300 VALDOR_SOAK_SEED=7 ./test --sanitize Soak
class Soak : public GameServicesTest {
protected:
    bool OneIn(unsigned count) { return Dice() % count == 0; }

    template <std::size_t Count>
    std::string Any(const char* const (&choices)[Count])
    {
        return choices[Dice() % Count];
    }

    void MakeTrouble()
    {
        // Each branch draws only if those above declined. With Seconds at 0, 1/12 kill the
        // backend, 11/48 go to the hub switches and 33/48 become a fault. The draw for the
        // silences is skipped then, so one seed plays differently in short and long runs.
        if (OneIn(12)) {
            Backend.Kill();
            PlayFor(10);
            Backend.Start();
        } else if (Seconds > 0 && OneIn(25)) {
            Backend.Control(Any(Silences));
        } else if (OneIn(4)) {
            // A line containing " all " is sent only after the boot; before it, this trouble is
            // simply left out.
            if (const std::string line = Any(HubSwitches); line.find(" all ") == line.npos || RunningGame::HasBooted())
                Backend.Control(line);
        } else {
            // Drawn in separate statements because the order in which arguments are evaluated is
            // open, and a seed must mean the same everywhere.
            const std::string call = Any(Calls);
            const std::string fault = Any(Faults);
            Backend.Control(fmt::format("fault {} {} times {}", call, fault, 1 + Dice() % 3));
        }
    }

    /// Does what the screen offers, if anything.
    void Play()
    {
        using RunningGame::Showing;
        if (Showing<NeedUpdateScene>()) { // the way on leads through the store
            StartAnew();
        } else if (Showing<WebViewScene>()) {
            Await(Hand::Push(Control::Escape));
        } else if (Showing<ConsentScene>() && OneIn(2)) {
            Tap("Modal/Panel/Details/Links/Terms");
        } else if (Showing<ConsentScene>() || Showing<NetworkErrorScene>() || Showing<MaintenanceScene>()) {
            Answers++;
            Await(Hand::TapAt(Hand::PointOf(RunningGame::OnTop("Modal/Panel/Action")))); // another overlay may be quicker
        }
    }

    void PlayFor(unsigned turns)
    {
        for (unsigned turn = 0; turn < turns; turn++) {
            Play();
            StepFor(0.05);
        }
    }

    void PlayUntilBooted()
    {
        const TimeSpan end = Clock::Current().RealTime() + Patience;
        while (!RunningGame::HasBooted() || !RunningGame::Showing<HomeScene>()) {
            // A fatal assertion leaves only this function, so the caller has to check for it with
            // ASSERT_NO_FATAL_FAILURE.
            ASSERT_LT(Clock::Current().RealTime(), end) << "There is no way on.";
            PlayFor(1);
        }
    }

    void StartAnew()
    {
        Quit();
        Start();
    }

    static void Start()
    {
        RunningGame::LoadStartScene();
        UnattendedPlayer::PassTutorials().Forget();
    }

    void StartAsNewPlayer()
    {
        // Copied before the engine ends, since the files are deleted afterwards.
        const std::filesystem::path device = Engine::Current().Folders.Private;
        EndEngine();
        for (const auto& entry : std::filesystem::directory_iterator(device))
            std::filesystem::remove_all(entry);
        Backend.Control("forget last");
        StartAnew();
    }

    const int Seconds = NumberFromEnvironment("VALDOR_SOAK_SECONDS", 0);
    std::mt19937 Dice{static_cast<unsigned>(NumberFromEnvironment("VALDOR_SOAK_SEED", 1))};
    int Answers = 0;
};

TEST_F(Soak, ThereIsAlwaysAWayOn)
{
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(Seconds);
    Start();
    int spell = 0;
    for (; spell < 4 || std::chrono::steady_clock::now() < end; spell++) {
        SCOPED_TRACE(fmt::format("spell {}", spell));
        for (int trouble = 0; trouble < 4; trouble++) {
            MakeTrouble();
            // From 0 to 11 turns of 0.05 s; at 0 the next trouble follows at once.
            PlayFor(Dice() % 12);
        }
        Backend.Control("clear");
        ASSERT_NO_FATAL_FAILURE(PlayUntilBooted());
        // Not cleared before the restart, so the next start may run into it.
        MakeTrouble();
        PlayFor(Dice() % 6);

        // A quarter of the spells end as a new player. The rest are split evenly between a restart
        // and a reset, except that without an application there is nothing to reset.
        if (OneIn(4))
            StartAsNewPlayer();
        else if (OneIn(2) || !Application::Instance())
            StartAnew();
        else
            Application::Instance()->ResetApp();
        ASSERT_THAT(TakeErrors(), testing::IsEmpty());
    }
    // Guards against a run in which the trouble hardly reached the player.
    EXPECT_GT(Answers, 1);
    fmt::print("{} spells of trouble, {} overlays answered\n", spell, Answers);
}

} // namespace
} // namespace Kwex::Valdor

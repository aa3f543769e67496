/*
 * Takes the display away from a running game and checks that it pauses, returns with the same
 * picture, and quits once the wait gets too long. A virtual X server runs as a child process and
 * keeps its screen in a file, which is compared with the picture the renderer made. Outage holds
 * the whole scenario; PlayAndExit calls it directly inside a death test and turns its failures
 * into the exit code.
 */
#include "engine/graphics/Renderer.h"
#include "engine/input/Input.h"
#include "engine/platform/Screen.h"
#include "engine/platform/Window.h"
#include "engine/program/Windowed.h"
#include "tests/support/EngineTest.h"

#include <SDL2/SDL.h>
#include <fmt/format.h>
#include <sys/prctl.h>
#include <sys/wait.h>

#include <csignal>
#include <unistd.h>

namespace Orbis {
namespace {

/// A real X server whose screen is a file.
class DisplayServer {
public:
    static constexpr Vector2Int Size{480, 400};

    // Must be set before the window opens. The prefix asks for the local socket, as the server
    // runs without TCP.
    DisplayServer() { setenv("DISPLAY", ("unix/" + Number).c_str(), 1); }
    ~DisplayServer() { Stop(); }

    void Start()
    {
        int ready[2];
        ASSERT_EQ(pipe(ready), 0);
        const std::string shape = fmt::format("{}x{}x24", Size.x, Size.y);
        const std::string descriptor = std::to_string(ready[1]);
        Process = fork();
        if (Process == 0) {
            // Ends the server if the test process dies without calling Stop.
            prctl(PR_SET_PDEATHSIG, SIGTERM);
            execlp("Xvfb", "Xvfb", Number.c_str(), "-screen", "0", shape.c_str(), "-fbdir", Folder.Path().c_str(), "-displayfd",
                descriptor.c_str(), "-nolisten", "tcp", "-noreset", "-nocursor", nullptr);
            // Reached just when the server can't be executed; it leaves without running the exit
            // handlers copied from the parent.
            _exit(1);
        }
        // While the parent held this end open, a server that died early would leave the read below
        // waiting forever.
        close(ready[1]);
        char told = 0;
        // The server writes its display number and a newline once it accepts connections. The end
        // of the pipe also ends the loop, with another character in hand.
        while (told != '\n' && read(ready[0], &told, 1) == 1) {}
        close(ready[0]);
        ASSERT_EQ(told, '\n') << "Xvfb didn't start.";
    }

    void Stop()
    {
        // Covers a second call and also a failed fork: kill with -1 would signal every process it
        // may reach.
        if (Process <= 0)
            return;
        kill(Process, SIGTERM);
        // Waiting for the end makes sure that the display is gone when this returns and its number
        // is free for the next Start.
        waitpid(std::exchange(Process, 0), nullptr, 0);
    }

    /// In the middle of its screen.
    bool Shows(Picture picture) const
    {
        const std::string file = ReadFile(Folder.Path() / "Xvfb_screen0");
        // The pixels are the last 480 * 400 * 4 = 768000 bytes, so the length of the header before
        // them doesn't matter.
        const auto* const screen = reinterpret_cast<const std::uint8_t*>(file.data() + file.size()) - Size.x * Size.y * 4;
        // A picture of 400 by 360 gives margins of 40 and 20, the very place to which the test
        // moves the window.
        const Vector2Int margin = (Size - Vector2Int(picture.Width(), picture.Height())) / 2;
        for (int y = 0; y < picture.Height(); y++)
            for (int x = 0; x < picture.Width(); x++) {
                // The picture's rows run from the bottom up and the file's from the top down; the
                // file stores blue, green, red.
                const std::uint8_t* const pixel = screen + ((Size.y - 1 - margin.y - y) * Size.x + margin.x + x) * 4;
                if (PackedColour(pixel[2], pixel[1], pixel[0], 255) != picture.At(x, y))
                    return false;
            }
        return true;
    }

private:
    const std::string Number = fmt::format(":{}", 1000 + getpid()); // no test beside this one has it
    TemporaryFolder Folder;
    pid_t Process = 0;
};

class Outage : public EngineTest {
public:
    void TestBody() override
    {
        // A failed assertion inside Start returns from Start alone, so it has to be passed on
        // here.
        ASSERT_NO_FATAL_FAILURE(Server.Start());
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "x11", SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"); // or a press that comes with the focus is dropped
        Engine::Get<Screen>().Resize(320, 320);
        Engine::Get<Window>().Open("Outage");
        Build(R"({"components": [{"_t": "Camera", "IsOrthographic": true, "OrthographicSize": 1, "BackgroundColour": "#FFF3DC"}],
            "children": [{"position": [0, 0, 1], "components": [{"_t": "SpriteRenderer", "Sprite": "toys/coin@64"}]}]})");
        RunWindowUntil([&] { return Server.Shows(Engine::Get<Renderer>().TakePicture()); });
        Act("search --name Outage windowmove 40 20 windowsize 400 360");
        RunWindowUntil([] { return Engine::Get<Screen>().Size() == Vector2(400, 360); });
        const Picture picture = Engine::Get<Renderer>().TakePicture();
        // The centre must differ from the corner, or an empty window would pass for the picture.
        ASSERT_NE(picture.Pixels()[180 * 400 + 200], picture.Pixels()[0]);

        for (const bool isInMidFrame : {false, true}) {
            HoldKeyAndButton();
            LoseDisplay(isInMidFrame);
            ASSERT_NO_FATAL_FAILURE(Server.Start());
            // Also proves that size and place were restored, since Shows looks at the middle of
            // the screen.
            RunWindowUntil([&] { return !Engine::Current().IsPaused() && Server.Shows(picture); });
            EXPECT_FALSE(SDL_IsTextInputActive());
        }

        HoldKeyAndButton();
        LoseDisplay(false);
        EXPECT_FALSE(Engine::Current().IsQuitRequested());
        Engine::Current().Step(Window::LongestWaitForDisplay);
        // This condition never holds, so the loop can end only because the game quits.
        RunWindowUntil([] { return false; });
    }

private:
    static void Act(const std::string& commands) { ASSERT_EQ(std::system(("xdotool " + commands).c_str()), 0); }

    static void HoldKeyAndButton()
    {
        Input& input = Engine::Get<Input>();
        Act("mousemove 200 200 mousedown 1 keydown w");
        RunWindowUntil([&] { return input.IsDown(Control::W) && input.IsDown(Control::PointerPress); });
    }

    void LoseDisplay(bool isInMidFrame)
    {
        Server.Stop();
        if (isInMidFrame) // the driver finds out before the events do
            Step(2);
        RunWindowUntil([] { return Engine::Current().IsPaused(); });
        const TimeSpan afterAFailedAttempt = Clock::Current().RealTime() + TimeSpan::FromSeconds(1.2);
        RunWindowUntil([&] { return Clock::Current().RealTime() > afterAFailedAttempt; });
        // The releases can't arrive from a display that is gone, so the input has to let go by
        // itself.
        EXPECT_FALSE(Engine::Get<Input>().IsDown(Control::W));
        EXPECT_FALSE(Engine::Get<Input>().IsDown(Control::PointerPress));
    }

    DisplayServer Server;
};

/// Without the check for leaks at the end: a graphics driver that is unloaded leaves some.
[[noreturn]] void PlayAndExit()
{
    // The temporary is destroyed at the end of this statement, which stops the server; _exit would
    // run no destructors.
    Outage().TestBody();
    const testing::TestResult& result = *testing::UnitTest::GetInstance()->current_test_info()->result();
    for (int index = 0; index < result.total_part_count(); index++)
        std::cerr << result.GetTestPartResult(index);
    _exit(result.Failed());
}

// In a process of its own, as the first window settles which window system all others use.
TEST(DisplayLossDeathTest, TheGameGoesOnShowsItselfAgainAndEndsOnlyAfterALongWait)
{
    // Runs the test program afresh for the child instead of forking a process that may already
    // have threads.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_EXIT(PlayAndExit(), testing::ExitedWithCode(0), "");
}

} // namespace
} // namespace Orbis

/// Xlib unlocks a connection twice when it fails, and the sanitizer can't see how the driver's threads wait for each other.
extern "C" const char* __tsan_default_suppressions()
{
    return "mutex:libX11.so\nrace:swrast_dri.so\n";
}

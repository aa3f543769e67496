/*
 * Opens real windows at a virtual X server and compares what that server shows with what the
 * renderer drew. DisplayServer runs the server as a child process and reads its screen from a
 * file, and AtADisplay puts the engine, a window and a small scene on top of it. The scenarios are
 * classes whose TestBody is called by hand in the child process of a death test, so the parent
 * judges them by exit code and error output. In each of them the server has to be started before
 * the window opens.
 */
#include "engine/assets/StoredSettings.h"
#include "engine/graphics/Renderer.h"
#include "engine/platform/Clipboard.h"
#include "engine/platform/DisplayConnection.h"
#include "engine/platform/Screen.h"
#include "engine/platform/Window.h"
#include "engine/program/Windowed.h"
#include "tests/support/EngineTest.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_syswm.h>
#include <X11/Xatom.h>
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

    // Number is declared further down but is still ready here, as members are initialised before
    // the constructor's body runs.
    DisplayServer() { setenv("DISPLAY", ("unix/" + Number).c_str(), 1); }
    ~DisplayServer() { Stop(); }

    // Returns once the server takes connections. Xvfb writes its display number and a newline to
    // the descriptor given as -displayfd when it is ready, and the parent waits for that newline.
    // A fatal failure leaves only this function, so callers wrap it in ASSERT_NO_FATAL_FAILURE.
    void Start()
    {
        int ready[2];
        ASSERT_EQ(pipe(ready), 0);
        const std::string shape = fmt::format("{}x{}x24", Size.x, Size.y);
        const std::string descriptor = std::to_string(ready[1]);
        Process = fork();
        if (Process == 0) {
            // The process that started the server may end through an exit or a signal, which runs
            // no destructor for DisplayServer. The kernel then ends the server in its place.
            prctl(PR_SET_PDEATHSIG, SIGTERM);
            (void)freopen("/dev/null", "w", stderr); // it has its own worries there, such as who owns the folder of its sockets
            execlp("Xvfb", "Xvfb", Number.c_str(), "-screen", "0", shape.c_str(), "-fbdir", Folder.Path().c_str(), "-displayfd",
                descriptor.c_str(), "-nolisten", "tcp", "-noreset", "-nocursor", nullptr);
            // Reached only if Xvfb couldn't be run. Unlike exit, this runs no exit handlers and
            // flushes no buffers copied from the parent.
            _exit(1);
        }
        // The parent's own copy of the writing end has to go first. Otherwise read would never
        // report the end of the pipe after the child has died, and the loop below would wait for
        // ever.
        close(ready[1]);
        char told = 0;
        while (told != '\n' && read(ready[0], &told, 1) == 1) {}
        close(ready[0]);
        ASSERT_EQ(told, '\n') << "Xvfb didn't start.";
    }

    void Stop()
    {
        // Zero means not started or already stopped, and -1 that fork failed. Passed on to kill, 0
        // would signal the whole process group and -1 every process within reach.
        if (Process <= 0)
            return;
        kill(Process, SIGTERM);
        // Waits until the server is really gone, so callers can count on a broken connection
        // afterwards. Setting Process to 0 makes the destructor's second call do nothing.
        waitpid(std::exchange(Process, 0), nullptr, 0);
    }

    /// In the middle of its screen.
    bool Shows(Picture picture) const
    {
        const std::string file = ReadFile(Folder.Path() / "Xvfb_screen0");
        // The pixels are the last part of the file, 480 * 400 * 4 = 768000 bytes, so counting from
        // the end skips the header whatever its length.
        const auto* const screen = reinterpret_cast<const std::uint8_t*>(file.data() + file.size()) - Size.x * Size.y * 4;
        // A picture of 320x320 leaves margins of 80 and 40. One that is larger than the screen
        // gets negative margins and can't be shown whole.
        const Vector2Int margin = (Size - Vector2Int(picture.Width(), picture.Height())) / 2;
        if (std::min(margin.x, margin.y) < 0)
            return false;
        for (int y = 0; y < picture.Height(); y++)
            for (int x = 0; x < picture.Width(); x++) {
                // The picture counts its rows from the bottom and the screen from the top, so row
                // 0 of a picture 320 high is row 400 - 1 - 40 = 359 of the screen. The bytes lie
                // there as blue, green, red and one unused, which is why alpha is taken to be 255.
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

/// A window at a server of its own, with a picture in it. Needs a process of its own, as the first window settles which window system
/// all others use.
class AtADisplay : public EngineTest {
protected:
    // The override priority wins over an SDL_VIDEODRIVER in the environment. The hint has to be
    // set before SDL's video starts, which no constructor here does.
    AtADisplay() { SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "x11", SDL_HINT_OVERRIDE); }
    ~AtADisplay() override { EndEngine(); } // before the server, or the window would miss it

    // Returns once the middle of the server's screen equals the renderer's picture in each pixel.
    // For a size beyond the screen this also proves the fitting, as Shows turns down a picture
    // that is too large.
    void OpenWindow(Vector2Int size = {320, 320})
    {
        Engine::Get<Screen>().Resize(size.x, size.y);
        Engine::Get<Window>().Open("Test");
        Engine::Get<Window>().FitDesktop();
        Build(R"({"components": [{"_t": "Camera", "IsOrthographic": true, "OrthographicSize": 1, "BackgroundColour": "#FFF3DC"}],
            "children": [{"position": [0, 0, 1], "components": [{"_t": "SpriteRenderer", "Sprite": "toys/coin@64"}]}]})");
        ASSERT_TRUE(RunUntil([&] { return Server.Shows(Engine::Get<Renderer>().TakePicture()); })) << "Something else is shown.";
    }

    // Runs the window loop until the condition holds or Patience has run out. The loop stops in
    // both cases, so the last answer is kept in a variable to tell them apart.
    static bool RunUntil(const std::function<bool()>& condition)
    {
        const TimeSpan latest = Clock::Current().RealTime() + Patience;
        bool holds = false;
        RunWindowUntil([&] { return (holds = condition()) || Clock::Current().RealTime() > latest; });
        return holds;
    }

    DisplayServer Server;
};

// Stores a setting, takes the server away and goes on playing. The last loop has a condition that
// never holds, so it is the engine that has to end the process.
class Outage : public AtADisplay {
public:
    void TestBody() override
    {
        ASSERT_NO_FATAL_FAILURE(Server.Start());
        ASSERT_NO_FATAL_FAILURE(OpenWindow());
        StoredSettings::Current().SetInt("Kept", 7);

        Server.Stop();
        if (IsInMidFrame) // the driver finds out before the events do
            Step(2);
        RunWindowUntil([] { return false; });
    }

    bool IsInMidFrame = false;
};

// The parameter says whether the loss is met in the middle of a frame (true) or by the window loop
// (false).
class DisplayLossDeathTest : public testing::TestWithParam<bool> {};

TEST_P(DisplayLossDeathTest, TheGameEndsWithOneSentenceAndWhatItStoredIsWhole)
{
    // In this style the child is a fresh run of the test program that goes through this test from
    // its top. It inherits TMPDIR from the parent, so its own temporary folders end up inside the
    // parent's.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const TemporaryFolder own;
    setenv("TMPDIR", own.Path().c_str(), 1); // what that process leaves behind lies in here
    const auto play = [] {
        Outage outage;
        outage.IsInMidFrame = GetParam();
        outage.TestBody();
    };
    // The anchors take in the whole error output, so one more line from a library or the driver
    // fails the test too.
    EXPECT_EXIT(play(), testing::ExitedWithCode(1), "^The display is gone, so the game has ended.\n$");
    unsetenv("TMPDIR");

    int kept = 0;
    // The child's folders have names unknown here, so the settings are found by their content. An
    // engine started on that folder then has to read them, which a file cut short wouldn't allow.
    // If no file is found, kept stays 0 and the test fails.
    for (const auto& entry : std::filesystem::recursive_directory_iterator(own.Path()))
        if (entry.is_regular_file() && entry.path().extension() == ".json" && ReadFile(entry).find("Kept") != std::string::npos) {
            const Engine next(Folders::WithPrivate(entry.path().parent_path()));
            kept = StoredSettings::Current().GetInt("Kept");
        }
    EXPECT_EQ(kept, 7);
}

// OpenWindow does the checking: if the driver converted colours on their way to the window, the
// screen would never equal the picture.
class SrgbWindow : public AtADisplay {
public:
    void TestBody() override
    {
        ASSERT_NO_FATAL_FAILURE(Server.Start());
        // Video is started ahead of the window, since an attribute set earlier would be lost when
        // it starts.
        SDL_InitSubSystem(SDL_INIT_VIDEO); // which forgets all attributes
        SDL_GL_SetAttribute(SDL_GL_FRAMEBUFFER_SRGB_CAPABLE, 1);
        OpenWindow();
    }
};

// The window is asked to be 960x800 on a screen of 480x400. After that, the answer to a clipboard
// request goes to a window that no longer exists, which the server reports as BadWindow. Xlib's
// default handler would end the process at such an error, so finding it in the log shows that the
// program lived on.
class ClipboardOnASmallScreen : public AtADisplay {
public:
    void TestBody() override
    {
        ASSERT_NO_FATAL_FAILURE(Server.Start());
        ASSERT_NO_FATAL_FAILURE(OpenWindow(DisplayServer::Size * 2));
        Engine::Get<Clipboard>().SetText("AB12");
        EXPECT_TRUE(RunUntil([&] {
            AskForClipboardAndLeave();
            return testing::Value(Log.Lines(), testing::Contains(testing::HasSubstr("BadWindow")));
        }));
    }

private:
    static void AskForClipboardAndLeave()
    {
        Display* const other = XOpenDisplay(nullptr);
        const ::Window asking = XCreateSimpleWindow(other, DefaultRootWindow(other), 0, 0, 1, 1, 0, 0, 0);
        const Atom text = XInternAtom(other, "UTF8_STRING", False);
        XConvertSelection(other, XInternAtom(other, "CLIPBOARD", False), text, text, asking, CurrentTime);
        // Sends off what is still queued and ends the connection, upon which the server destroys
        // the asking window.
        XCloseDisplay(other);
    }
};

/// Stands in for the window manager, which alone knows whether the window is maximised.
class FullScreenAndBack : public AtADisplay {
public:
    void TestBody() override
    {
        ASSERT_NO_FATAL_FAILURE(Server.Start());
        ASSERT_NO_FATAL_FAILURE(OpenWindow());
        Manager = XOpenDisplay(nullptr);
        // Requests to a window manager are client messages sent to the root window, and this mask
        // lets a second connection receive them.
        XSelectInput(Manager, DefaultRootWindow(Manager), SubstructureNotifyMask);
        SDL_SysWMinfo system{};
        // SDL refuses to fill in the structure unless it holds the version the caller was built
        // with.
        SDL_VERSION(&system.version);
        SDL_GetWindowWMInfo(SDL_GL_GetCurrentWindow(), &system);
        Managed = system.info.x11.window;

        // The second round starts from what the first one left, so a remembered maximised state
        // has to be dropped again.
        for (const bool isMaximised : {true, false}) {
            SetMaximised(isMaximised);
            MinimiseAndRestore();
            PressF11();
            PressF11();
            // Without any message LastWish gives -1, which equals neither value, so a window that
            // isn't maximised has to say so as well.
            EXPECT_EQ(LastWish(), isMaximised);
        }
        XCloseDisplay(Manager);
    }

private:
    Atom Named(const char* name) const { return XInternAtom(Manager, name, False); }

    void SetMaximised(bool isMaximised) const
    {
        // Format 32 expects an array of longs, even where a long has 64 bits, and Atom is one.
        // Zero elements empty the property, which means not maximised. The request is sent at the
        // latest by the flush in MinimiseAndRestore.
        const Atom states[] = {Named("_NET_WM_STATE_MAXIMIZED_HORZ"), Named("_NET_WM_STATE_MAXIMIZED_VERT")};
        XChangeProperty(Manager, Managed, Named("_NET_WM_STATE"), XA_ATOM, 32, PropModeReplace,
            reinterpret_cast<const unsigned char*>(states), isMaximised ? 2 : 0);
    }

    void MinimiseAndRestore() const
    {
        XUnmapWindow(Manager, Managed);
        XFlush(Manager);
        // Waits for each half, or the window could be mapped again before the engine has noticed
        // that it was gone.
        ASSERT_TRUE(RunUntil([] { return Engine::Get<Window>().IsMinimised(); }));
        XMapWindow(Manager, Managed);
        XFlush(Manager);
        ASSERT_TRUE(RunUntil([] { return !Engine::Get<Window>().IsMinimised(); }));
    }

    static void PressF11()
    {
        const bool wasFull = Engine::Get<Window>().IsFullScreen();
        SDL_Event press{.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_F11}}};
        SDL_PushEvent(&press);
        ASSERT_TRUE(RunUntil([&] { return Engine::Get<Window>().IsFullScreen() != wasFull; }));
    }

    /// Whether the window was last to be maximised (1) or not (0).
    long LastWish() const
    {
        long wish = -1;
        XSync(Manager, False);
        // Takes the messages off the queue, so the next call sees only newer ones. Those about
        // other states, such as full screen, name another atom and are passed over.
        for (XEvent event; XCheckTypedEvent(Manager, ClientMessage, &event);)
            if (event.xclient.data.l[1] == long(Named("_NET_WM_STATE_MAXIMIZED_VERT")))
                wish = event.xclient.data.l[0];
        return wish;
    }

    Display* Manager = nullptr;
    ::Window Managed = 0;
};

template <class Test>
void PlayToTheEnd()
{
    // The temporary object is destroyed at the end of this line, which closes the window and stops
    // the server before the exit. The exit code carries failures to the parent, which can't see
    // those recorded in the child.
    Test().TestBody();
    std::exit(testing::Test::HasFailure());
}

TEST(DisplayDeathTest, ColoursAreTheSameInAWindowThatIsSrgb)
{
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_EXIT(PlayToTheEnd<SrgbWindow>(), testing::ExitedWithCode(0), "");
}

TEST(DisplayDeathTest, AWindowFitsTheScreenAndOutlivesWhoeverAsksForTheClipboardAndIsGone)
{
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_EXIT(PlayToTheEnd<ClipboardOnASmallScreen>(), testing::ExitedWithCode(0), "");
}

TEST(DisplayDeathTest, AMaximisedWindowIsSoAgainAfterFullScreenAlsoOnceItWasMinimised)
{
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_EXIT(PlayToTheEnd<FullScreenAndBack>(), testing::ExitedWithCode(0), "");
}

/// As a driver does that is waiting for an answer when the server goes.
void CrashInTheDriver(bool isDisplayLost)
{
    DisplayServer server;
    server.Start();
    // Made while the server still runs in both cases, so that only the stop below makes a
    // difference.
    const DisplayConnection::Witness witness;
    if (isDisplayLost)
        server.Stop();
    std::raise(SIGSEGV);
}

TEST(DriverCrashDeathTest, OnlyALostDisplayExplainsIt)
{
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_EXIT(CrashInTheDriver(true), testing::ExitedWithCode(1), "^The display is gone, so the game has ended.\n$");
    // With the server still there, the signal has to kill the process as usual, and without a word
    // about the display.
    EXPECT_EXIT(CrashInTheDriver(false), testing::KilledBySignal(SIGSEGV), "^$");
}

INSTANTIATE_TEST_SUITE_P(BetweenFramesAndInOne, DisplayLossDeathTest, testing::Values(false, true));

} // namespace
} // namespace Orbis

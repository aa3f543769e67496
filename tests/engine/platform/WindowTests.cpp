/*
 * Runs the engine's window loop without a display and checks how it answers to window events, keys
 * and the system's state. Tests push events into SDL's queue with Send, and these take effect only
 * when RunFrames lets the loop run. The fixture has already played one frame when a test begins.
 * The tests at the end need no window and cover the screen's safe area, launch options and the
 * forced crash.
 */
#include "engine/graphics/Quality.h"
#include "engine/platform/Clipboard.h"
#include "engine/platform/Hardware.h"
#include "engine/platform/Screen.h"
#include "engine/platform/Window.h"
#include "engine/program/LaunchOptions.h"
#include "engine/program/Windowed.h"
#include "engine/sound/Audio.h"
#include "tests/support/EngineTest.h"

#include <SDL2/SDL.h>
#include <sys/resource.h>

namespace Orbis {
namespace {

/// A window like a player's, on the window system that needs no display.
class Windows : public EngineTest {
protected:
    Windows()
    {
        // Has to come before Open, as the driver is chosen when SDL's video starts.
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
        Engine::Get<Screen>().Resize(320, 320);
        Shown.Open("Test");
        SDL_GL_LoadLibrary(nullptr); // keeps the driver loaded, or the leak checker would report what it held
        RunFrames(1);
    }

    // Counts from the present frame, so calls can follow one another. The loop also ends when the
    // window is closed, and then fewer frames are played.
    static void RunFrames(std::uint64_t count)
    {
        const std::uint64_t end = Clock::Current().Frame() + count;
        RunWindowUntil([end] { return Clock::Current().Frame() == end; });
    }

    static void Send(SDL_Event event) { SDL_PushEvent(&event); }
    // Fields not named here, such as the window's ID, stay zero.
    static void Send(SDL_WindowEventID what) { Send({.window = {.type = SDL_WINDOWEVENT, .event = Uint8(what)}}); }

    Window& Shown = Engine::Get<Window>();
};

TEST_F(Windows, MinimisingPausesAndLosingTheFocusDoesNot)
{
    Send(SDL_WINDOWEVENT_FOCUS_LOST);
    RunFrames(1);
    EXPECT_FALSE(Engine::Current().IsPaused());

    const TimeSpan before = Clock::Current().GameTime();
    Send(SDL_WINDOWEVENT_MINIMIZED);
    // Game time mustn't move at all, so the pause has to take hold in the very frame that meets
    // the event.
    RunFrames(2);
    EXPECT_TRUE(Engine::Current().IsPaused());
    EXPECT_EQ(Clock::Current().GameTime(), before);

    Send(SDL_WINDOWEVENT_RESTORED);
    RunFrames(1);
    EXPECT_FALSE(Engine::Current().IsPaused());
    EXPECT_GT(Clock::Current().GameTime(), before);
}

TEST_F(Windows, AMaximisedOneStaysMinimisedThoughToldThatItIsMaximised)
{
    RunFrames(1);
    SDL_Window* const handle = SDL_GL_GetCurrentWindow();
    Send(SDL_WINDOWEVENT_MINIMIZED);
    RunFrames(1);
    // A pushed event doesn't change SDL's own state of the window, so it is hidden by hand. If the
    // loop took the maximised event for a return and showed the window, the hidden flag checked
    // below would be gone.
    SDL_HideWindow(handle);
    Send(SDL_WINDOWEVENT_MAXIMIZED);
    RunFrames(2);
    EXPECT_TRUE(Shown.IsMinimised());
    EXPECT_TRUE(SDL_GetWindowFlags(handle) & SDL_WINDOW_HIDDEN);

    Shown.Raise();
    RunFrames(1);
    EXPECT_FALSE(Shown.IsMinimised());
}

TEST_F(Windows, FramesComeNoFasterThanTheCapUntilTheWindowIsClosed)
{
    const TimeSpan before = Clock::Current().RealTime();
    RunFrames(6);
    // Six frames in 0.199 seconds or more are about 30 a second at most.
    EXPECT_GE((Clock::Current().RealTime() - before).TotalSeconds(), 0.199);

    Send({.type = SDL_QUIT});
    RunFrames(100);
    // One frame from the fixture, six from above and the one that meets the quit event make 8, so
    // the other 99 asked for are not played.
    EXPECT_EQ(Clock::Current().Frame(), 8u);
}

TEST_F(Windows, TheDateCatchesUpWithTheMachinesAfterItsSleep)
{
    const DateTime awake = DateTime::SystemNow();
    // Puts the clock eight hours behind, as after a sleep. One frame lasts far less than that, so
    // the date can only be right again if it is taken from the system anew.
    Clock::Current().SetDate(awake - TimeSpan::FromHours(8));
    RunFrames(1);
    EXPECT_GT(Clock::UtcNow(), awake - TimeSpan::FromHours(1));
}

TEST_F(Windows, TheKeysForFullScreenDoNotReachTheGame)
{
    std::vector<SDL_Keycode> keys;
    const Subscription listening = Shown.EventArrived.Subscribe([&](const SDL_Event& event) {
        if (event.type == SDL_KEYDOWN)
            keys.push_back(event.key.keysym.sym);
    });
    // Key, modifiers and whether the window is full screen afterwards. F11 switches it on, Return
    // alone changes nothing and Return with Alt switches it off. Only the Return without Alt may
    // reach the listener.
    const std::tuple<SDL_Keycode, Uint16, bool> presses[]
        = {{SDLK_F11, 0, true}, {SDLK_RETURN, 0, true}, {SDLK_RETURN, KMOD_LALT, false}};
    for (const auto& [key, modifiers, isFull] : presses) {
        Send({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = key, .mod = modifiers}}});
        RunFrames(1);
        EXPECT_EQ(Shown.IsFullScreen(), isFull);
    }
    EXPECT_THAT(keys, testing::ElementsAre(SDLK_RETURN));
}

TEST_F(Windows, ControlMSwitchesTheSoundOffAndOnOnceAPress)
{
    // Modifiers, repeat and whether sound is muted afterwards. M alone does nothing, and the third
    // entry is the key still held down, which mustn't switch the sound back on. Either control key
    // will do.
    const std::tuple<Uint16, Uint8, bool> presses[]
        = {{0, 0, false}, {KMOD_LCTRL, 0, true}, {KMOD_LCTRL, 1, true}, {KMOD_RCTRL, 0, false}};
    for (const auto& [modifiers, repeat, isMuted] : presses) {
        Send({.key = {.type = SDL_KEYDOWN, .repeat = repeat, .keysym = {.sym = SDLK_m, .mod = modifiers}}});
        RunFrames(1);
        EXPECT_EQ(Engine::Get<Audio>().Mute, isMuted);
    }
}

TEST_F(Windows, SleepClipboardAndHardwareAreTheSystems)
{
    EXPECT_TRUE(SDL_IsScreenSaverEnabled());
    Engine::Get<Screen>().Sleep = ScreenSleep::Never;
    // The wish about sleep is passed on to SDL by the loop, not at once.
    RunFrames(1);
    EXPECT_FALSE(SDL_IsScreenSaverEnabled());

    SDL_SetClipboardText("ÄB12");
    EXPECT_EQ(Engine::Get<Clipboard>().Text(), "ÄB12");

    const Hardware hardware = Hardware::Read();
    EXPECT_GT(hardware.MemoryMegabytes, 0);
    EXPECT_THAT(hardware.GraphicsVersion, testing::StartsWith("OpenGL ES 3"));
}

using Screens = EngineTest;

TEST_F(Screens, TheSafeAreaFollowsSizeAndInsets)
{
    Screen& screen = Engine::Get<Screen>();
    int changes = 0;
    const Subscription listening = screen.Changed.Subscribe([&] { changes++; });
    screen.SetInsets({10, 20, 30, 40});
    screen.Resize(720, 1280);
    screen.Resize(720, 1280);
    // The rectangle holds edges rather than a size: 720 - 30 = 690 and 1280 - 40 = 1240.
    EXPECT_EQ(screen.SafeArea(), (Rect{10, 20, 690, 1240}));
    // One for the insets and one for the new size. The second Resize brings nothing new and isn't
    // announced.
    EXPECT_EQ(changes, 2);
}

TEST(PictureOptions, AreReadOrRefused)
{
    const LaunchOptions options = LaunchOptions::Parse(std::array{"--size", "720x1280", "--quality", "middle"});
    EXPECT_EQ(options.Size->Height, 1280);
    EXPECT_EQ(options.Quality, QualityLevel::Middle);
    // A lone number, a width of zero, a missing height, a third part and a width that is too
    // large.
    for (const char* size : {"720", "0x10", "10x", "1x2x3", "99999x10"})
        EXPECT_THROW(LaunchOptions::Parse(std::array{"--size", size}), ArgumentError) << size;
}

TEST(ForcedCrashDeathTest, EndsTheProcessWithAFatalSignal)
{
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    constexpr rlimit noCoreFile{};
    // The limit is set inside the statement so that it holds for the child alone, which then
    // leaves no core file behind.
    EXPECT_EXIT((setrlimit(RLIMIT_CORE, &noCoreFile), ForceCrash()), testing::KilledBySignal(SIGABRT), "crash was forced");
}

} // namespace
} // namespace Orbis

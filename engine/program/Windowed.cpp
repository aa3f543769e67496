#include "engine/program/Windowed.h"

#include "engine/graphics/Quality.h"
#include "engine/graphics/Renderer.h"
#include "engine/host/Engine.h"
#include "engine/platform/Window.h"
#include "engine/sound/Audio.h"

#include <SDL2/SDL_events.h>

#include <chrono>
#include <thread>

namespace Orbis {

namespace {

constexpr TimeSpan LongestGameFrame = TimeSpan::FromSeconds(1.0 / 3);
constexpr int FrameCapWhilePaused = 10;

/// Keeps frames on a beat, and measures them.
class FramePacer {
public:
    /// Sleeps until the next frame is due, and gives the time since the last one began.
    TimeSpan AwaitFrame(int framesPerSecond)
    {
        // From when the last one was due, so that oversleeping doesn't add up; but late frames aren't made up for.
        Due = std::max(Due + std::chrono::nanoseconds(std::chrono::seconds(1)) / std::max(framesPerSecond, 1), Time::now());
        std::this_thread::sleep_until(Due);
        const Time::time_point now = Time::now();
        return TimeSpan::FromSeconds(std::chrono::duration<double>(now - std::exchange(Began, now)).count());
    }

private:
    using Time = std::chrono::steady_clock;

    Time::time_point Began = Time::now();
    Time::time_point Due = Began;
};

/// A phone has keys for its sound; a window has Ctrl+M.
void FollowMuteKey(const SDL_Event& event)
{
    if (event.type != SDL_KEYDOWN || event.key.repeat || event.key.keysym.sym != SDLK_m || !(event.key.keysym.mod & KMOD_CTRL))
        return;
    Audio& audio = Engine::Get<Audio>();
    audio.Mute = !audio.Mute;
}

} // namespace

void RunWindowUntil(const std::function<bool()>& condition)
{
    Engine& engine = Engine::Current();
    Window& window = Engine::Get<Window>();
    Engine::Get<Renderer>(); // also a window with nothing in it is cleared and shown
    const Subscription closing = window.CloseAsked.Subscribe([&] { engine.RequestQuit(); });
    const Subscription pausing = window.MinimisedChanged.Subscribe([&](bool isMinimised) { engine.SetPaused(isMinimised); });
    const Subscription muting = window.EventArrived.Subscribe(&FollowMuteKey);
    FramePacer pacer;
    while (!engine.IsQuitRequested() && !condition()) {
        const TimeSpan elapsed = pacer.AwaitFrame(engine.IsPaused() ? FrameCapWhilePaused : Engine::Get<Quality>().FrameCap);
        window.Poll();
        engine.Clock.LongestGameFrame = engine.IsPaused() ? TimeSpan() : LongestGameFrame;
        engine.Clock.SetDate(DateTime::SystemNow() - elapsed); // the frames' own time misses what passes while the machine sleeps
        engine.Step(elapsed);
    }
}

} // namespace Orbis

#pragma once
#include "engine/base/Maths.h"
#include "engine/host/System.h"
#include "engine/objects/Event.h"

#include <chrono>
#include <string>

union SDL_Event;
struct SDL_Window;

namespace Orbis {

/// The window and its graphics context: `Engine::Get<Window>()`. Until one of them is opened the engine is headless, and
/// all drawing is skipped. A context that is lost is made again; what was on the device comes back by itself.
class Window final : public System {
public:
    ~Window() override;

    /// A window of the screen's size. Throws an Error that says in one sentence what is missing.
    void Open(const std::string& title);
    /// Before its first picture: fills the desktop where it would reach beyond that.
    void FitDesktop();
    /// A context alone, for pictures where there is no display.
    void OpenUnseen();

    bool IsShown() const { return IsOpen && !IsUnseen; }
    bool IsMinimised() const { return Minimised; }
    bool HasContext() const { return Context != nullptr; }
    /// Whether the device has been reset since the last Poll, so that what was drawn or read meanwhile is worthless.
    bool IsContextSpoilt();

    bool IsFullScreen() const;
    void SetFullScreen(bool isFull);

    /// Before the others, also from being minimised.
    void Raise();

    /// Events count in points, the screen in pixels.
    float PixelsPerPoint() const { return Density; }

    /// For the host, before each frame: hands on what has happened, and looks after screen and context.
    void Poll();
    /// Shows what was drawn; if the processor draws it, with the next Poll, so that nobody has to wait for that.
    void Present();
    /// Until the device has drawn all it was given, for measuring.
    void WaitForDevice();

    /// Every event but the keys for full screen.
    Event<const SDL_Event&> EventArrived;
    Event<bool> MinimisedChanged;
    Event<> CloseAsked;

private:
    void Create(const std::string& title);
    bool IsAttemptDue();
    bool CreateContext();
    void DropContext();
    void WatchContext();
    void Follow(const SDL_Event& event);
    void MeasureScreen();
    void SetMinimised(bool isMinimised);
    void Show();

    SDL_Window* Handle = nullptr;
    void* Context = nullptr;
    unsigned (*ResetStatus)() = nullptr;
    std::chrono::steady_clock::time_point NextAttempt;
    float Density = 1;
    bool IsOpen = false;
    bool WasReset = false;
    bool IsUnseen = false;
    bool Minimised = false;
    bool WasMaximised = false; // before it became full screen
    bool DrawsInSoftware = false;
    bool IsShowDue = false;
};

} // namespace Orbis

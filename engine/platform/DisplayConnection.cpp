#include "engine/platform/DisplayConnection.h"

#include "engine/assets/StoredSettings.h"
#include "engine/base/Console.h"
#include "engine/host/Engine.h"

#include <SDL2/SDL_syswm.h>
#include <fmt/format.h>

#include <csignal>
#include <cstdlib>
#include <poll.h>
#include <string_view>
#include <unistd.h>
#include <utility>
#include <wayland-client-core.h>

namespace Orbis::DisplayConnection {

static Display* Beside = nullptr; // the witness's own connection
static int Line = -1;             // and its socket, for a signal's handler
static struct sigaction Former;   // what answered to a crash before

/// May be called in a signal's handler.
[[noreturn]] static void TellAndEnd()
{
    constexpr std::string_view sentence = "The display is gone, so the game has ended.\n";
    [[maybe_unused]] const ssize_t written = write(STDERR_FILENO, sentence.data(), sentence.size());
    std::_Exit(1);
}

/// Without destructors: the graphics driver may be in mid-call, and would wait for the display for ever.
[[noreturn]] static void EndProgram()
{
    if (Engine::Exists() && Engine::Current().IsMainThread())
        Guard([] { StoredSettings::Current().SaveNow(); });
    TellAndEnd();
}

/// The usual answer ends the program, be it only that somebody asked for the clipboard and was gone before the text came.
static int OnRefusal(Display* display, XErrorEvent* refusal)
{
    char reason[100];
    XGetErrorText(display, refusal->error_code, reason, sizeof reason);
    Console::Warning(fmt::format("The display refused request {}.{}: {}", refusal->request_code, refusal->minor_code, reason));
    return 0;
}

void Watch()
{
    XSetIOErrorHandler([](Display*) -> int { EndProgram(); });
    XSetErrorHandler(&OnRefusal);
    std::signal(SIGPIPE, [](int) {}); // programs that we start would inherit SIG_IGN
}

static void OnCrash(int signal)
{
    constexpr int patience = 200; // a dying server hangs up on one after the other
    pollfd line{.fd = Line, .events = 0, .revents = 0};
    if (poll(&line, 1, patience) > 0)
        TellAndEnd();
    std::signal(signal, SIG_DFL);
    std::raise(signal);
}

Witness::Witness()
{
    Beside = XOpenDisplay(nullptr);
    if (!Beside)
        return;
    Line = ConnectionNumber(Beside);
    struct sigaction action{};
    action.sa_handler = OnCrash;
    sigaction(SIGSEGV, &action, &Former);
}

Witness::~Witness()
{
    if (!Beside)
        return;
    sigaction(SIGSEGV, &Former, nullptr);
    Line = -1;
    XCloseDisplay(std::exchange(Beside, nullptr));
}

void EndIfBroken(SDL_Window& window)
{
    SDL_SysWMinfo system{};
    SDL_VERSION(&system.version);
    if (SDL_GetWindowWMInfo(&window, &system) && system.subsystem == SDL_SYSWM_WAYLAND
        && wl_display_get_error(system.info.wl.display) != 0)
        EndProgram();
}

} // namespace Orbis::DisplayConnection

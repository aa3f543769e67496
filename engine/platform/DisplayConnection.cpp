#include "engine/platform/DisplayConnection.h"

#include "engine/assets/StoredSettings.h"
#include "engine/base/Console.h"
#include "engine/host/Engine.h"

#include <SDL2/SDL_syswm.h>

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <wayland-client-core.h>

namespace Orbis::DisplayConnection {

/// Without destructors: the graphics driver may be in mid-call, and would wait for the display for ever.
[[noreturn]] static void EndProgram()
{
    if (Engine::Exists() && Engine::Current().IsMainThread())
        Guard([] { StoredSettings::Current().SaveNow(); });
    std::fputs("The display is gone, so the game has ended.\n", stderr);
    std::_Exit(1);
}

void Watch()
{
    XSetIOErrorHandler([](Display*) -> int { EndProgram(); });
    std::signal(SIGPIPE, [](int) {}); // programs that we start would inherit SIG_IGN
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

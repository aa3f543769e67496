#include "engine/platform/DisplayConnection.h"

#include <SDL2/SDL_syswm.h>
#include <X11/Xlibint.h>

#include <csignal>
#include <dlfcn.h>
#include <poll.h>
#include <wayland-client-core.h>
#undef min
#undef max
#undef Data

namespace {

bool HasFailed(const Display& display)
{
    return display.flags & XlibDisplayIOError;
}

int DiscardRequests(Display* display)
{
    display->bufptr = display->buffer;
    display->bufmax = display->buffer + BUFSIZE;
    return 0;
}

/// In place of exit. Xlib goes on collecting requests that it can't send, and crashes on the first that doesn't fit.
void CarryOn(Display* display, void*)
{
    DiscardRequests(display);
    display->synchandler = &DiscardRequests; // runs after each request
}

template <class Function>
Function* XlibsOwn(const char* name)
{
    return reinterpret_cast<Function*>(dlsym(RTLD_NEXT, name));
}

} // namespace

// These take the place of Xlib's own for the whole program, as SDL and the driver offer no way in.

/// What follows a failure is set for each connection, and SDL has a second one that it shows to nobody.
extern "C" Display* XOpenDisplay(const char* name)
{
    static const auto open = XlibsOwn<decltype(XOpenDisplay)>("XOpenDisplay");
    Display* const display = open(name);
    if (display)
        XSetIOErrorExitHandler(display, &CarryOn, nullptr);
    return display;
}

/// SDL waits with this until a window is shown or hidden. Xlib's own would wait for ever on a failed connection.
extern "C" int XIfEvent(Display* display, XEvent* event, Bool (*matches)(Display*, XEvent*, XPointer), XPointer argument)
{
    constexpr int milliseconds = 10; // the driver reads from the same socket, and may take what was to wake us
    pollfd socket{.fd = ConnectionNumber(display), .events = POLLIN};
    while (!XCheckIfEvent(display, event, matches, argument) && !HasFailed(*display))
        poll(&socket, 1, milliseconds);
    return 0;
}

/// The driver that draws in software asks in each frame, and takes whatever stands in the variables for the window's size.
extern "C" Status XGetGeometry(Display* display, Drawable drawable, Window* root, int* x, int* y, unsigned* width,
    unsigned* height, unsigned* border, unsigned* depth)
{
    static const auto ask = XlibsOwn<decltype(XGetGeometry)>("XGetGeometry");
    *width = *height = 1;
    return ask(display, drawable, root, x, y, width, height, border, depth);
}

namespace Orbis {

void DisplayConnection::Protect()
{
    // The usual handlers end the program too. The driver makes up errors of its own when it gets no answer.
    XSetIOErrorHandler([](Display*) { return 0; });
    static const XErrorHandler usual
        = XSetErrorHandler([](Display* display, XErrorEvent* error) { return HasFailed(*display) ? 0 : usual(display, error); });
    std::signal(SIGPIPE, [](int) {}); // programs that we start would inherit SIG_IGN
}

bool DisplayConnection::IsBroken(SDL_Window& window)
{
    SDL_SysWMinfo system{};
    SDL_VERSION(&system.version);
    if (!SDL_GetWindowWMInfo(&window, &system))
        return false;
    if (system.subsystem == SDL_SYSWM_WAYLAND)
        return wl_display_get_error(system.info.wl.display) != 0;
    if (system.subsystem != SDL_SYSWM_X11)
        return false;
    XPending(system.info.x11.display); // Xlib only finds out by reading
    return HasFailed(*system.info.x11.display);
}

} // namespace Orbis

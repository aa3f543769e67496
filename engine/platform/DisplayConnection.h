#pragma once

struct SDL_Window;

/// The line to the display server, which SDL takes to last for ever. When it breaks, the program ends at once with one sentence.
/// That damages nothing, as files are only ever replaced whole. Private to the window.
namespace Orbis::DisplayConnection {

/// Before the video starts.
void Watch();

/// For as long as the driver is being set up. It asks the server by ways of its own, and crashes over an answer that never comes:
/// then a connection that hung up beside it tells a lost display from a real fault.
class Witness {
public:
    Witness();
    ~Witness();
    Witness(const Witness&) = delete;
    Witness& operator=(const Witness&) = delete;
};

/// For a request to quit, which is how SDL tells of a lost Wayland display.
void EndIfBroken(SDL_Window& window);

} // namespace Orbis::DisplayConnection

#pragma once

struct SDL_Window;

/// The line to the display server, which SDL takes to last for ever. When it breaks, the program ends at once with one sentence.
/// That damages nothing, as files are only ever replaced whole. Private to the window.
namespace Orbis::DisplayConnection {

/// Before the video starts.
void Watch();

/// For a request to quit, which is how SDL tells of a lost Wayland display.
void EndIfBroken(SDL_Window& window);

} // namespace Orbis::DisplayConnection

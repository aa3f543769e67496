#pragma once

struct SDL_Window;

namespace Orbis {

/// The line to the display server, which SDL takes to last for ever. Private to the window.
class DisplayConnection {
public:
    /// Before the video starts: from now on a line that breaks doesn't end the program.
    static void Protect();

    /// Once it is, nothing reaches the display any more: close the window, stop the video and start it again.
    static bool IsBroken(SDL_Window& window);
};

} // namespace Orbis

#pragma once
#include <functional>

namespace Orbis {

/// Drives the running engine in real time, at no more frames than the quality allows, until the condition holds, the
/// player closes the window or the game asks to quit. The window must be open.
/// While it is minimised or its display is gone the engine is paused: game time stands still and nothing is drawn, but saving
/// and the network go on.
void RunWindowUntil(const std::function<bool()>& condition);

} // namespace Orbis

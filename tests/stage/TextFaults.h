#pragma once
#include <string>
#include <vector>

namespace Orbis {

class Canvas;

/// What a reader would trip over in the texts that the canvas shows now, a line for each: letters that are missing or lie
/// outside the screen or their plate, torn words, letters too small to read, and texts that stand on each other.
std::vector<std::string> FindTextFaults(const Canvas& canvas);

} // namespace Orbis

/*
 * Collects received pieces in one buffer and hands out the frames between the end marks. A caller
 * appends, then calls `Next` until it gives nothing; a frame cut short waits in the buffer for the
 * next `Append`.
 */
#include "realtime/protocol/HubFrameSplitter.h"

#include "realtime/protocol/HubFrame.h"

#include <utility>

namespace Kwex::Realtime {

HubFrameSplitter::HubFrameSplitter(std::size_t longestFrame) : LongestFrame(longestFrame) {}

bool HubFrameSplitter::Append(std::string_view received)
{
    Buffer.erase(0, std::exchange(Taken, 0));
    // The limit applies to what follows the last end mark. Without a mark `rfind` gives npos, and
    // npos + 1 is 0, so the whole buffer counts.
    Buffer += received;
    // Searching backwards is slow, and a short buffer needs none.
    return Buffer.size() <= LongestFrame || Buffer.size() - (Buffer.rfind(HubFrameEnd) + 1) <= LongestFrame;
}

std::optional<std::string_view> HubFrameSplitter::Next()
{
    const std::size_t end = Buffer.find(HubFrameEnd, Taken);
    if (end == std::string::npos)
        return std::nullopt;
    const std::string_view frame = std::string_view(Buffer).substr(Taken, end - Taken);
    Taken = end + 1;
    return frame;
}

} // namespace Kwex::Realtime

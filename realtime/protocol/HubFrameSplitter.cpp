#include "realtime/protocol/HubFrameSplitter.h"

#include "realtime/protocol/HubFrame.h"

namespace Kwex::Realtime {

HubFrameSplitter::HubFrameSplitter(std::size_t longestFrame) : LongestFrame(longestFrame) {}

bool HubFrameSplitter::Append(std::string_view received)
{
    const std::size_t lastEnd = received.rfind(HubFrameEnd);
    Unfinished = lastEnd == std::string_view::npos ? Unfinished + received.size() : received.size() - lastEnd - 1;
    if (Unfinished > LongestFrame)
        return false;
    Buffer.erase(0, Taken);
    Taken = 0;
    Buffer += received;
    return true;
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

/*
 * Builds the readable lines of a packet's trace. Fields are appended as they come, while the
 * length, known last when writing, is put in front.
 */
#include "realtime/protocol/DebugPacket.h"

#include <fmt/ranges.h>

namespace Kwex::Realtime {

void DebugPacket::DebugAdd(std::string_view tipo, std::string_view value)
{
    DebugBuffer.push_back(fmt::format("{}: {}", tipo, value));
}

void DebugPacket::DebugAdd(ByteView value)
{
    DebugAdd("bytes", fmt::format("{:02X}", fmt::join(value, " ")));
}

void DebugPacket::DebugSetLength(std::size_t length)
{
    constexpr std::string_view Title = "ushort PacketLength: ";
    // The new first line is inserted empty and filled below, so that inserting and replacing share
    // one assignment.
    if (DebugBuffer.empty() || !DebugBuffer.front().starts_with(Title)) // a packet that is sent again has its line
        DebugBuffer.emplace(DebugBuffer.begin());
    DebugBuffer.front() = fmt::format("{}{}", Title, length);
}

} // namespace Kwex::Realtime

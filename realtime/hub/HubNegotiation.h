#pragma once
#include <string>
#include <string_view>

namespace Kwex::Realtime {

/// What the server answers before a WebSocket may be opened.
struct HubNegotiation {
    /// Throws HubError where the server refuses or offers no WebSocket, and FormatError where the answer is broken.
    static HubNegotiation Read(std::string_view json);

    std::string ConnectionId;
    std::string Query; // "?id=..." for the WebSocket. A secret: never log it
};

} // namespace Kwex::Realtime

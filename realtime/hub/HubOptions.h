#pragma once
#include "engine/base/TimeSpan.h"

#include <string>
#include <utility>
#include <vector>

namespace Kwex::Realtime {

/// Where the hub is, and how patient the connection is with it.
struct HubOptions {
    std::string Url; // "https://host[:port]/path"
    std::vector<std::pair<std::string, std::string>> Headers;
    std::string TrustedAuthority; // a PEM file besides the system's authorities, or empty

    /// From the first packet to the answered handshake, on the engine's clock.
    Orbis::TimeSpan ConnectTimeout = Orbis::TimeSpan::FromSeconds(15);

    // These two pass as the server's time does, not on the engine's clock: pings go out while no frame runs, and a headless
    // run that skips an hour keeps its connection.
    Orbis::TimeSpan KeepAliveInterval = Orbis::TimeSpan::FromSeconds(15);
    Orbis::TimeSpan ServerTimeout = Orbis::TimeSpan::FromSeconds(30);
};

} // namespace Kwex::Realtime

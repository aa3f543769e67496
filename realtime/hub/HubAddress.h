#pragma once
#include <string>
#include <string_view>

namespace Kwex::Realtime {

/// The parts of an https address.
struct HubAddress {
    /// Throws FormatError for another scheme, or without a host.
    static HubAddress Parse(std::string_view url);

    std::string ToString() const { return "https://" + Authority() + Path; }

    /// Host and port, as the Host header has them.
    std::string Authority() const;

    std::string Host; // an IPv6 address without its brackets
    std::string Port = "443";
    std::string Path; // empty, or from its first slash on; without a slash at the end
};

} // namespace Kwex::Realtime

/*
 * Splits an https address into host, port and path by searching the text, and joins host and port
 * again for IPv4, names and IPv6 alike.
 */
#include "realtime/hub/HubAddress.h"

#include "engine/base/Errors.h"

namespace Kwex::Realtime {

HubAddress HubAddress::Parse(std::string_view url)
{
    constexpr std::string_view Scheme = "https://";
    if (!url.starts_with(Scheme))
        throw Orbis::FormatError("The hub's address must begin with https://.");
    url.remove_prefix(Scheme.size());
    while (url.ends_with('/'))
        url.remove_suffix(1);

    HubAddress address;
    std::string_view host = url.substr(0, url.find('/'));
    address.Path = url.substr(host.size());
    // A closing bracket at the end means that the last colon belongs to an IPv6 address.
    // "[::1]:8443" is split into "[::1]" and "8443", while "[::1]" keeps the default port.
    if (const std::size_t colon = host.rfind(':'); colon != std::string_view::npos && !host.ends_with(']')) {
        address.Port = host.substr(colon + 1);
        host = host.substr(0, colon);
    }
    if (host.starts_with('[') && host.ends_with(']'))
        host = host.substr(1, host.size() - 2);
    if (host.empty())
        throw Orbis::FormatError("The hub's address has no host.");
    address.Host = host;
    return address;
}

std::string HubAddress::Authority() const
{
    const bool isVersion6 = Host.find(':') != std::string::npos;
    return (isVersion6 ? '[' + Host + ']' : Host) + ':' + Port;
}

} // namespace Kwex::Realtime

#pragma once

#include <cstdint>

namespace Kwex::Backend {

struct UdpAddress {
    std::uint32_t Host = 0; ///< IPv4.
    std::uint16_t Port = 0;

    bool operator==(const UdpAddress&) const = default;
};

} // namespace Kwex::Backend

#pragma once

#include "backend/match/RoundWriter.h"
#include "engine/base/Text.h"

#include <fmt/ranges.h>

namespace Kwex::Backend {

inline std::string ToHex(ByteView bytes)
{
    return fmt::format("{:02x}", fmt::join(bytes, " "));
}

/// Spaces are for the reader.
inline Payload FromHex(std::string_view text)
{
    const std::string digits = Orbis::ReplaceAll(text, " ", "");
    Payload bytes;
    for (std::size_t place = 0; place < digits.size(); place += 2)
        bytes.push_back(static_cast<std::uint8_t>(std::stoi(digits.substr(place, 2), nullptr, 16)));
    return bytes;
}

/// With the length in front.
inline Payload Framed(std::string_view hex)
{
    Payload bytes = FromHex(hex);
    const std::size_t length = bytes.size() + 2;
    bytes.insert(bytes.begin(), {static_cast<std::uint8_t>(length), static_cast<std::uint8_t>(length >> 8)});
    return bytes;
}

/// Position, velocity, heading, animation flags, effect flags, the client's version, two spare bytes.
inline constexpr std::string_view SomeMovement = "a1a2a3a4a5a6 b1b2b3 c1 d1d2 e1e2e3e4e5e6e7e8 63 0000";

} // namespace Kwex::Backend

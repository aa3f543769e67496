#pragma once
#include <cstdint>
#include <type_traits>

namespace Kwex::Tamber {

/// A number for a text that is the same on every run and device, so stored data may hold it. It goes over UTF-16 units up to
/// the first zero; in an ASCII text each byte is one.
template <class Unit>
constexpr std::int32_t StableHash(const Unit* text)
{
    std::uint32_t even = 5381;
    std::uint32_t odd = 5381;
    while (*text) {
        even = (even * 33) ^ static_cast<std::make_unsigned_t<Unit>>(*text++);
        if (*text)
            odd = (odd * 33) ^ static_cast<std::make_unsigned_t<Unit>>(*text++);
    }
    return static_cast<std::int32_t>(even + odd * 1566083941u);
}

} // namespace Kwex::Tamber

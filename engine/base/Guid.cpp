#include "engine/base/Guid.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>

#include <charconv>
#include <unistd.h>

namespace Orbis {

static constexpr std::size_t Hyphens[] = {8, 13, 18, 23};

Guid Guid::New()
{
    Guid guid;
    if (getentropy(guid.Bytes.data(), guid.Bytes.size()) != 0)
        throw InvalidOperationError("The machine gives no random bytes.");
    guid.Bytes[6] = (guid.Bytes[6] & 0x0F) | 0x40; // version 4: random
    guid.Bytes[8] = (guid.Bytes[8] & 0x3F) | 0x80;
    return guid;
}

std::optional<Guid> Guid::Parse(std::string_view text)
{
    const bool hasHyphens = text.size() == 36;
    if (!hasHyphens && text.size() != 32)
        return std::nullopt;
    Guid guid;
    std::size_t place = 0;
    for (std::uint8_t& byte : guid.Bytes) {
        if (hasHyphens && std::ranges::count(Hyphens, place) && text[place++] != '-')
            return std::nullopt;
        const char* const digits = text.data() + place;
        if (std::from_chars(digits, digits + 2, byte, 16).ptr != digits + 2)
            return std::nullopt;
        place += 2;
    }
    return guid;
}

std::string Guid::ToString() const
{
    std::string text = ToDigits();
    for (const std::size_t place : Hyphens)
        text.insert(place, 1, '-');
    return text;
}

std::string Guid::ToDigits() const
{
    return fmt::format("{:02x}", fmt::join(Bytes, ""));
}

} // namespace Orbis

#include "engine/base/Guid.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>

#include <charconv>
#include <unistd.h>

namespace Orbis {

static constexpr std::size_t Hyphens[] = {8, 13, 18, 23};

/// -1 for what is no hexadecimal digit. A table, as no processor can predict whether a random digit is a letter.
static constexpr auto DigitValues = [] {
    std::array<std::int8_t, 256> values{};
    values.fill(-1);
    for (std::int8_t value = 0; value < 16; value++)
        values["0123456789abcdef"[value]] = values["0123456789ABCDEF"[value]] = value;
    return values;
}();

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
    for (const std::size_t hyphen : Hyphens)
        if (hasHyphens && text[hyphen] != '-')
            return std::nullopt;
    for (std::uint8_t& byte : guid.Bytes) {
        place += hasHyphens && text[place] == '-' ? 1 : 0;
        if (place + 2 > text.size())
            return std::nullopt;
        const int high = DigitValues[static_cast<unsigned char>(text[place++])];
        const int low = DigitValues[static_cast<unsigned char>(text[place++])];
        if ((high | low) < 0)
            return std::nullopt;
        byte = static_cast<std::uint8_t>(high * 16 + low);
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

/*
 * Makes, reads and writes identifiers of 128 bits, whose bytes stand in the order of their digits.
 * Parse takes 32 digits, or 36 characters with hyphens, in upper or lower case; ToString puts
 * hyphens into what ToDigits gives, in lower case.
 */
#include "engine/base/Guid.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>

#include <algorithm>
#include <unistd.h>

namespace Orbis {

// In rising order, as ToString inserts at each in turn: every place counts the hyphens before it,
// so 13 is 8 + 1 + 4.
static constexpr std::size_t Hyphens[] = {8, 13, 18, 23};
static constexpr std::size_t PlacesAmongHyphens[] = {0, 2, 4, 6, 9, 11, 14, 16, 19, 21, 24, 26, 28, 30, 32, 34};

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
    // The top two bits become 10, the standard variant, so the 17th digit is 8, 9, a or b.
    guid.Bytes[8] = (guid.Bytes[8] & 0x3F) | 0x80;
    return guid;
}

std::optional<Guid> Guid::Parse(std::string_view text)
{
    const bool hasHyphens = text.size() == 36;
    if (hasHyphens ? std::ranges::any_of(Hyphens, [&](std::size_t place) { return text[place] != '-'; }) : text.size() != 32)
        return std::nullopt;
    Guid guid;
    int allDigits = 0;
    for (std::size_t i = 0; i < guid.Bytes.size(); i++) {
        const std::size_t place = hasHyphens ? PlacesAmongHyphens[i] : 2 * i;
        const int high = DigitValues[static_cast<unsigned char>(text[place])];
        const int low = DigitValues[static_cast<unsigned char>(text[place + 1])];
        // A -1 has all bits set, and no later digit clears them, so one test after the loop finds
        // a bad digit anywhere: "4g" gives 4 | -1 = -1.
        allDigits |= high | low;
        guid.Bytes[i] = static_cast<std::uint8_t>(high * 16 + low);
    }
    return allDigits >= 0 ? std::optional(guid) : std::nullopt;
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

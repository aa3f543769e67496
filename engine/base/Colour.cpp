/*
 * Reads colours from text and writes them back as eight hex digits. Parse tries a trailing
 * opacity, then digits, then the three fixed names, and asks the palette last, so a palette can't
 * redefine "white", "black" or "clear".
 */
#include "engine/base/Colour.h"

#include "engine/base/Text.h"

#include <fmt/format.h>

#include <utility>

namespace Orbis {

static Colour::Palette& CurrentPalette()
{
    static Colour::Palette palette;
    return palette;
}

static std::optional<Colour> ParseDigits(std::string_view digits)
{
    std::uint32_t number = 0;
    const char* const end = digits.data() + digits.size();
    if ((digits.size() != 6 && digits.size() != 8) || std::from_chars(digits.data(), end, number, 16).ptr != end)
        return std::nullopt;
    // With eight digits the lowest byte is the opacity: 11223380 gives the colour 112233 and 128 /
    // 255, about 0.5.
    return digits.size() == 6 ? Colour::FromHex(number) : Colour::FromHex(number >> 8, float(number & 255) / 255);
}

std::optional<Colour> Colour::Parse(std::string_view text)
{
    if (const std::size_t space = text.find(' '); space != text.npos) {
        // The part before the space is parsed as a colour of its own, so the number replaces even
        // an opacity written in digits.
        const auto colour = Parse(text.substr(0, space));
        const auto alpha = ParseNumber<float>(text.substr(space + 1));
        return colour && alpha ? std::optional(colour->WithAlpha(*alpha)) : std::nullopt;
    }
    if (text.starts_with('#'))
        return ParseDigits(text.substr(1));
    if (text == "white" || text == "black" || text == "clear")
        return text == "white" ? White() : text == "black" ? Black() : Clear();
    return CurrentPalette() ? CurrentPalette()(text) : std::nullopt;
}

Colour::Palette Colour::SetPalette(Palette palette)
{
    return std::exchange(CurrentPalette(), std::move(palette));
}

std::string Colour::ToString() const
{
    const glm::u8vec4 bytes = ToBytes();
    return fmt::format("#{:02X}{:02X}{:02X}{:02X}", bytes.r, bytes.g, bytes.b, bytes.a);
}

} // namespace Orbis

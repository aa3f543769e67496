/*
 * Fills numbered places in a text. CompositeFormat walks from brace to brace, cutting off what it
 * has handled, and Filled works out a single place. Arguments go straight to the result, so braces
 * inside them are not read as places.
 */
#include "framework/utilities/CompositeFormat.h"

#include "engine/base/Errors.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

static std::string Filled(std::string_view place, std::span<const std::string> arguments)
{
    // For "1,-5:N2" the colon and what follows go first, then the comma leaves index 1 and width
    // -5.
    const std::vector<std::string_view> parts = Split(place.substr(0, place.find(':')), ',');
    const auto index = ParseNumber<std::size_t>(Trim(parts.at(0)));
    const auto width = parts.size() == 2 ? ParseNumber<std::int16_t>(Trim(parts[1])) : 0;
    if (!index || *index >= arguments.size() || !width || parts.size() > 2)
        throw FormatError(fmt::format("The text's place {{{}}} names none of its {} arguments.", place, arguments.size()));
    const std::string& argument = arguments[*index];
    // Width is a minimum: "abc" in width 5 gets two spaces, while a longer argument is never cut.
    // Length counts UTF-16 units, not bytes.
    const int missing = std::abs(*width) - static_cast<int>(Utf16Length(argument));
    const std::string padding(static_cast<std::size_t>(std::max(missing, 0)), ' ');
    return *width < 0 ? argument + padding : padding + argument;
}

std::string CompositeFormat(std::string_view text, std::span<const std::string> arguments)
{
    std::string result;
    for (std::size_t brace = text.find_first_of("{}"); brace != text.npos; brace = text.find_first_of("{}")) {
        result += text.substr(0, brace);
        text.remove_prefix(brace);
        const std::size_t end = text.find('}');
        // Tested before places, so "{{0}}" comes out as "{0}".
        if (text.starts_with("{{") || text.starts_with("}}")) {
            result += text[0];
            text.remove_prefix(2);
        } else if (end == 0 || end == text.npos) {
            throw FormatError("The text holds a stray brace: write it twice.");
        } else {
            result += Filled(text.substr(1, end - 1), arguments);
            text.remove_prefix(end + 1);
        }
    }
    return result.append(text);
}

} // namespace Kwex::Tamber

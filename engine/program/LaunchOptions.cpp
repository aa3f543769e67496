/*
 * Turns the command line into a LaunchOptions record. The descriptions tie each option's spelling
 * to a member, and Parse finds an argument's member by that spelling and writes through it, so the
 * parsing loop knows no option by name except for the range check at its end. A game's own options
 * go the same way into a record of its own.
 */
#include "engine/program/LaunchOptions.h"

#include "engine/base/Authored.h"
#include "engine/base/Text.h"
#include "engine/graphics/Picture.h"

#include <fmt/format.h>

namespace Orbis {

static ScreenSize ReadScreenSize(const Authored& text)
{
    const std::vector<std::string_view> sides = Split(text.Text(), 'x');
    // Other than two parts, or a part that is no whole number, gives 0, which the check below
    // refuses: "1280x720" gives 1280 and 720, "1280" gives 0 for both.
    const auto side = [&](std::size_t index) { return sides.size() == 2 ? ParseNumber<int>(sides[index]).value_or(0) : 0; };
    if (std::min(side(0), side(1)) < 1 || std::max(side(0), side(1)) > Picture::LongestSide)
        text.Fail("a size such as 1280x720");
    return {side(0), side(1)};
}

void ScreenSize::Describe(TypeBuilder<ScreenSize>& type)
{
    type.Name("Orbis.ScreenSize");
    type.ShortForm(&ReadScreenSize);
}

void LaunchOptions::Describe(TypeBuilder<LaunchOptions>& type)
{
    type.Name("Orbis.LaunchOptions");
    type.Member("--headless", &LaunchOptions::Headless);
    type.Member("--scene", &LaunchOptions::Scene);
    type.Member("--until", &LaunchOptions::Until);
    type.Member("--after", &LaunchOptions::After);
    type.Member("--folder", &LaunchOptions::Folder);
    type.Member("--link", &LaunchOptions::Link);
    type.Member("--language", &LaunchOptions::Language);
    type.Member("--still", &LaunchOptions::Still);
    type.Member("--inspect", &LaunchOptions::Inspect);
    type.Member("--verbose", &LaunchOptions::Verbose);
    type.Member("--picture", &LaunchOptions::Picture);
    type.Member("--size", &LaunchOptions::Size);
    type.Member("--quality", &LaunchOptions::Quality);
}

static void ReadValue(const TypeMember& option, std::string_view word, void* value)
{
    const Type& type = option.ValueType();
    // A text option keeps its word as text even if it looks like a number: "--scene 12" asks for a
    // scene called 12, while "--after 12" needs the number.
    const bool isNumber = type.Kind != TypeKind::Text && ParseNumber<double>(word);
    try {
        ReadAuthored(Authored::Wrap({.Type = isNumber ? Json::Kind::Number : Json::Kind::Text, .Text = std::string(word)}, ""),
            type, value);
    } catch (const DataError&) {
        throw ArgumentError(fmt::format("\"{}\" is no value for {}; ./play --help shows what it takes.", word, option.Name));
    }
}

LaunchOptions LaunchOptions::Parse(std::span<const char* const> arguments, OwnOptions own)
{
    LaunchOptions options;
    for (std::size_t i = 0; i < arguments.size(); i++) {
        // The game's options are searched first, so one with the same name as an engine option
        // takes its place.
        const TypeMember* const ownOption = own.Description ? own.Description->FindMember(arguments[i]) : nullptr;
        const TypeMember* const option = ownOption ? ownOption : TypeOf<LaunchOptions>().FindMember(arguments[i]);
        // Must follow the same choice as the option, since a member can only be found in the
        // record it was described for.
        void* const record = ownOption ? own.Values : &options;
        if (!option)
            throw ArgumentError(fmt::format("There is no option {}; ./play --help lists them.", arguments[i]));
        // A switch takes no word after it. Any other option consumes the next one, unless that
        // starts with "--": "--scene --still" fails because --scene has no value.
        if (option->ValueType().Kind == TypeKind::Bool)
            *static_cast<bool*>(option->In(record)) = true;
        else if (++i < arguments.size() && !std::string_view(arguments[i]).starts_with("--"))
            ReadValue(*option, arguments[i], option->In(record));
        else
            throw ArgumentError(fmt::format("{} needs a value; ./play --help shows which.", option->Name));
    }
    // Written as a negation so that NaN is refused too, as it compares false with everything.
    if (options.After && !(*options.After >= 0))
        throw ArgumentError("--after takes a number of seconds from 0 up.");
    return options;
}

} // namespace Orbis

#include "backend/switches/Command.h"

#include "engine/base/Errors.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

#include <utility>

namespace Kwex::Backend {

Command::Command(std::string_view line) : Rest(Orbis::Trim(line)) {}

std::string Command::Word(std::string_view meaning)
{
    if (Rest.empty())
        throw Orbis::ArgumentError(fmt::format("Expected {}; \"help\" lists the switches.", meaning));
    std::string word = Rest.substr(0, Rest.find(' '));
    Rest = std::string(Orbis::Trim(std::string_view(Rest).substr(word.size())));
    return word;
}

int Command::Number(std::string_view meaning)
{
    const std::string word = Word(meaning);
    if (const auto number = Orbis::ParseNumber<int>(word); number && *number >= 0)
        return *number;
    throw Orbis::ArgumentError(fmt::format("Expected {} as a whole number from 0, found \"{}\".", meaning, word));
}

bool Command::Flag()
{
    if (Take("on"))
        return true;
    if (Take("off"))
        return false;
    throw Orbis::ArgumentError("Expected on or off.");
}

bool Command::Take(std::string_view word)
{
    const bool comes = std::string_view(Rest).substr(0, Rest.find(' ')) == word;
    if (comes)
        Word(word);
    return comes;
}

std::string Command::Remainder()
{
    return std::exchange(Rest, {});
}

} // namespace Kwex::Backend

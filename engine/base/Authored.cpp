/*
 * Wraps parsed JSON so that each value knows where it was written. An Authored leads to one value
 * in a tree and shares ownership of that whole tree, so a part can be kept after the rest is
 * dropped. The accessors check the kind of the value, and a mismatch goes to Fail, which throws
 * with file, line and column.
 */
#include "engine/base/Authored.h"

#include "engine/base/Errors.h"
#include "engine/base/Files.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

namespace Orbis {

Authored Authored::Read(const std::filesystem::path& file)
{
    return Parse(ReadFile(file), file.string());
}

Authored Authored::Parse(std::string_view text, std::string file)
{
    // Parsing needs the file name for its own messages, so the name is moved on only afterwards.
    Json value = Json::Parse(text, file);
    return Wrap(std::move(value), std::move(file));
}

Authored Authored::Wrap(Json value, std::string file)
{
    // The tree is moved to its final place first; references to its values hold from then on, as
    // it is const and no longer moves.
    const auto from = std::make_shared<const Source>(Source{std::move(file), std::move(value)});
    return {from, from->Root};
}

std::optional<Authored> Authored::Find(std::string_view name) const
{
    const Json* const found = Value->Find(name);
    return found ? std::optional(Authored(From, *found)) : std::nullopt;
}

Authored Authored::operator[](std::string_view name) const
{
    const Json* const found = Value->Find(name);
    if (!found)
        Fail(fmt::format("a member \"{}\"", name));
    return {From, *found};
}

Authored Authored::operator[](std::size_t index) const
{
    // Asking a list of two for index 2 reports that at least 3 items were expected.
    if (index >= Size())
        Fail(fmt::format("at least {} items", index + 1));
    return {From, Value->Items[index]};
}

std::vector<Authored> Authored::Items() const
{
    if (!IsList())
        Fail("a list");
    std::vector<Authored> items;
    for (const Json& item : Value->Items)
        items.push_back({From, item});
    return items;
}

std::vector<std::pair<std::string, Authored>> Authored::Members() const
{
    if (!IsObject())
        Fail("an object");
    std::vector<std::pair<std::string, Authored>> members;
    // Names and Items run side by side: the name at i belongs to the item at i.
    for (std::size_t i = 0; i < Size(); i++)
        members.emplace_back(Value->Names[i], (*this)[i]);
    return members;
}

float Authored::Number() const
{
    const auto number = ParseNumber<float>(Value->Text);
    // Both checks are needed: the quoted text "5" would parse as a number too, but isn't one.
    if (!IsNumber() || !number)
        Fail("a number");
    return *number;
}

int Authored::Integer() const
{
    const auto number = ParseNumber<int>(Value->Text);
    // 2.5 passes as a number but not as an int, so it fails here instead of being rounded.
    if (!IsNumber() || !number)
        Fail("a whole number");
    return *number;
}

const std::string& Authored::Text() const
{
    if (!IsText())
        Fail("a text");
    // The reference is good only while some Authored of this tree lives.
    return Value->Text;
}

bool Authored::Flag() const
{
    if (Value->Type != Json::Kind::Bool)
        Fail("true or false");
    return Value->Text == "true";
}

std::vector<float> Authored::Numbers() const
{
    // A lone number counts as a list of one: 2 gives {2}.
    if (!IsList())
        return {Number()};
    std::vector<float> numbers;
    for (const Authored& item : Items())
        numbers.push_back(item.Number());
    return numbers;
}

std::string Authored::Place() const
{
    return fmt::format("{}:{}:{}", From->File, Value->Line, Value->Column);
}

void Authored::Fail(std::string_view expected, std::string_view found) const
{
    // Must not return: callers use the value right after their check, as Number does with *number.
    throw DataError(fmt::format("{}: expected {}, found {}", Place(), expected, found.empty() ? Value->Described() : found));
}

} // namespace Orbis

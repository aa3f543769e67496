#include "backend/data/Described.h"

#include "engine/base/Errors.h"
#include "engine/base/Files.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

namespace Kwex::Backend {

using Kind = Orbis::Json::Kind;

std::string Words::In(const std::string& language) const
{
    const auto found = ByLanguage.find(ByLanguage.contains(language) ? language : "en");
    return found == ByLanguage.end() ? "" : found->second;
}

Reader::Reader(std::string source, std::vector<std::string>* unknown) : Source(std::move(source)), Unknown(unknown) {}

Orbis::Json Reader::ParseFile(const std::filesystem::path& file)
{
    return Orbis::Json::Parse(Orbis::ReadFile(file), file.string());
}

void Reader::Expect(const Orbis::Json& from, bool holds, std::string_view expected) const
{
    if (!holds)
        throw Orbis::DataError(
            fmt::format("{}:{}:{}: expected {}, found {}", Source, from.Line, from.Column, expected, from.Described()));
}

template <class T>
T Reader::Expect(const Orbis::Json& from, std::optional<T> parsed, std::string_view expected) const
{
    Expect(from, parsed.has_value(), expected);
    return *parsed;
}

void Reader::CheckOthers(const Orbis::Json& from, const std::vector<std::string>& known) const
{
    for (std::size_t index = 0; index < from.Names.size(); ++index) {
        if (Contains(known, from.Names[index]))
            continue;
        if (Unknown) {
            Unknown->push_back(from.Names[index]);
        } else {
            throw Orbis::DataError(fmt::format("{}:{}:{}: expected one of {}, found the member {}", Source,
                from.Items[index].Line, from.Items[index].Column, Orbis::Join(known, ", "), from.Names[index]));
        }
    }
}

void Reader::Read(const Orbis::Json& from, bool& into) const
{
    Expect(from, from.Type == Kind::Bool, "true or false");
    into = from.Text == "true";
}

void Reader::Read(const Orbis::Json& from, int& into) const
{
    into = Expect(from, Orbis::ParseNumber<int>(from.Text), "a whole number");
}

void Reader::Read(const Orbis::Json& from, double& into) const
{
    into = Expect(from, Orbis::ParseNumber<double>(from.Text), "a number");
}

void Reader::Read(const Orbis::Json& from, std::string& into) const
{
    Expect(from, from.Type == Kind::Text, "a text");
    into = from.Text;
}

void Reader::Read(const Orbis::Json& from, Guid& into) const
{
    into = Expect(from, Guid::Parse(from.Text), "a GUID");
}

void Reader::Read(const Orbis::Json& from, DateTime& into) const
{
    into = Expect(from, DateTime::Parse(from.Text), "a date such as \"2026-03-01T12:00:00Z\"");
}

void Reader::Read(const Orbis::Json& from, TimeSpan& into) const
{
    into = Expect(from, TimeSpan::Parse(from.Text), "a time span such as \"1.12:00:00\"");
}

void Reader::Read(const Orbis::Json& from, Words& into) const
{
    if (from.Type == Kind::Text)
        return Read(from, into.ByLanguage["en"]);
    Expect(from, from.Find("en") != nullptr, "a text, or texts by language with \"en\" among them");
    Read(from, into.ByLanguage);
}

void Reader::Read(const Orbis::Json& from, json::value& into) const
{
    switch (from.Type) {
    case Kind::Null:
        into = nullptr;
        break;
    case Kind::Bool:
    case Kind::Number:
        into = json::parse(from.Text);
        break;
    case Kind::Text:
        into = from.Text;
        break;
    case Kind::List:
        into = json::array();
        for (const Orbis::Json& item : from.Items)
            Read(item, into.as_array().emplace_back(nullptr));
        break;
    case Kind::Object:
        into = json::object();
        for (std::size_t index = 0; index < from.Items.size(); ++index)
            Read(from.Items[index], into.as_object()[from.Names[index]]);
        break;
    }
}

} // namespace Kwex::Backend

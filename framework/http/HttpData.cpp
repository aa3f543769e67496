/*
 * Collects the named fields and headers of a request and writes the fields out as one JSON object.
 * Names are checked before anything is added, so a refused call leaves the data as it was.
 */
#include "framework/http/HttpData.h"

#include "engine/base/Checked.h"
#include "engine/base/JsonText.h"

namespace Kwex::Tamber {

static void RefuseSecond(const auto& entries, std::string_view name)
{
    if (FindFirst(entries, [&](const auto& entry) { return entry.Name == name; }))
        throw ArgumentError(fmt::format("The request already holds \"{}\".", name));
}

HttpData& HttpData::AddJson(std::string_view name, std::string json)
{
    RefuseSecond(Fields, name);
    Fields.push_back({std::string(name), std::move(json)});
    return *this;
}

HttpData& HttpData::AddHeader(std::string_view name, std::string_view value)
{
    RefuseSecond(HeaderList, name);
    // A line break would start another header, and a colon would end the name early.
    if (name.find_first_of("\r\n:") != name.npos || value.find_first_of("\r\n") != value.npos)
        throw ArgumentError("A header is one name and one line.");
    HeaderList.push_back({std::string(name), std::string(value)});
    return *this;
}

HttpData& HttpData::RemoveField(std::string_view name)
{
    // A name that isn't there is no error. After removal the name can be added again.
    std::erase_if(Fields, [&](const Field& field) { return field.Name == name; });
    return *this;
}

HttpData& HttpData::RemoveHeader(std::string_view name)
{
    std::erase_if(HeaderList, [&](const HttpHeader& header) { return header.Name == name; });
    return *this;
}

std::string HttpData::AsJson() const
{
    std::string json = "{";
    for (const Field& field : Fields) {
        // Only the opening brace is there before the first field, so the comma starts with the
        // second. No fields give "{}".
        if (json.size() > 1)
            json += ',';
        AppendJsonText(json, field.Name);
        json += ':';
        json += field.Json;
    }
    return json + '}';
}

} // namespace Kwex::Tamber

#include "backend/api/Fields.h"

#include "engine/base/Text.h"

#include <fmt/format.h>

namespace Kwex::Backend {

template <class T>
static T Required(std::optional<T> value, std::string_view name, std::string_view form)
{
    if (!value)
        throw Refusal(fmt::format("The field \"{}\" is not {}.", name, form));
    return *value;
}

Fields::Fields(json::value members) : Members(std::move(members))
{
    if (!Members.is_object())
        throw Refusal("A JSON object was expected.");
}

Fields Fields::Parse(std::string_view text)
{
    json::error_code malformed;
    return Fields(json::parse(text, malformed));
}

std::string Fields::Text(std::string_view name) const
{
    const json::value& value = Get(name);
    return value.is_string() ? std::string(value.get_string()) : json::serialize(value);
}

int Fields::Number(std::string_view name) const
{
    return Required(Orbis::ParseNumber<int>(Text(name)), name, "a whole number");
}

bool Fields::Flag(std::string_view name) const
{
    const std::string text = Orbis::ToLowerAscii(Text(name));
    return Required(text == "true" || text == "false" ? std::optional(text == "true") : std::nullopt, name, "a flag");
}

Guid Fields::Id(std::string_view name) const
{
    return Required(Guid::Parse(Text(name)), name, "a GUID");
}

const json::value& Fields::Get(std::string_view name) const
{
    if (const json::value* const value = Find(name))
        return *value;
    throw Refusal(fmt::format("The field \"{}\" is missing.", name));
}

const json::value* Fields::Find(std::string_view name) const
{
    for (const auto& member : Members.get_object()) {
        if (Orbis::EqualIgnoringCase(member.key(), name) && !member.value().is_null())
            return &member.value();
    }
    return nullptr;
}

} // namespace Kwex::Backend

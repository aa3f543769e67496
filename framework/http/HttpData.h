#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Guid.h"
#include "engine/base/Records.h"
#include "framework/http/HttpResponse.h"
#include "framework/utilities/TextForms.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

/// The fields and headers of one request, in the order they were added. A value: copying is cloning.
///
///     HttpData().AddField("player", id).AddField("slot", 2)
class HttpData {
public:
    struct Field {
        std::string Name;
        std::string Json;
    };

    /// The backend wants numbers and flags as text: "42", "True". Enumerations, and all inside lists, maps and described
    /// records, keep their JSON form; an empty std::optional is null. Throws if the name is taken.
    template <class T>
    HttpData& AddField(std::string_view name, const T& value)
    {
        if constexpr (std::is_same_v<T, bool>)
            return AddField(name, FlagText(value));
        else if constexpr (std::is_arithmetic_v<T>)
            return AddField(name, fmt::to_string(value));
        else if constexpr (std::is_enum_v<T>)
            return AddJson(name, std::to_string(static_cast<int>(value)));
        else if constexpr (std::is_convertible_v<T, std::string_view>)
            return AddJson(name, WriteRecord(std::string(value)));
        else
            return AddJson(name, WriteRecord(value, RecordRules::Api()));
    }

    template <class T>
    HttpData& AddField(std::string_view name, const std::optional<T>& value)
    {
        return value ? AddField(name, *value) : AddJson(name, "null");
    }

    /// Throws if the name is taken, or if either holds a line break.
    HttpData& AddHeader(std::string_view name, std::string_view value);

    HttpData& RemoveField(std::string_view name);
    HttpData& RemoveHeader(std::string_view name);

    std::string AsJson() const;
    std::string QueryString() const { return "?json=" + AsJson(); }
    std::string EncodedQueryString() const { return EscapeUriData(QueryString()); }

    const std::vector<Field>& Data() const { return Fields; }
    const HttpHeaders& Headers() const { return HeaderList; }

private:
    HttpData& AddJson(std::string_view name, std::string json);

    std::vector<Field> Fields;
    HttpHeaders HeaderList;
};

} // namespace Kwex::Tamber

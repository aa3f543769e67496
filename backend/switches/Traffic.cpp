#include "backend/switches/Traffic.h"

#include "engine/base/Text.h"

namespace Kwex::Backend {

constexpr std::size_t RequestsKept = 16;
constexpr std::size_t LargestKept = 16 * 1024;

static std::string WithoutSecrets(std::string_view text)
{
    if (text.size() > LargestKept)
        return "\"(too long to be kept)\"";
    json::error_code malformed;
    json::value fields = json::parse(text, malformed);
    for (const char* const secret : {"token", "recoveryToken", "authCode", "gpgAuthCode"}) {
        if (json::value* const field = fields.is_object() ? fields.get_object().if_contains(secret) : nullptr)
            *field = "(hidden)";
    }
    return json::serialize(fields);
}

void Traffic::Record(const std::string& name, std::string_view fields)
{
    History& history = ByName[Orbis::ToLowerAscii(name)];
    ++history.Count;
    if (name == Other)
        return;
    history.Latest.push_back(WithoutSecrets(fields));
    if (history.Latest.size() > RequestsKept)
        history.Latest.pop_front();
}

int Traffic::Count(const std::string& name) const
{
    const auto found = ByName.find(Orbis::ToLowerAscii(name));
    return found == ByName.end() ? 0 : found->second.Count;
}

json::array Traffic::Latest(const std::string& name) const
{
    const auto found = ByName.find(Orbis::ToLowerAscii(name));
    return found == ByName.end() ? json::array()
                                 : ArrayOf(found->second.Latest, [](const std::string& text) { return json::parse(text); });
}

} // namespace Kwex::Backend

#include "backend/switches/Traffic.h"

#include "engine/base/Text.h"

namespace Kwex::Backend {

constexpr std::size_t RequestsKept = 64;

void Traffic::Record(const std::string& name, json::value fields)
{
    for (const char* const secret : {"token", "recoveryToken", "authCode", "gpgAuthCode"}) {
        if (json::value* const field = fields.is_object() ? fields.get_object().if_contains(secret) : nullptr)
            *field = "(hidden)";
    }
    History& history = ByName[Orbis::ToLowerAscii(name)];
    ++history.Count;
    history.Latest.push_back(std::move(fields));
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
    return found == ByName.end() ? json::array() : ArrayOf(found->second.Latest, std::identity());
}

} // namespace Kwex::Backend

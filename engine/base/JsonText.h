#pragma once
#include <string>
#include <string_view>

namespace Orbis {

struct Json;

/// In quotes and escaped. Bytes that are not UTF-8 become the replacement character, so that any reader takes the result.
void AppendJsonText(std::string& json, std::string_view text);

/// Compact, in the tree's own order.
void AppendJson(std::string& json, const Json& tree);

} // namespace Orbis

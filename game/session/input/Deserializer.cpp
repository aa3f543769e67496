#include "game/session/input/Deserializer.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void Deserializer::RefuseCode(std::string_view message, std::string_view parameter, int code)
{
    throw ArgumentError(fmt::format("{} ({}: {})", message, parameter, code));
}

} // namespace Kwex::Valdor

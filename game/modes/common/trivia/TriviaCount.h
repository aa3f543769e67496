#pragma once
#include "engine/base/Errors.h"
#include "game/Valdor.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

/// Throws unless the server has sent one question for each set of the course.
inline void RequireTriviaForEachSet(std::size_t trivias, std::size_t sets)
{
    if (trivias != sets)
        throw ArgumentError(fmt::format("Trivia list count '{}' mismatch with sets count '{}'", trivias, sets));
}

} // namespace Kwex::Valdor

#pragma once
#include "game/domain/Record.h"

#include <optional>

// The shapes that travel, as answers of the API or messages of the hub. Each is a plain struct whose members bear the
// names that they have in the JSON; the last word of its description is the hub's name for it. ToDomain builds the
// domain's record, and throws at the first thing that is wrong: nothing is mapped in part.
namespace Kwex::Valdor::Wire {

/// A list for which null is not the same as empty.
template <class T>
using ListOrNull = std::optional<std::vector<T>>;

} // namespace Kwex::Valdor::Wire

#pragma once
#include "game/Valdor.h"

#include <string>

namespace Kwex::Valdor {

/// With the decimal mark of the player's language: 2.5 or 2,5.
std::string AsPlayerWrites(float number);

} // namespace Kwex::Valdor

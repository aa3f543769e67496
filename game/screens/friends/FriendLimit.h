#pragma once
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// The signed-in player has as many friends as the configuration allows.
bool IsFriendListFull();

} // namespace Kwex::Valdor

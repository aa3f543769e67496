#pragma once
#include "framework/services/ListenerSet.h"
#include "game/domain/Record.h"

namespace Kwex::Valdor {

using Tamber::ListenerSet;

} // namespace Kwex::Valdor
